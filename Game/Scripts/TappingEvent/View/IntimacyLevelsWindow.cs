namespace NSTappingEvent.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSTappingEvent.Model;
using NSTappingEvent.Save;

/// <summary>Friends cheer louder: what each level of friendship makes of a tap.</summary>
public sealed class IntimacyLevelsWindow : UIView
{
    [Authored] IntimacyLevelCard intimacyLevelCard;
    [Authored] Label intimacyCountText;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    readonly List<IntimacyLevelCard> intimacyLevelCards = [];

    protected override void WhenCreated() => TappingEventController.Instance.Attach(this);

    public override void Show()
    {
        base.Show();
        characterPrefabHolder.Setup("Ysra_UI");
        if (TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent is not { } show) return;
        var index = 0;
        Fill(intimacyLevelCard, intimacyLevelCards, show.TappingEvent.IntimacyLevels, (card, level) => card.Setup(level, index++));
        ShowStates(show);
    }

    [ObserverMethod]
    void OnClaimIntimacyLevel(IntimacyLevel level)
    {
        ShowStates(TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent!);
        if (characterPrefabHolder.Object.First<Figure>() is { } friend) friend.Face = "Happy";
    }

    [ObserverMethod] void OnIntimacyIncreased(TappingEventInstance show) => ShowStates(show);

    void ShowStates(TappingEventInstance show)
    {
        intimacyCountText.Text = show.Intimacy.ToString(CultureInfo.InvariantCulture);
        for (var i = 0; i < intimacyLevelCards.Count; i++)
            if (i <= show.IntimacyLevel) intimacyLevelCards[i].SetClaimed();
            else if (i == show.IntimacyLevel + 1 && show.CanLevelUpIntimacy) intimacyLevelCards[i].SetReadyToClaim();
            else intimacyLevelCards[i].SetInicative();
    }
}
