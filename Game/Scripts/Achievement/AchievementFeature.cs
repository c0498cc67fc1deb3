/*
 * Declares what achievements bring to the game: their table, their controller, a window and a
 * toast.
 */
namespace NSCopperKettle.Start;

using NSAchievement;

static class AchievementFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(AchievementRepository)],
        Controllers = [typeof(AchievementController)],
        Views = [(ScreenLayer.Windows, "AchievementsPanel"), (ScreenLayer.Notes, "AchievementToast")],
    };
}
