namespace NSCopperKettle;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>Turns experience into levels and pays for each rise.</summary>
public sealed class PlayerLevelController : MonoController<PlayerLevelController>
{
    public PlayerLevelHolder Level => Profile.Instance.ProfileData!.Level;
    public int CurrentLevel => Level.CurrentLevel?.LevelNumber ?? 0;

    public void AddExperience(long amount)
    {
        Level.AddExperience(amount);
        NotifyAll("OnAddExperience");
    }

    /// <summary>Once for a rise, however many levels it crosses.</summary>
    public void LevelUp(PlayerLevel playerLevel)
    {
        UIController.Instance.ShowMainScreen();
        var crystals = PlayerLevelSystemRepository.Instance.PlayerLevelSystem.CrystalsOnLevelUp;
        CurrenciesController.Instance.Put(crystals);
        NotifyAll("OnLevelUp", playerLevel);
        UIController.Instance.GiveFor(LocalizationRepository.GetText("LevelReward", playerLevel.GetID()), () =>
            UIController.Instance.ItemReceived(LocalizationRepository.GetText(Crystal.Id), Crystal.Id, (int)crystals.Value));
    }
}
