namespace NSAchievement;

using NSAchievement.Model;
using NSAchievement.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Save;

public sealed class AchievementController : MonoController<AchievementController>
{
    readonly IAchievementPlatform platform = new NullAchievementPlatform();

    public AchievementHolder AchievementHolder => Profile.Instance.ProfileData!.AchievementHolder;
    public IReadOnlyList<AchievementChain> Chains => AchievementRepository.Instance.Chains;
    public bool HasClaimable => Chains.Any(IsClaimable);
    public bool IsPlatformAvailable => platform.IsAvailable;

    public long GetStat(AchievementStat stat) => AchievementHolder.GetStat(stat.ToString());
    public long GetTarget(Achievement achievement) => achievement.target;
    public bool IsTierCompleted(AchievementChain chain, Achievement achievement) => false;
    public Achievement? GetCurrentTier(AchievementChain chain) => null;
    public bool IsChainComplete(AchievementChain chain) => false;
    public bool IsClaimable(AchievementChain chain) => false;
    /// <summary>Pays one tier.</summary>
    public bool Claim(AchievementChain chain) => false;

    public void OpenAchievements() => NotifyAll("OnOpenAchievements");
    public void OpenPlatformOverlay() => platform.OpenOverlay();
}
