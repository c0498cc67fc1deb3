/*
 * Ties one track to its target for as long as a clip plays. The constructor keeps the value it
 * finds, Show writes the track's value for a moment, and Restore writes the kept value back. Both
 * go through Write, which picks the property by the track's channel, just as Read does. Animator
 * makes the parts when a clip begins and restores them before the next.
 */
namespace Hollix;

using System.Numerics;

/// <summary>A property of an object while a clip changes it; afterwards it is what it was before.</summary>
sealed class AnimatedPart
{
    readonly SceneObject target;
    readonly Vector4 rest;
    readonly Sprite? restSprite;

    /// <summary>
    /// Track has to be set before Read is called, because Read chooses the property by its channel.
    /// The sprite is kept apart, as it doesn't fit into the vector.
    /// </summary>
    public AnimatedPart(SceneObject target, AnimationTrack track)
    {
        (this.target, Track) = (target, track);
        (rest, restSprite) = (Read(), target.Get<Image>()?.Sprite ?? target.Get<MapSprite>()?.Sprite);
    }

    public AnimationTrack Track { get; }

    /// <summary>
    /// What a channel needs is packed into one vector: angle, alpha, fill and active use only X
    /// when written back. A missing component gives 1 or white. Alpha prefers the OpacityGroup to
    /// the Graphic, in the same order as Write.
    /// </summary>
    Vector4 Read()
    {
        var at = target.Transform;
        return Track.Channel switch
        {
            Channel.Move => at is RectTransform rect ? new Vector4(rect.AnchoredPosition, 0, 0) : new Vector4(at.LocalPosition, 0),
            Channel.Scale => new Vector4(at.LocalScale, 0),
            Channel.Angle => new Vector4(at.Angle),
            Channel.Alpha => new Vector4(target.Get<OpacityGroup>()?.Alpha ?? target.Get<Graphic>()?.Color.A ?? 1),
            Channel.Color => target.Get<Graphic>()?.Color is { } c ? new Vector4(c.R, c.G, c.B, c.A) : Vector4.One,
            Channel.Fill => new Vector4(target.Get<Image>()?.FillAmount ?? 1),
            Channel.Active => new Vector4(target.ActiveSelf ? 1 : 0),
            _ => default,
        };
    }

    public void Show(float time)
    {
        if (!target.IsAlive) return;
        var key = Track.At(time);
        // Move and angle are added to the rest value, scale multiplies it, the others replace it.
        // At rest (10, 20) a move key of (5, 0) gives (15, 20); a scale of 2 with a key of 1.5
        // gives 3. Keys from a file have Z = 0, so Z is set to 1 here or the scale would lose its
        // depth.
        Write(Track.Channel switch
        {
            // A drawing on the map counts in its own units.
            Channel.Move when target.Get<MapSprite>() != null => rest + key.Value * MapPlane.DrawingScale,
            Channel.Move or Channel.Angle => rest + key.Value,
            Channel.Scale => rest * key.Value with { Z = 1 },
            _ => key.Value,
        }, key.Sprite);
    }

    public void Restore()
    {
        // The target may have been destroyed while the clip played; then there is nothing to put
        // back.
        if (target.IsAlive) Write(rest, restSprite);
    }

    void Write(Vector4 value, Sprite? sprite)
    {
        var at = target.Transform;
        switch (Track.Channel)
        {
            case Channel.Move when at is RectTransform rect:
                rect.AnchoredPosition = new Vector2(value.X, value.Y);
                break;
            case Channel.Move:
                at.LocalPosition = new Vector3(value.X, value.Y, value.Z);
                break;
            case Channel.Scale:
                at.LocalScale = new Vector3(value.X, value.Y, value.Z);
                break;
            case Channel.Angle:
                at.Angle = value.X;
                break;
            case Channel.Alpha when target.Get<OpacityGroup>() is { } group:
                group.Alpha = value.X;
                break;
            case Channel.Alpha when target.Get<Graphic>() is { } graphic:
                // Only the alpha is replaced, so a color track on the same object keeps its red,
                // green and blue.
                graphic.Color = graphic.Color.WithAlpha(value.X);
                break;
            case Channel.Color when target.Get<Graphic>() is { } graphic:
                graphic.Color = new Color(value.X, value.Y, value.Z, value.W);
                break;
            case Channel.Fill when target.Get<Image>() is { } image:
                image.FillAmount = value.X;
                break;
            case Channel.Active:
                target.SetActive(value.X > 0.5f);
                break;
            case Channel.Sprite when target.Get<Image>() is { } image:
                // Clips set it in every frame, mostly to what it is already.
                if (image.Sprite != sprite) (image.StepBefore, image.Sprite) = (image.Sprite, sprite);
                break;
            case Channel.Sprite when target.Get<MapSprite>() is { } picture:
                picture.Sprite = sprite;
                break;
        }
    }
}
