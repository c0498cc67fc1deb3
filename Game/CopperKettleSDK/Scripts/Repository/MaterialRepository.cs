namespace NSCopperKettle.Repository;

using NSCopperKettle.Model;

/// <summary>Ways of painting that features put on their pictures.</summary>
public sealed class MaterialRepository : Repository<MaterialRepository, KeyMaterialPair>
{
    protected override List<KeyMaterialPair> Initialize() => [new() { id = Material.Grey.Name, value = Material.Grey }];

    /// <summary>For what is locked or sold out; none on an image means its own colours.</summary>
    public static Material GetGrayscaleMaterial() => Instance.GetByID("UiGrayscale")!.Value;
}
