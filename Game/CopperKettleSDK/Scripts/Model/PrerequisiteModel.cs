namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>A row with conditions.</summary>
public abstract class PrerequisiteModel : Model
{
    public string id = "";
    public List<KeyStringPair> prerequisites = [];

    public override string GetID() => id;
}
