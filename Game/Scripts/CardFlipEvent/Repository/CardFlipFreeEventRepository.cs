namespace NSCardFlipEvent;

using NSCardFlipEvent.Model;
using NSCopperKettle.Repository;

public sealed class CardFlipFreeEventRepository : JsonRepository<CardFlipFreeEventRepository, CardFlipFreeEvent>
{
    protected override string JsonFile() => "CardFlipEvent/CardFlipFreeEvent.json";
}
