namespace NSCraft.View;

using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Model;
using NSInventory;
using NSQuest;
using NSQuest.Model;
using NSQuest.View;
using NSResource;
using NSResource.Save;
using NSTutorial;
using NSTutorial.View;

/// <summary>Goes through what a craft lacks, and leads to where each part comes from.</summary>
public sealed class MissingRequirements : PopupView
{
    [Authored] Label infoText, missingText, currentText, neededText, goToQuestButtonText, goToTownButtonText;
    [Authored] Image resourceIcon;
    [Authored] CurrencyView crystalPrice;
    [Authored] Slider fill;
    [Authored] SceneObject nextButton, previousButton, refill, missingBinInfo, goToTown, goToQuest, goToQuestButton, craftFirst;
    List<BlueprintRecipe> resourcesCost = [];
    int resourcesCount;
    BlueprintRecipe shown = null!;

    protected override void WhenCreated()
    {
        CraftController.Instance.Attach(this);
        ResourceController.Instance.Attach(this);
    }

    ResourceInstance? Resource => ResourceController.Instance.Resources.GetResourceInstance(shown.Id);
    /// <summary>Where it is made. Without that, no bin for it can be bought.</summary>
    string Producer => ResourceRepository.Instance.GetByID(shown.Id)!.buildingId;
    Quest? Quest => QuestRepository.Instance.GetFirst(row => row.Component == shown.Id);

    /// <summary>For the time that the missing units would take.</summary>
    Crystal RefillPrice => TimeToCrystalRepository.Instance.GetCrystalPrice((long)(Resource!.ProductionSpeed * (shown.Amount - Resource.Count)));

    [ObserverMethod]
    void OnShowMissingRequirements(List<BlueprintRecipe> recipe) => Open(() =>
    {
        resourcesCount = recipe.Count;
        resourcesCost = recipe.FindAll(part => !part.CanTake());
        ShowNextMissing();
    });

    [ObserverMethod]
    void OnResourceCountChange(ResourceInstance resource)
    {
        if (!IsOpen) return;
        if (shown.CanTake()) ShowNextMissing();
        else Refresh();
    }

    void ShowNextMissing()
    {
        if (resourcesCost.Find(part => !part.CanTake()) is not { } missing) OnTapClose();
        else Show(missing);
    }

    void Show(BlueprintRecipe part)
    {
        shown = part;
        Refresh();
    }

    void Refresh()
    {
        var (missing, isEnough) = (resourcesCost.Count(part => !part.CanTake()), shown.CanTake());
        resourceIcon.LoadSprite(shown.Id);
        missingText.Text = $"{missing}/{resourcesCount}";
        neededText.Text = $"{shown.Amount}";
        nextButton.SetActive(missing > 1);
        previousButton.SetActive(missing > 1);
        infoText.Object.SetActive(!isEnough);
        infoText.SetLocalize(shown is BlueprintRecipeResource ? "MissingResources" : "Missing components");
        currentText.Color = Theme.Current.Colour(isEnough ? "leaf-text" : "berry-text");

        var fits = Resource?.MaxCount >= shown.Amount;
        // What there is enough of by now would be filled up for nothing.
        refill.SetActive(shown is BlueprintRecipeResource && fits && !isEnough);
        missingBinInfo.SetActive(shown is BlueprintRecipeResource && !fits && Resource != null);
        goToTown.SetActive(shown is BlueprintRecipeResource && Resource == null);
        if (goToTown.ActiveSelf)
        {
            var producer = Producer;
            goToTownButtonText.SetLocalize(() => LocalizationRepository.GetText("GoTo", LocalizationRepository.GetText(producer)));
        }
        goToQuest.SetActive(shown is BlueprintRecipeComponent);
        craftFirst.SetActive(shown is BlueprintRecipeCraftedItem);
        currentText.Text = $"{Held}";
        if (refill.ActiveSelf) crystalPrice.SetupMissingColor(RefillPrice);
        // As long as the menu is locked to newcomers, so is this way there.
        goToQuestButton.SetActive(Quest != null && TutorialController.Instance.TutorialHolder.IsButtonUnlocked(nameof(TutorialLockButtonQuests)));
        if (Quest is { } quest) goToQuestButtonText.SetLocalize(() => LocalizationRepository.GetText("GoTo", LocalizationRepository.GetText(quest.GetID())));
    }

    long Held => shown switch
    {
        BlueprintRecipeResource => Resource?.Count ?? 0,
        BlueprintRecipeComponent => InventoryController.Instance.Components.Count(shown.Id),
        _ => InventoryController.Instance.CraftedItems.GetAllStacks().Where(stack => stack.Item.Id == shown.Id).Sum(stack => stack.Amount),
    };

    protected override void EachFrame()
    {
        if (IsOpen && refill.ActiveSelf) fill.Value = Resource is { ProductionTimer: { } timer } resource ? 1 - (float)(timer.Remaining.TotalSeconds / resource.ProductionSpeed) : 1;
    }

    void Step(int by) => Show(resourcesCost[(resourcesCost.IndexOf(shown) + by + resourcesCost.Count) % resourcesCost.Count]);
    void OnTapNextResource() => Step(1);
    void OnTapPreviousResource() => Step(-1);

    void OnTapRefill() => ResourceController.Instance.BuyResourceRefill(Resource!, RefillPrice);

    void OnTapMissingBin()
    {
        Leave();
        InventoryController.Instance.OpenResourceBinsWindow();
    }

    void OnTapGoToTown()
    {
        if (OpenSoon.Refuses<TutorialLockButtonTown>()) return;
        Leave();
        BuildingController.Instance.VisitBuilding(Producer);
    }

    void OnTapGoToQuest()
    {
        var quest = Quest!;
        Leave();
        QuestController.Instance.OpenQuestPanel();
        FindView<SnapToIsland>()?.GoToQuest(quest.GetID());
        if (QuestController.Instance.Quests.GetQuestInstance(quest.GetID()) is { } known) QuestController.Instance.OpenPartySelectionWindow(known);
    }

    void Leave()
    {
        OnTapClose();
        UIController.Instance.ShowMainScreen();
    }

    void OnTapCraft()
    {
        var type = ((BlueprintRecipeCraftedItem)shown).Blueprint.Type;
        OnTapClose();
        CraftPanel.MakeWay();
        CraftController.Instance.OpenCraftPanel(type);
    }
}
