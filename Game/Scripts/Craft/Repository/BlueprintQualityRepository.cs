namespace NSCraft;

using NSCopperKettle.Repository;
using NSCraft.Model;
using NSCraft.Save;

public sealed class BlueprintQualityRepository : JsonRepository<BlueprintQualityRepository, BlueprintQuality>
{
    protected override string JsonFile() => "Craft/BlueprintQuality.json";

    public BlueprintQuality BasicQuality => GetByID(CraftedItem.BasicQuality)!;

    /// <summary>Drawn. The rarest come first, so that whatever raises all chances is theirs.</summary>
    public BlueprintQuality GetQuality(float qualityIncrease)
    {
        var rows = GetAll().OrderBy(row => row.Chance).ToArray();
        var drawn = Chance.Range(0f, 100f);
        var sum = 0f;
        foreach (var row in rows)
        {
            sum += row.Chance + row.Chance * qualityIncrease;
            if (drawn <= sum) return row;
        }
        return rows[^1];
    }

    /// <summary>None above the best.</summary>
    public BlueprintQuality? GetNextQuality(BlueprintQuality quality) => GetAt(Array.IndexOf(GetAll(), quality) + 1);
}
