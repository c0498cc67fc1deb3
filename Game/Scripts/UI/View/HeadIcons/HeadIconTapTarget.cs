namespace NSCopperKettle.View;

/// <summary>Takes the taps of a button that shows a head, unseen, and lets the head follow the button's looks.</summary>
public sealed class HeadIconTapTarget : Image
{
    const float FadeDuration = 0.1f;

    [Authored, Optional] CharacterHeadIcon? headIcon;
    float shownBrightness;

    public CharacterHeadIcon? HeadIcon { get => headIcon; set => headIcon = value; }

    protected override void WhenCreated()
    {
        Color = Color.Clear;
        CatchesPointer = true;
    }

    /// <summary>The button lights and darkens this picture. No head is lighter than it is: it grows instead.</summary>
    protected override void EachFrame()
    {
        if (Brightness == shownBrightness) return;
        shownBrightness = Brightness;
        var light = Math.Min(1, 1 + Brightness);
        CrossFadeColor(new Color(light, light, light), FadeDuration, ignoreTimeScale: true, useAlpha: true, useRGB: true);
        if (headIcon != null) headIcon.Transform.LocalScale = new System.Numerics.Vector3(1 + Math.Max(0, Brightness));
    }

    /// <summary>Its own colour never changes.</summary>
    public void CrossFadeColor(Color target, float duration, bool ignoreTimeScale, bool useAlpha, bool useRGB) =>
        headIcon?.CrossFadeTint(target, duration, ignoreTimeScale, useAlpha, useRGB);
}
