namespace NSCopperKettle.Start;

using NSCardFlipEvent;

static class CardFlipEventFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(CardFlipEventRepository), typeof(CardFlipFreeEventRepository)],
        Controllers = [typeof(CardFlipEventController)],
    };
}
