/*
 * Turns the time of a ceremony into the values of the vortex material. Rest clears the effect,
 * BuildUp gathers it while part goes from 0 to 1, and Rush takes over with seconds since the
 * launch. The class holds no state: the caller keeps the clock, gets the beat's phase from BeatIn,
 * and reads the white of the screen from FlashIn with the same time as Rush. Rush begins with the
 * pullback, vignette and ray intensity that BuildUp ends with, so change those constants for both.
 */
namespace NSGacha.View;

using System.Numerics;

/// <summary>How the vortex looks at every moment of a ceremony. Times are in seconds, parts run from 0 to 1.</summary>
public static class Vortex
{
    public const float RushDuration = 1.7f, GhostSceneDuration = 1.1f;
    /// <summary>
    /// The shortest build-up: BuildUpFor gives 1.6 seconds for one ghost, but 2.2 for two.
    /// </summary>
    const float BuildUpDuration = 1.6f;
    const float PullbackAmount = 0.05f, BuildUpVignette = 0.6f, BuildUpCharge = 0.28f;
    const float RippleFrequency = 34, RippleSpeed = 11, RippleBeatAmplitude = 0.03f, RippleRushAmplitude = 0.035f, BeatStartRate = 1.4f, BeatEndRate = 5;
    /// <summary>
    /// Mind the units: LaunchSnapDuration is a part of the rush, about 0.24 seconds, while
    /// LaunchKickEnd and LaunchFlashDuration are in seconds.
    /// </summary>
    const float LaunchKick = 0.16f, LaunchSnapDuration = 0.14f, LaunchKickEnd = 0.14f, LaunchFlash = 0.55f, LaunchFlashDuration = 0.28f;
    const float FlashStart = 0.75f, PinchStart = 0.5f, PinchEnd = 0.95f;
    const float RayCount = 9, RaySharpness = 4, RaySpeed = 2.4f, BuildUpRaySpeed = 0.4f, BuildUpRayIntensity = 0.22f, RayIntensity = 0.9f;

    /// <summary>Each memory has its time.</summary>
    public static float BuildUpFor(int ghosts) => Math.Max(BuildUpDuration, ghosts * GhostSceneDuration);

    /// <summary>Gently in and out.</summary>
    public static float Amount(float part) => part * part * (3 - 2 * part);

    /// <summary>Radians of a heartbeat that grows faster.</summary>
    public static float BeatIn(float seconds, float part) =>
        (BeatStartRate + (BeatEndRate - BeatStartRate) * Math.Min(part * part, 1)) * seconds * MathF.PI;

    /// <summary>
    /// Puts back what BuildUp and Rush write. BuildUp doesn't touch _Strength and _Pinch, so after
    /// a rush they would keep their last values if Rest were not called.
    /// </summary>
    public static void Rest(Material vortex)
    {
        vortex.Set("_CenterJitter", Vector2.Zero);
        vortex.Set("_Strength", 0);
        vortex.Set("_Pullback", 0);
        vortex.Set("_Ripple", new Vector4(0, RippleFrequency, 0, 0));
        vortex.Set("_Rays", new Vector4(0, RayCount, 0, RaySharpness));
        vortex.Set("_Windup", Vector4.Zero);
        vortex.Set("_Pinch", 0);
    }

    /// <param name="beat">0 to 1 and back, with each heartbeat.</param>
    public static void BuildUp(Material vortex, float part, float beat, float clock)
    {
        var amount = Amount(part);
        vortex.Set("_Pullback", amount * PullbackAmount);
        vortex.Set("_Ripple", new Vector4((0.4f + 0.6f * Math.Clamp(part, 0, 1)) * beat * RippleBeatAmplitude, RippleFrequency, clock * RippleSpeed, 0));
        vortex.Set("_Windup", new Vector4(amount * BuildUpVignette, amount * BuildUpCharge * (0.75f + 0.25f * Math.Clamp(beat, 0, 1)), 0, 0));
        vortex.Set("_Rays", new Vector4(amount * BuildUpRayIntensity, RayCount, clock * RaySpeed * BuildUpRaySpeed, RaySharpness));
    }

    public static void Rush(Material vortex, float time, float clock)
    {
        var part = time / RushDuration;
        var snap = 1 - Math.Clamp(part / LaunchSnapDuration, 0, 1);
        // A quick kick, then a slow start that ends steeply. At part 0.14 the kick has given its
        // whole 0.16 and the cube just 0.002; at part 1 they add up to 1.
        var strength = (1 - LaunchKick) * Cube(part) + LaunchKick * (1 - Cube(snap));
        // Lets go of the pullback and the vignette within the first 0.14 seconds.
        var release = 1 - Math.Clamp(time / LaunchKickEnd, 0, 1);
        var root = MathF.Sqrt(strength);
        vortex.Set("_Strength", strength);
        vortex.Set("_Pullback", PullbackAmount * release * release);
        vortex.Set("_Windup", new Vector4(BuildUpVignette * release, BuildUpCharge, 0, 0));
        vortex.Set("_Ripple", new Vector4(root * RippleRushAmplitude, RippleFrequency, clock * RippleSpeed, 0));
        vortex.Set("_Rays", new Vector4(BuildUpRayIntensity + (RayIntensity - BuildUpRayIntensity) * Math.Min(root, 1), RayCount, clock * RaySpeed, RaySharpness));
        // Nothing until half of the rush is over, 0.25 at part 0.725, and 1 from part 0.95 on.
        vortex.Set("_Pinch", Square(Math.Clamp((part - PinchStart) / (PinchEnd - PinchStart), 0, 1)));
    }

    /// <summary>How white the screen is during the rush: a flash at its start, and the one that ends it.</summary>
    public static float FlashIn(float time) => Math.Max(
        LaunchFlash * Square(1 - Math.Clamp(time / LaunchFlashDuration, 0, 1)), Square(Math.Clamp((time / RushDuration - FlashStart) / (1 - FlashStart), 0, 1)));

    static float Square(float value) => value * value;
    static float Cube(float value) => value * value * value;
}
