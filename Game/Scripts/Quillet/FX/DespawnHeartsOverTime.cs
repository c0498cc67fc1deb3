namespace NSQuillet.FX;

using System.Globalization;
using System.Threading.Tasks;
using Quillet;

/// <summary>When the effect is removed no more hearts rise, and those in the air fly on to their end.</summary>
public sealed class DespawnHeartsOverTime : Component, IDespawned
{
    [Authored] float fadeTime = 4;

    public void SetDestroyParameters(IReadOnlyList<string?> parameters)
    {
        if (float.TryParse(parameters.ElementAtOrDefault(0), CultureInfo.InvariantCulture, out var time)) fadeTime = Math.Max(0, time);
    }

    public Task AwaitDestroy(StoryToken token)
    {
        foreach (var hearts in Object.All<Particles>()) hearts.Stop();
        return token.Seconds(fadeTime);
    }
}
