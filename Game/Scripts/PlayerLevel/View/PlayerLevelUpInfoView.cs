namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>Announces a new level and what it brings.</summary>
public sealed class PlayerLevelUpInfoView : PopupView
{
    [Authored] Label infoText, levelText;
    [Authored] UnlockedItemView unlockedItem;
    /// <summary>The heading over the list.</summary>
    [Authored] SceneObject unlockedTitle;
    readonly List<UnlockedItemView> unlockedItems = [];

    protected override void WhenCreated() => PlayerLevelController.Instance.Attach(this);

    /// <summary>What the sale has brought arrives first.</summary>
    [ObserverMethod] void OnLevelUp(PlayerLevel playerLevel) => OpenAfterwards(() => Setup(playerLevel), goesOn: () => FindView<PickupView>()?.IsFlying == true);

    void Setup(PlayerLevel playerLevel)
    {
        var level = $"{playerLevel.LevelNumber}";
        infoText.SetLocalize("LevelUpInfo", level);
        levelText.Text = level;
        Fill(unlockedItem, unlockedItems, playerLevel.UnlockedItems, (card, item) => card.Setup(item));
        unlockedTitle.SetActive(playerLevel.UnlockedItems.Count > 0);
    }
}
