namespace NSConsumables.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

[ShownById]
[NamesKind<Consumable>(nameof(consumableType), nameof(parameters))]
public sealed class ConsumableModel : Model
{
    [TextKey, TextKey("_info")] public string id = "";
    public string consumableType = "", parameters = "";
    Consumable? consumable;

    public override string GetID() => id;
    public Consumable? Consumable => consumable ??= Property.CreateInstance<Consumable>(new KeyStringPair(consumableType, parameters));
}
