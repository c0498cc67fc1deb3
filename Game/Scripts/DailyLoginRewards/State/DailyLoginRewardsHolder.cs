namespace NSDailyLogin.Save;

public sealed class DailyLoginRewardsHolder;
