/*
 * Names the controller that achievements bring to a scene.
 */
namespace NSCopperKettle.Start;

using NSAchievement;

static class AchievementScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(AchievementController)],
    };
}
