namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft.Model;

/// <summary>Asks before scrolls are spent on a blueprint, and tells of each that was learned.</summary>
public sealed class BlueprintResearch : PopupView
{
    [Authored] SceneObject blueprintResearchContent, blueprintResearchedContent, panelInnerInsufficient;
    [Authored] Image icon, itemIcon;
    [Authored] Label blueprintNameText, ownedText, requiredText, balanceAfterResearchText, requiredButtonText, itemNameText, missingText, learnedText;
    [Authored] Button confirmButton;
    Blueprint blueprint = null!;

    protected override void WhenCreated() => CraftController.Instance.Attach(this);

    [ObserverMethod]
    void OnShowBlueprintResearchPanel(Blueprint blueprint) => Open(() =>
    {
        this.blueprint = blueprint;
        Show(blueprintResearchContent);
        icon.LoadSprite(blueprint.GetID());
        blueprintNameText.SetLocalize(blueprint.GetID());
        var (price, held) = (blueprint.ResearchScrolls, CurrenciesController.Instance.GetValue(ResearchScroll.Id));
        var canPay = held >= price.Value;
        ownedText.Text = held.ToFormattedString();
        requiredText.Text = $"-{price.StringValue}";
        balanceAfterResearchText.Text = (held - price.Value).ToFormattedString();
        balanceAfterResearchText.Color = Theme.Current.Colour(canPay ? "leaf-text" : "berry-text");
        requiredButtonText.Text = price.StringValue;
        panelInnerInsufficient.SetActive(!canPay);
        confirmButton.Interactable = canPay;
        var missing = blueprint.GetMissingText();
        missingText.Object.SetActive(missing.Length > 0);
        missingText.SetLocalize("StillNeeded", missing);
    });

    /// <summary>Whoever taught it is looked at first.</summary>
    [ObserverMethod]
    void OnBlueprintResearched(Blueprint blueprint) => OpenAfterwards(() =>
    {
        Show(blueprintResearchedContent);
        itemIcon.LoadSprite(blueprint.GetID());
        itemNameText.SetLocalize(blueprint.GetID());
        var missing = blueprint.GetMissingText();
        learnedText.SetLocalize(missing.Length == 0 ? "LearnedInfo" : "LearnedButMissing", missing);
        SoundController.Instance.PlaySound("WorkerLearns");
    });

    void Show(SceneObject shown)
    {
        blueprintResearchContent.SetActive(shown == blueprintResearchContent);
        blueprintResearchedContent.SetActive(shown == blueprintResearchedContent);
    }

    /// <summary>The notice lines up before this one closes, so that nothing comes between them.</summary>
    void OnTapResearch()
    {
        CraftController.Instance.ResearchBlueprint(blueprint);
        OnTapClose();
    }
}
