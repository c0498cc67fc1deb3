namespace NSQuillet.FX;

using System.Globalization;
using System.Threading.Tasks;
using Quillet;
using Quillet.View;

/// <summary>Fades a blur over somebody, or over the place, in and out.</summary>
public sealed class SoftBlur : Component, ISpawned, IDespawned
{
    const float DefaultIntensity = 0.5f, DefaultDuration = 1;
    const Ease DefaultEasing = Ease.SmoothStep;

    [Authored, Optional] Shader? blurShader;
    string actorId = Stage.MainBackground;
    float intensity = DefaultIntensity, duration = DefaultDuration, stopDuration = DefaultDuration;
    Ease easing = DefaultEasing, stopEasing = DefaultEasing;
    Tween? fading;

    public void SetSpawnParameters(IReadOnlyList<string?> parameters, bool atOnce)
    {
        actorId = parameters.ElementAtOrDefault(0) ?? Stage.MainBackground;
        intensity = Number(parameters, 1, DefaultIntensity);
        duration = atOnce ? 0 : Number(parameters, 2, DefaultDuration);
        easing = Easing(parameters, 3);
    }

    public void SetDestroyParameters(IReadOnlyList<string?> parameters) =>
        (stopDuration, stopEasing) = (Number(parameters, 0, DefaultDuration), Easing(parameters, 1));

    static float Number(IReadOnlyList<string?> parameters, int at, float usual) =>
        float.TryParse(parameters.ElementAtOrDefault(at), CultureInfo.InvariantCulture, out var number) ? Math.Abs(number) : usual;

    static Ease Easing(IReadOnlyList<string?> parameters, int at) =>
        Hollix.Easing.TryParse(parameters.ElementAtOrDefault(at), out var ease) ? ease : DefaultEasing;

    public Task AwaitSpawn(StoryToken token) => FindRenderer(make: true) is { } blurred ? Fade(blurred, intensity, duration, easing, token) : Task.CompletedTask;
    public Task AwaitDestroy(StoryToken token) => FindRenderer(make: false) is { } blurred ? Fade(blurred, 0, stopDuration, stopEasing, token) : Task.CompletedTask;

    SoftBlurRenderer? FindRenderer(bool make)
    {
        var actor = Story.Current?.Stage.Find(actorId);
        if (actor?.Get<SoftBlurRenderer>() is { } known) return known;
        if (!make) return null;
        if (actor == null)
        {
            Log.Warning($"[SoftBlur] Can't find actor '{actorId}'.");
            return null;
        }
        var added = actor.Add<SoftBlurRenderer>();
        if (added.Initialize(blurShader)) return added;
        Log.Warning($"[SoftBlur] Actor '{actorId}' isn't a sprite actor or the blur shader is missing; soft blur is only supported for sprite backgrounds/characters.");
        added.Destroy();
        return null;
    }

    /// <summary>One that still runs jumps to its end first.</summary>
    Task Fade(SoftBlurRenderer blurred, float to, float seconds, Ease ease, StoryToken token)
    {
        fading?.Complete();
        fading = Tween.Float(blurred, blurred.Intensity, to, seconds, value => blurred.Intensity = value).Ease(ease).OwnedBy(this);
        return token.For(fading);
    }

    protected override void WhenDestroyed() => FindRenderer(make: false)?.Destroy();
}
