namespace Quillet.View;

using System.Numerics;

/// <summary>A place and the people in it.</summary>
public sealed class Stage : Component
{
    /// <summary>The place, for commands that take an actor's name.</summary>
    public const string MainBackground = "MainBackground";

    [Authored] SceneObject places, people;
    [Authored] SceneObject place;
    [Authored] Actor actor;
    /// <summary>Places are looked for here first: elsewhere a forge may be a building.</summary>
    [Authored] string folder = "";
    readonly Dictionary<string, Actor> actors = [];
    SceneObject? shown;

    /// <summary>Somebody on the stage, or the place.</summary>
    public SceneObject? Find(string id) => id == MainBackground ? places : actors.GetValueOrDefault(id)?.Object;

    public bool HasSomebodyInTheMiddle => actors.Values.Any(person => person.IsInTheMiddle);

    public Sprite? PictureOf(string id) => new[] { $"{folder}/{id}", id }.Where(Sprites.Exists).Select(Sprites.Find).FirstOrDefault();

    /// <summary>Large pictures take a while to make: with this, they are ready when they are needed.</summary>
    internal Task Prepare(IEnumerable<string> ids)
    {
        var (room, shape) = (Screen.Size / ScreenCanvas.Scale, 16f / 9);
        var size = room.X / room.Y > shape ? new Vector2(room.X, room.X / shape) : new Vector2(room.Y * shape, room.Y);
        var pictures = ids.Select(PictureOf).OfType<Sprite>().ToArray();
        return Task.Run(() => Array.ForEach(pictures, picture => picture.Prepare(size)));
    }

    public async Task ShowPlace(string id, float seconds, StoryToken token)
    {
        var picture = PictureOf(id);
        if (picture == null) Log.Warning($"[Quillet] There is no picture '{id}'.");
        var (before, gone) = (shown, actors.Values.ToArray());
        actors.Clear();
        shown = place.Copy(places);
        var image = shown.Require<Image>();
        (image.Sprite, image.Enabled) = (picture, picture != null);
        shown.SetActive(true);
        var fade = shown.GetOrAdd<OpacityGroup>();
        fade.Alpha = 0;
        foreach (var person in gone) person.Leave(seconds / 2);
        await token.For(fade.TweenAlpha(1, seconds).Ease(Ease.InOutSine));
        before?.Destroy();
    }

    /// <param name="at">"left", "centre" or "right"; none: where she is, or in the middle.</param>
    public Task Enter(string who, string? face, string? at, float seconds, StoryToken token)
    {
        if (actors.TryGetValue(who, out var known))
        {
            if (face != null) known.Face = face;
            return at == null ? Task.CompletedTask : token.For(known.MoveTo(at, seconds));
        }
        if (!People.Exists(who)) Log.Warning($"[Quillet] Nobody is called '{who}'.");
        var entering = actor.Object.Copy(people).Require<Actor>();
        actors[who] = entering;
        return token.For(entering.Enter(who, face ?? "Idle", at ?? "centre", seconds));
    }

    public async Task Leave(string who, float seconds, StoryToken token)
    {
        if (!actors.Remove(who, out var leaving)) return;
        await token.For(leaving.Leave(seconds));
    }

    /// <summary>Who speaks shows it; the others listen. Nobody does when something is told.</summary>
    public void Speak(string who, string face)
    {
        var speaker = actors.GetValueOrDefault(who);
        if (speaker != null) speaker.Face = face;
        foreach (var person in actors.Values) person.Listens(speaker != null && person != speaker);
    }

    internal void Clear()
    {
        foreach (var below in new[] { places, people })
            foreach (var seen in below.Children.ToArray())
                if (seen != place && seen != actor.Object) seen.Destroy();
        actors.Clear();
        shown = null;
    }
}
