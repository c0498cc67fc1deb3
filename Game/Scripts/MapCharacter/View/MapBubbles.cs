namespace NSMapCharacter.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>People at the counter stand closer together than their bubbles are wide: the bubbles move aside, so that each can be read and pressed.</summary>
public sealed class MapBubbles : View
{
    /// <summary>So much of a bubble its neighbours leave free.</summary>
    const float Free = 0.95f;
    const float Farthest = 0.75f, Highest = 1.1f, Following = 10, Still = 0.002f;
    const int Rounds = 12;

    readonly List<Place> places = [];

    sealed class Place(MapCharacterBubble bubble)
    {
        public readonly MapCharacterBubble Bubble = bubble;
        public readonly float Left = bubble.Reach.Left * Free, Right = bubble.Reach.Right * Free, Height = bubble.Reach.Height * Free;
        public readonly Vector2 Head = new Vector2(bubble.Transform.Position.X, bubble.Transform.Position.Y) - bubble.Aside;
        public Vector2 Aside;
        public Vector2 At => Head + Aside;
    }

    protected override void AfterFrame()
    {
        places.Clear();
        foreach (var bubble in MapCharacterBubble.Shown)
            if (bubble.IsSpeaking) places.Add(new Place(bubble));
        if (places.Count == 0) return;
        if (places.Count > 1) MakeRoom();
        var part = 1 - MathF.Exp(-Following * FrameTime.Delta);
        foreach (var place in places)
        {
            var way = place.Aside - place.Bubble.Aside;
            if (way != default) place.Bubble.Aside += way.Length() < Still ? way : way * part;
        }
    }

    /// <summary>Two that meet part by the shorter way: to both sides, or the one behind rises.</summary>
    void MakeRoom()
    {
        places.Sort((a, b) => a.Head.X.CompareTo(b.Head.X));
        for (var round = 0; round < Rounds; round++)
            for (var i = 0; i < places.Count; i++)
                for (var j = i + 1; j < places.Count; j++)
                {
                    var (a, b) = (places[i], places[j]);
                    var (low, high) = a.Head.Y <= b.Head.Y ? (a, b) : (b, a);
                    var across = a.At.X + a.Right - (b.At.X - b.Left);
                    var up = low.At.Y + low.Height - high.At.Y;
                    if (across <= 0 || up <= 0 || high.At.Y + high.Height <= low.At.Y) continue;
                    if (up < across && high.Aside.Y + up <= Highest) high.Aside.Y += up;
                    else
                    {
                        a.Aside.X = Math.Max(a.Aside.X - across / 2, -Farthest);
                        b.Aside.X = Math.Min(b.Aside.X + across / 2, Farthest);
                    }
                }
    }
}
