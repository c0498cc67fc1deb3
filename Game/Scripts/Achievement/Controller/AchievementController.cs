namespace NSAchievement;

using NSCopperKettle.Base;

public sealed class AchievementController : MonoController<AchievementController>
{
    public bool HasClaimable => false;
    public void OpenAchievements() => NotifyAll("OnOpenAchievements");
}
