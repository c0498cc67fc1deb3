namespace NSDailyLogin;

using NSCopperKettle.Repository;

public sealed class DailyLoginRewardsRepository : JsonRepository<DailyLoginRewardsRepository, DailyLoginRewardModel>
{
    protected override string JsonFile() => "DailyLoginRewards/DailyLoginRewards.json";

    public DailyLoginRewardModel? GetActiveDailyRewards() => GetFirst(row => row.Active);
}
