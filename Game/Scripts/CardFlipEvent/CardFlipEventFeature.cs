namespace NSCopperKettle.Start;

using NSCardFlipEvent;

static class CardFlipEventFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(CardFlipEventRepository), typeof(CardFlipFreeEventRepository)],
        Controllers = [typeof(CardFlipEventController)],
        Views =
        [
            (ScreenLayer.Panels, "CardFlipEventPanel"),
            (ScreenLayer.Panels, "CardFlipFreeEventPanel"),
            (ScreenLayer.Popups, "CardFlipLeaderboardRewards"),
        ],
    };
}
