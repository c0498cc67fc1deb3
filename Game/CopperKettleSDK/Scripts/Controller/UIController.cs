namespace NSCopperKettle;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSMapObject.Save;
using NSReward.Model;

/// <summary>Opens the windows that all features share. The windows listen; nobody calls them.</summary>
public sealed class UIController : MonoController<UIController>
{
    /// <summary>No customers or visitors are shown while the shop is being arranged.</summary>
    public bool HideMapCharacters { get; private set; }

    protected override void WhenCreated() => NSMapObject.MapObjectController.Instance.Attach(this);

    public void ShowMainScreen()
    {
        HideMapCharacters = false;
        NotifyAll("OnShowMainScreen");
    }

    public void OpenDesignMenu()
    {
        HideMapCharacters = true;
        HideBottomMenu();
        NotifyAll("OnOpenDesignMenu");
    }

    internal void HideBottomMenu() => NotifyAll("OnHideBottomMenu");
    /// <summary>What is received just now is for this. Its window says so.</summary>
    public string Occasion { get; private set; } = "";

    public void GiveFor(string occasion, Action give)
    {
        Occasion = occasion;
        try { give(); }
        finally { Occasion = ""; }
    }

    /// <summary>Energy that is received just now and doesn't fit.</summary>
    public int Lost { get; private set; }

    public void ItemReceived(string itemName, string spriteId, int amount, int lost = 0)
    {
        Lost = lost;
        NotifyAll("OnItemReceived", itemName, spriteId, amount);
    }

    /// <summary>Something is better than before: its picture, and the value that rose.</summary>
    public void Upgraded(string spriteId, string valueSpriteId, Func<string> valueName, string before, string now) =>
        NotifyAll("OnUpgraded", spriteId, valueSpriteId, valueName, before, now);

    public void RewardsReceived(List<Reward> rewards)
    {
        Lost = rewards.Sum(reward => reward.Lost);
        NotifyAll("OnRewardsReceived", rewards);
    }

    /// <summary>Of the question that opens now.</summary>
    public Topic Topic { get; private set; } = new();

    public void OpenYesNoWindow(string title, string question, Action yesAction, Topic? about = null)
    {
        Topic = about ?? new Topic();
        NotifyAll("OnOpenYesNoWindow", title, question, yesAction);
    }

    public void OpenInfoTextWindow([TextKey] string titleLocalizationId, [TextKey] string infoLocalizationId) =>
        NotifyAll("OnOpenInfoTextWindow", titleLocalizationId, infoLocalizationId);

    /// <param name="time">The whole job's length in seconds.</param>
    /// <param name="tapAction">Pays and finishes; says whether it did.</param>
    public void OpenRushWindow(string title, string spriteId, Timer timer, long time, Func<Crystal, bool> tapAction) =>
        NotifyAll("OnOpenRushWindow", title, spriteId, timer, time, tapAction);

    public void OpenBuyQuestionWindow(
        string question, Currency price, Action buyAction, Gold? goldPrice = null, Action? buyGoldAction = null, Topic? about = null)
    {
        Topic = about ?? new Topic();
        NotifyAll("OnOpenBuyQuestionWindow", question, price, buyAction, goldPrice, buyGoldAction);
    }

    public void OpenCharactersPanel() => NotifyAll("OnOpenCharactersPanel");
    public void OpenMainMenu() => NotifyAll("OnOpenMainMenu");
    public void AskToStay() => NotifyAll("OnCloseUnsaved");
    public void NoConnection() => NotifyAll("OnNoConnection");

    [ObserverMethod] void OnSelectMapObject(MapObjectInstance mapObjectInstance) => HideBottomMenu();
    [ObserverMethod] void OnMapObjectStored(MapObjectInstance mapObjectInstance) => OpenDesignMenu();
    [ObserverMethod] void OnOpenEditWindow(MapObjectInstance mapObjectInstance) => HideMapCharacters = true;
}
