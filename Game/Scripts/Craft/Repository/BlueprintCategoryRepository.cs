namespace NSCraft;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>Groups of item types.</summary>
public sealed class BlueprintCategoryRepository : JsonRepository<BlueprintCategoryRepository, ListModelString>
{
    protected override string JsonFile() => "Craft/BlueprintCategory.json";

    public bool IsCategoryContainsType(string category, string type) => GetByID(category)?.List.Contains(type) == true;
}
