namespace NSQuillet.FX;

using System.Globalization;
using Quillet;
using Quillet.View;

/// <summary>softBlur Maren power=0.4 time=1 easing=SmoothStep</summary>
[CommandAlias("softBlur")]
public sealed class SpawnSoftBlur : SpawnEffect
{
    const string EffectPrefabName = "SoftBlur";

    [Parameter] public string ActorId = Stage.MainBackground;
    [Parameter("power")] public float? Intensity;
    [Parameter("time")] public float? FadeDuration;
    [Parameter("easing")] public string? EasingTypeName;

    protected override string Path => $"{EffectPrefabName}#{ActorId}";
    protected override bool DestroyWhen => Intensity == 0;
    protected override IReadOnlyList<string?> SpawnParameters => [ActorId, Text(Intensity), Text(FadeDuration), EasingTypeName];
    protected override IReadOnlyList<string?> DestroyParameters => [Text(FadeDuration), EasingTypeName];

    static string? Text(float? number) => number?.ToString(CultureInfo.InvariantCulture);
}
