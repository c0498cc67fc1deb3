namespace NSCardFlipEvent;

using NSCardFlipEvent.Model;
using NSCopperKettle.Repository;

public sealed class CardFlipEventRepository : JsonRepository<CardFlipEventRepository, CardFlipEvent>
{
    protected override string JsonFile() => "CardFlipEvent/CardFlipEvent.json";
}
