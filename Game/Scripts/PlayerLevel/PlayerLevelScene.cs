namespace NSCopperKettle.Start;

using NSCopperKettle.Repository;

static class PlayerLevelScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(PlayerLevelRepository), typeof(PlayerLevelSystemRepository)],
        Controllers = [typeof(PlayerLevelController)],
        Views = [(ScreenLayer.Popups, "PlayerLevelUpInfoView")],
    };
}
