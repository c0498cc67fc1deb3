namespace NSTappingEvent.View;

using System.Numerics;

/// <summary>Ysra on her stage. Every act has its own lights, and she answers no two claps alike.</summary>
public sealed class LightShow : Component
{
    /// <summary>Seconds after a clap.</summary>
    const float Smile = 1.6f;

    [Authored] Figure artist;
    [Authored] Image lights;
    [Authored] Particles sparks;
    // Not the game's dice: how often somebody claps must not change what a wish brings.
    readonly Random dice = new();
    Tween? bow;
    Vector3 upright;
    double smilesUntil;

    /// <summary>All acts are played: she can't hide how glad she is.</summary>
    public bool IsOver { get; set; }

    protected override void WhenCreated() => upright = artist.Transform.LocalScale;

    void BeginAct(string number)
    {
        lights.Sprite = Sprites.Find("act-" + number);
        lights.Color = lights.Color.WithAlpha(0);
        lights.TweenAlpha(1, 0.8f);
    }

    void Clap()
    {
        bow?.Kill();
        var at = artist.Transform;
        at.Angle = Either(0.7f, 2.2f);
        at.LocalScale = upright * new Vector3(1 + Either(0.004f, 0.012f), Between(1.012f, 1.03f), 1);
        bow = new Sequence(artist).Append(at.TweenRotation(Vector3.Zero, Between(0.3f, 0.5f)).Ease(Ease.OutBack)).Join(at.TweenScale(upright, 0.35f).Ease(Ease.OutBack));
        sparks.Rect.AnchoredPosition = new Vector2(Either(180, 480), Between(-60, 340));
        sparks.Play();
        smilesUntil = FrameTime.Now + Smile;
    }

    protected override void EachFrame() => artist.Face = IsOver || FrameTime.Now < smilesUntil ? "Happy" : "Idle";

    float Between(float least, float most) => least + dice.NextSingle() * (most - least);
    /// <summary>To one side or the other.</summary>
    float Either(float least, float most) => Between(least, most) * (dice.Next(2) == 0 ? -1 : 1);
}
