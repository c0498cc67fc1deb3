namespace NSTutorial.Model;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCraft;
using NSCraft.Save;
using NSCraft.View;
using NSTutorial.View;

/// <summary>Now and then a piece turns out better than planned. The first time it is polished for nothing.</summary>
public sealed class UpgradeItem : TutorialStep
{
    public const string DialogueSceneId = "tut_UpgradeItem", MasterpieceQualityId = "Fine";

    Masterpiece? masterpiece;
    bool isChosen, isFinest, isUpgraded;

    public UpgradeItem()
    {
        Hear(CraftController.Instance);
        Hear(PopupController.Instance);
    }

    [ObserverMethod]
    void OnCraftedBlueprintPickup(CraftedBlueprint crafted)
    {
        if (masterpiece != null) return;
        var item = crafted.CraftedItem;
        if (!isChosen && item.Quality == CraftedItem.BasicQuality) item.ForceQuality(BlueprintQualityRepository.Instance.GetByID(MasterpieceQualityId)!);
        isChosen = true;
        isFinest = BlueprintQualityRepository.Instance.GetNextQuality(item.BlueprintQuality) == null;
        item.OverideUpgradePrice(0);
    }

    [ObserverMethod]
    void OnShowPopupWindow(object sender)
    {
        // What can't be made finer is just taken. There will be others.
        if (sender is not Masterpiece window || masterpiece != null || isFinest) return;
        masterpiece = window;
        window.SetCollectButtonInteractable(false);
        Hear(DialogueController.Instance);
        Hear(Tutorial);
        DialogueController.Instance.PlayDialogue(DialogueSceneId);
    }

    [ObserverMethod]
    void OnDialogueCompleted(string scene)
    {
        if (scene != DialogueSceneId) return;
        Lead(Place.On<TutorialUpgradeItem>().If(() => !isUpgraded), Place.On<TutorialCollectItem>().If(() => isUpgraded));
    }

    [ObserverMethod]
    void OnTutorialButtonClicked(Button button)
    {
        if (isUpgraded) return;
        isUpgraded = true;
        masterpiece!.SetCollectButtonInteractable(true);
    }

    [ObserverMethod]
    void OnClosePopupWindow(object sender)
    {
        if (sender != masterpiece) return;
        Complete();
        Tutorial.EnableInput();
    }
}
