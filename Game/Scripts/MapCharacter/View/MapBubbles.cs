namespace NSMapCharacter.View;

using NSCopperKettle.Base;

/// <summary>People at the counter stand closer together than their bubbles are wide: the bubbles move aside, so that each can be read and pressed.</summary>
public sealed class MapBubbles : View
{
    /// <summary>So much of a bubble its neighbours leave free.</summary>
    const float Free = 0.86f;
    const float Farthest = 0.75f, Following = 10, Still = 0.002f;
    const int Rounds = 6;

    readonly List<Place> places = [];

    sealed class Place(MapCharacterBubble bubble)
    {
        public readonly MapCharacterBubble Bubble = bubble;
        public readonly float Left = bubble.Reach.Left * Free, Right = bubble.Reach.Right * Free, Height = bubble.Reach.Height;
        public readonly float X = bubble.Transform.Position.X - bubble.Aside, Y = bubble.Transform.Position.Y;
        public float Aside;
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
            if (way != 0) place.Bubble.Aside += MathF.Abs(way) < Still ? way : way * part;
        }
    }

    void MakeRoom()
    {
        places.Sort((a, b) => a.X.CompareTo(b.X));
        for (var round = 0; round < Rounds; round++)
            for (var i = 0; i < places.Count; i++)
                for (var j = i + 1; j < places.Count; j++)
                {
                    var (a, b) = (places[i], places[j]);
                    if (MathF.Abs(a.Y - b.Y) > Math.Max(a.Height, b.Height)) continue;
                    var missing = a.X + a.Aside + a.Right - (b.X + b.Aside - b.Left);
                    if (missing <= 0) continue;
                    a.Aside = Math.Max(a.Aside - missing / 2, -Farthest);
                    b.Aside = Math.Min(b.Aside + missing / 2, Farthest);
                }
    }
}
