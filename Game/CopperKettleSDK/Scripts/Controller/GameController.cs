namespace NSCopperKettle;

using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSLocalization.View;
using NSQuest;
using NSRack;
using NSRack.Save;
using NSResource;
using NSResourceBin;
using NSResourceBin.Save;
using NSServer;
using NSTrunk;
using NSTrunk.Save;
using NSWorker;

/// <summary>Starts the game in the main scene. It starts before all others, which read the profile in their own start.</summary>
[StartOrder(-1000)]
public sealed class GameController : MonoController<GameController>
{
    protected override void WhenStarted()
    {
        if (Profile.Instance.ProfileData == null)
        {
            var fresh = ProfileData.BeginNew();
            Profile.Instance.SetProfile(fresh);
            SeedNewGame(fresh);
            NotifyAll("OnNewGameStart");
            fresh.Completed();
        }
        var profile = Profile.Instance.ProfileData!;
        if (Server.Player is not null) profile.SetPlayerName(Server.Player.Name);
        profile.AnalyticsHolder.Reinstance();
        NotifyAll("OnInitializeControllers");
        NotifyAll("OnGameStarted");
        NotifyAll("OnInitializeTuorial");
    }

    static void SeedNewGame(ProfileData profile)
    {
        profile.SettingsHolder.SetLocalization(FontPackages.Instance.Localization);
        foreach (var building in (string[])["Iron Mine", "Forge", "Barracks", "Mage Guild", "Engineer Guild"])
            profile.Buildings.UnlockBuilding(BuildingRepository.Instance.GetByID(building)!);
        profile.Craft.AddSlotCount();
        profile.Racks.AddToShop(new RackInstance(RackRepository.Instance.GetByID("Weapon Rack")!, new Tile(5, 1)));
        profile.ResourceBins.AddToShop(new ResourceBinInstance(ResourceBinRepository.Instance.GetByID("Iron Bin")!, new Tile(10, 10)));
        profile.Trunks.AddToShop(new TrunkInstance(TrunkRepository.Instance.GetFirst()!, new Tile(10, 2)));
        var bin = ResourceBinRepository.Instance.GetFirst(row => row.resourceId == "Iron")!;
        profile.Resources.AddNewResource(ResourceRepository.Instance.GetByID("Iron")!).Put(bin.Stages[0].List[0].StorageCap);
        profile.Workers.UnlockWorker(WorkerRepository.Instance.GetByID("Ember")!);
        profile.Quests.UnlockQuest(QuestRepository.Instance.GetByID("Oak of Ages")!);
    }

    /// <summary>Back to the first scene; everything is built anew from the backend.</summary>
    public void RestartGame()
    {
        TaskController.Instance.Reset();
        SceneController.Instance.LoadLoadingScene();
    }
}
