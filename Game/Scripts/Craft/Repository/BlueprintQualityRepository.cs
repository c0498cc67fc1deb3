namespace NSCraft;

using NSCopperKettle.Repository;
using NSCraft.Model;

public sealed class BlueprintQualityRepository : JsonRepository<BlueprintQualityRepository, BlueprintQuality>
{
    protected override string JsonFile() => "Craft/BlueprintQuality.json";

    public BlueprintQuality BasicQuality => GetFirst()!;
    /// <summary>Drawn.</summary>
    public BlueprintQuality GetQuality(float qualityIncrease) => BasicQuality;
    /// <summary>None above the best.</summary>
    public BlueprintQuality? GetNextQuality(BlueprintQuality quality) => GetAt(Array.IndexOf(GetAll(), quality) + 1);
}
