/*
 * Plays one burst of light: Shine sets the place, shows the view, lets the rays grow and then
 * fade, and hides it at the end, while EachFrame keeps following the place.
 */
namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Rays that open and fade, and sparks that fly off.</summary>
public sealed class CelebrationLight : UIView
{
    [Authored] Image rays;
    [Authored] Particles sparks;
    Func<Vector2> place = () => default;

    protected override void EachFrame() => Transform.LocalPosition = new Vector3(place(), 0);

    public void Shine(Func<Vector2> place, float size, float grow, float fade)
    {
        this.place = place;
        // Moves it at once, so that it isn't shown at its former place first.
        EachFrame();
        Show();
        rays.Transform.LocalScale = new Vector3(size * 0.5f);
        rays.Color = rays.Color.WithAlpha(1);
        new Sequence(this)
            .Append(rays.Transform.TweenScale(size, grow).Ease(Ease.OutBack))
            .Append(Tween.Float(this, 1, 0, fade, alpha => rays.Color = rays.Color.WithAlpha(alpha)))
            .OnComplete(Hide);
        sparks.Play();
    }
}
