namespace NSTappingEvent.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSTappingEvent.Model;

/// <summary>A level of friendship.</summary>
public sealed class IntimacyLevelCard : UIView
{
    [Authored] Image ground;
    [Authored] Label levelText, gainText, costText, neededText;
    [Authored] Button collectButton;
    [Authored] SceneObject claimed;
    IntimacyLevel intimacyLevel = null!;

    public void Setup(IntimacyLevel intimacyLevel, int index)
    {
        this.intimacyLevel = intimacyLevel;
        Show();
        levelText.Text = Number(index + 1);
        gainText.Text = "+" + Number(intimacyLevel.PleasureGainedPerClick);
        costText.Text = "-" + Number(intimacyLevel.StaminaUsedPerClick);
        neededText.Text = Number(intimacyLevel.CostForLevelUp);
    }

    static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);

    public void SetClaimed() => Set("card", isClaimed: true, canClaim: false);
    public void SetInicative() => Set("card-locked", isClaimed: false, canClaim: false);
    public void SetReadyToClaim() => Set("card-gold", isClaimed: false, canClaim: true);

    void Set(string frame, bool isClaimed, bool canClaim)
    {
        ground.LoadSprite(frame);
        claimed.SetActive(isClaimed);
        collectButton.Object.SetActive(!isClaimed);
        collectButton.Interactable = canClaim;
    }

    void OnTapClaim()
    {
        TappingEventController.Instance.ClaimIntimacyLevel(intimacyLevel);
        SoundController.Instance.PlaySound("HeartRises");
    }
}
