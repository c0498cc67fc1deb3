namespace NSGacha.View;

using System.Collections;
using System.Numerics;
using NSCopperKettle.Base;

/// <summary>
/// The ceremony of a wish. She turns to sparkles, an orb grows where she stood, light gathers and rushes in; when all is white the room is
/// put back, and the next popup comes. One tap ends it at any moment.
/// </summary>
public sealed partial class GachaAnimation : UIView
{
    const float FlashHoldDuration = 0.08f, FlashFadeDuration = 0.4f, SoundFade = 0.1f;
    const float TrembleDistance = 0.009f, TrembleBurstFrequency = 9, TrembleThreshold = 0.45f, CalmTremble = 0.2f;
    static readonly Color exoticRayColor = new(0.3f, 1, 0.4f), exoticGlowColor = new(0.72f, 1, 0.76f);

    [Authored] SceneObject content, skip;
    [Authored] Image vortex, flash;
    [Authored] AudioSource shimmer, charge;
    [Authored] Particles sparks;
    Material vortexMaterial = null!;
    Color defaultRayColor, defaultGlowColor;
    Routine? sequence;
    bool isPopupOpen;
    /// <summary>Where it happens, if the room is open.</summary>
    BannerCard? room;

    static float Step => FrameTime.UnscaledDelta;

    protected override void WhenCreated()
    {
        vortex.Material = vortexMaterial = vortex.Material!.Copy();
        (defaultRayColor, defaultGlowColor) = (vortexMaterial.GetColor("_RayColor"), vortexMaterial.GetColor("_GlowColor"));
        PrepareGhosts();
        GachaController.Instance.Attach(this);
    }

    [ObserverMethod] void OnPlayGachaAnimation() => PopupController.Instance.ShowPopupWindow(this, PlayGachaAnimation);

    void PlayGachaAnimation()
    {
        isPopupOpen = true;
        content.SetActive(true);
        skip.SetActive(true);
        sequence = Run(Sequence());
    }

    IEnumerator Sequence()
    {
        GachaController.Instance.PullSequenceStarted();
        room = FindView<BannerCard>();
        PlaceOrb();
        Vortex.Rest(vortexMaterial);
        vortexMaterial.Set("_Center", FocusIn(vortex.Rect));
        var exotic = GachaController.Instance.PullingExoticCustomerId;
        vortexMaterial.Set("_RayColor", exotic != null ? exoticRayColor : defaultRayColor);
        vortexMaterial.Set("_GlowColor", exotic != null ? exoticGlowColor : defaultGlowColor);
        flash.Color = flash.Color.WithAlpha(0);
        vortex.Enabled = true;
        shimmer.Play();
        yield return StartGhosts(exotic);
        yield return SwapGirlForOrb();
        SoundController.Instance.PauseMusic();
        charge.Play();
        sparks.Play();
        StartDolly();
        var buildUp = Vortex.BuildUpFor(ghostCount);
        var (seed, beatPhase, clock) = (Chance.Value * 100, 0f, 0f);
        for (var t = 0f; t < buildUp; t += Step)
        {
            clock += Step;
            var part = t / buildUp;
            var burst = Noise.At(seed, t * TrembleBurstFrequency) > TrembleThreshold ? 1 : CalmTremble;
            vortexMaterial.Set("_CenterJitter", Chance.InCircle() * TrembleDistance * part * part * burst);
            beatPhase += Vortex.BeatIn(Step, part);
            var beat = MathF.Pow(MathF.Abs(MathF.Sin(beatPhase)), 3);
            Vortex.BuildUp(vortexMaterial, part, beat, clock);
            SetDolly(Vortex.Amount(part));
            SetGhosts(t, clock, 1);
            UpdateGirlDust();
            ShakeSphere(seed, clock, (SphereShakeStart + (1 - SphereShakeStart) * part) * burst, part * beat);
            orb.Energy = Vortex.Amount(part);
            yield return null;
        }
        ResetSphere();
        vortexMaterial.Set("_CenterJitter", Vector2.Zero);
        for (var t = 0f; t < Vortex.RushDuration; t += Step)
        {
            clock += Step;
            Vortex.Rush(vortexMaterial, t, clock);
            SetGhosts(buildUp, clock, 1 - Math.Clamp(t / Vortex.RushDuration / GhostRushFade, 0, 1));
            sphereOpacity.Alpha = 1 - Math.Clamp(t / Vortex.RushDuration / SphereRushFade, 0, 1);
            flash.Color = flash.Color.WithAlpha(Vortex.FlashIn(t));
            yield return null;
        }
        flash.Color = flash.Color.WithAlpha(1);
        SoundController.Instance.PlaySound("GachaReveal");
        yield return Wait.RealSeconds(FlashHoldDuration);
        vortex.Enabled = false;
        Restore();
        // The light fades over the cards, and they can be pressed already.
        skip.SetActive(false);
        ClosePopup();
        for (var t = 0f; t < FlashFadeDuration; t += Step)
        {
            flash.Color = flash.Color.WithAlpha(1 - t / FlashFadeDuration);
            yield return null;
        }
        sequence = null;
        content.SetActive(false);
    }

    // ---- the end

    void OnTapCloseGachaAnimation()
    {
        sequence?.Stop();
        sequence = null;
        FadeOut(shimmer);
        FadeOut(charge);
        content.SetActive(false);
        Restore();
        ClosePopup();
    }

    static void FadeOut(AudioSource sound)
    {
        if (!sound.IsPlaying) return;
        var volume = sound.Volume;
        Tween.Float(sound, volume, 0, SoundFade, level => sound.Volume = level).RealTime().OnEnd(() =>
        {
            sound.Stop();
            sound.Volume = volume;
        });
    }

    /// <summary>The room is as it was. Also when nothing was changed.</summary>
    void Restore()
    {
        EndDolly();
        HideGhosts();
        ResetSphere();
        orb.Energy = 0;
        RestoreGirl();
        spherePlace.Object.SetActive(false);
        room?.ShowSphere(true);
        if (!isPopupOpen) return;
        SoundController.Instance.ResumeMusic();
        GachaController.Instance.PullSequenceEnded();
    }

    void ClosePopup()
    {
        if (!isPopupOpen) return;
        isPopupOpen = false;
        PopupController.Instance.ClosePopupWindow(this);
    }
}
