namespace NSGacha.View;

using System.Collections;
using System.Numerics;

// She turns to sparkles, and the orb grows where she stood.
public sealed partial class GachaAnimation
{
    /// <summary>So long after her first sparkle she begins to fade, and is gone: a head alone would float.</summary>
    const float GirlFadeStart = 0.34f, GirlFadeEnd = 0.78f;
    const float GirlDustDuration = 2.8f, OrbStartFraction = 0.22f, OrbStartScale = 0.12f, OrbAppearDuration = 1;
    const float SphereShakeDistance = 60, SphereShakeAngle = 34, SphereShakeFrequency = 20, SphereShakeStart = 0.25f, SphereBeatSwell = 0.08f, SphereRushFade = 0.25f;

    [Authored] RectTransform spherePlace, sphere;
    [Authored] OpacityGroup sphereOpacity;
    [Authored] Image sphereLight;
    [Authored] GachaOrb orb;
    [Authored] Material dustMaterial;
    [Authored] GachaDustMotes dustMotes;
    Material? dustInstance, girlMaterial, dollyInstance;
    Figure? dustGirl;
    float dustTime;

    /// <summary>In the middle of the screen, when there is no room around it.</summary>
    void PlaceOrb()
    {
        if (room == null) spherePlace.AnchoredPosition = Vector2.Zero;
        else spherePlace.Position = room.WishPlace.Position;
        orb.Picture = room?.SpherePicture ?? orb.Picture;
    }

    /// <summary>As a part of a rectangle, from its lower left corner.</summary>
    Vector2 FocusIn(RectTransform rect)
    {
        var at = rect.ToLocal(spherePlace.Position);
        return (new Vector2(at.X, at.Y) - rect.Min) / rect.Size;
    }

    IEnumerator SwapGirlForOrb()
    {
        room?.ShowSphere(false);
        // Closing the window was enough work for one frame. A routine that a press starts goes on once more in the same frame, so it yields twice.
        yield return null;
        yield return null;
        StartGirlDust(room?.Girl.Object.First<Figure>(includeInactive: false));
        while (dustGirl != null && dustTime < DustGoneFraction * GirlDustDuration * OrbStartFraction)
        {
            UpdateGirlDust();
            yield return null;
        }
        spherePlace.Object.SetActive(true);
        for (var t = 0f; t < OrbAppearDuration; t += Step)
        {
            sphere.LocalScale = new Vector3(OrbStartScale + (1 - OrbStartScale) * Math.Clamp(1 - MathF.Pow(1 - t, 3), 0, 1));
            sphereLight.Color = Color.White.WithAlpha(t / OrbAppearDuration);
            UpdateGirlDust();
            yield return null;
        }
        ResetSphere();
    }

    // ---- the orb

    void ShakeSphere(float seed, float clock, float amount, float swell)
    {
        var at = clock * SphereShakeFrequency;
        float Shake(float row) => (Noise.At(seed + row, at) - 0.5f) * 2 * amount;
        sphere.AnchoredPosition = new Vector2(Shake(31), Shake(57)) * SphereShakeDistance;
        sphere.Angle = Shake(83) * SphereShakeAngle;
        sphere.LocalScale = new Vector3(1 + SphereBeatSwell * swell);
    }

    void ResetSphere()
    {
        sphere.AnchoredPosition = Vector2.Zero;
        sphere.Angle = 0;
        sphereOpacity.Alpha = 1;
        sphere.LocalScale = Vector3.One;
    }

    // ---- the sparkles

    /// <summary>After this part of the time nothing of her is left but dust.</summary>
    float DustGoneFraction
    {
        get
        {
            var gone = dustMaterial.GetFloat("_Ragged") + 1 + dustMaterial.GetFloat("_Scatter") + dustMaterial.GetFloat("_Spread");
            return gone / (gone + dustMaterial.GetFloat("_Linger"));
        }
    }

    void StartGirlDust(Figure? girl)
    {
        dustTime = 0;
        dustGirl = girl;
        if (girl == null) return;
        dustInstance ??= dustMaterial.Copy();
        dustInstance.Set("_Progress", 0);
        var (low, high) = OnCanvas(girl);
        var (middle, half) = ((low + high) / 2, (high - low) / 2);
        dustInstance.Set("_Bounds", new Vector4(middle.X, middle.Y, half.X, half.Y));
        dustMotes.Scatter(girl, low, high, spherePlace, dustMaterial);
        girlMaterial = girl.Material;
        girl.Material = dustInstance;
    }

    /// <summary>The corners of her picture, in units of the canvas.</summary>
    static (Vector2 Low, Vector2 High) OnCanvas(Figure girl)
    {
        var (bounds, canvas) = (girl.Bounds, girl.Transform.Canvas!.Transform);
        Vector2 Of(float x, float y)
        {
            var at = canvas.ToLocal(girl.Transform.ToWorld(new Vector3(new Vector2(x, y) * girl.MeshScale + girl.MeshOffset, 0)));
            return new Vector2(at.X, at.Y);
        }
        return (Of(bounds.X, bounds.Y), Of(bounds.X + bounds.Z, bounds.Y + bounds.W));
    }

    void UpdateGirlDust()
    {
        if (dustGirl == null) return;
        dustTime += Step;
        var progress = Math.Clamp(dustTime / GirlDustDuration, 0, 1);
        dustInstance!.Set("_Progress", progress);
        dustGirl.Color = dustGirl.Color.WithAlpha(Math.Clamp((GirlFadeEnd - dustTime) / (GirlFadeEnd - GirlFadeStart), 0, 1));
        dustMotes.Show(progress);
    }

    void RestoreGirl()
    {
        dustMotes.Show(1);
        if (dustGirl is { IsAlive: true }) (dustGirl.Material, dustGirl.Color) = (girlMaterial, dustGirl.Color.WithAlpha(1));
        dustGirl = null;
    }

    // ---- the room comes nearer

    void StartDolly()
    {
        if (room == null) return;
        var ground = room.ScreenBackground;
        dollyInstance ??= new Material("Dolly", Shader.Find("Gacha/Dolly"));
        dollyInstance.Set("_Center", FocusIn(ground.Rect));
        dollyInstance.Set("_Amount", 0);
        ground.Material = dollyInstance;
    }

    void SetDolly(float amount) => dollyInstance?.Set("_Amount", amount);

    void EndDolly()
    {
        if (room != null) room.ScreenBackground.Material = null;
    }
}
