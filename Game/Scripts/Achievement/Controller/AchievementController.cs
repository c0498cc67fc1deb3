namespace NSAchievement;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class AchievementController : MonoController<AchievementController>
{
    public bool HasClaimable => false;
    public void OpenAchievements() => NotifyAll("OnOpenAchievements");
}
