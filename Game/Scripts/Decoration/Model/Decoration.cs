namespace NSDecoration.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class Decoration : Model
{
    public string id = "";
    public int merchantLevel, width, height, goldCost, crystalCost;
    public override string GetID() => id;
}
