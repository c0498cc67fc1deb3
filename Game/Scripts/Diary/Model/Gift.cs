namespace NSDiary.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

[ShownById]
public sealed class Gift : Model
{
    [TextKey] public string id = "";
    /// <summary>How much closer it brings her.</summary>
    [AtLeast(1)] public int affinity;

    public override string GetID() => id;
    public int Affinity => affinity;
}
