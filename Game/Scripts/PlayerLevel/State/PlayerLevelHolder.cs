namespace NSCopperKettle.Save;

using System.Globalization;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>Saves only the experience; the level follows from the table.</summary>
public sealed class PlayerLevelHolder
{
    [Saved] long experience;

    public long Experience => experience;
    public PlayerLevel? CurrentLevel => PlayerLevelRepository.Instance.GetLevel(experience);

    public PlayerLevel? Next =>
        PlayerLevelRepository.Instance.GetByID(((CurrentLevel?.LevelNumber ?? 0) + 1).ToString(CultureInfo.InvariantCulture));

    public bool IsMaxLevel => Next == null;

    public void AddExperience(long amount)
    {
        if (IsMaxLevel) return;
        var before = CurrentLevel;
        experience += amount;
        if (CurrentLevel is { } reached && reached != before) PlayerLevelController.Instance.LevelUp(reached);
    }
}
