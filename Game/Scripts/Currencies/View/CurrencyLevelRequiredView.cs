namespace NSCopperKettle.View;

using NSCopperKettle.Model;

/// <summary>A price that only players of a certain level may pay.</summary>
public sealed class CurrencyLevelRequiredView : CurrencyView
{
    [Authored] SceneObject buyText, levelRequired;
    [Authored] Label levelText;
    [Authored] Button button;

    public Label LevelText => levelText;

    public void Setup(int level, Currency currency)
    {
        SetupMissingColor(currency);
        var isReached = PlayerLevelController.Instance.CurrentLevel >= level;
        buyText.SetActive(isReached);
        levelRequired.SetActive(!isReached);
        if (!isReached) levelText.Text = $"{level}";
        button.Interactable = isReached;
    }
}
