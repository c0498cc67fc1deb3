namespace NSCopperKettle.Start;

using NSCopperKettle.Repository;

static class PlayerLevelFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(PlayerLevelRepository), typeof(PlayerLevelSystemRepository)],
        Controllers = [typeof(PlayerLevelController)],
        Views = [(ScreenLayer.Popups, "PlayerLevelUpInfoView")],
    };
}
