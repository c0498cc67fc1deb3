namespace NSAchievement.Save;

public sealed class AchievementHolder;
