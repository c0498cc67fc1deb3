/*
 * Shows the final place in a ranking, with the prizes won or a consolation if there are none.
 * Either of two event controllers can send the result, and the title tells whose ranking it was.
 * OpenAfterStory gets Setup as a callback, so the popup is filled when that runs and not at the
 * notice itself.
 */
namespace NSCardFlipEvent.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSFairs.View;
using NSReward.Model;
using NSWheelRollEvent;

/// <summary>The final place in a fair's ranking. What it brought is already there.</summary>
public sealed class CardFlipLeaderboardRewards : PopupView
{
    const int Medals = 3;

    [Authored] Label titleText, placeText, medalText;
    [Authored] Image medal, ribbon;
    [Authored] SceneObject winInfo, loseInfo;
    [Authored] Button claim, close;
    [Authored] Prize reward;
    readonly List<Prize> rewards = [];

    protected override void WhenCreated()
    {
        CardFlipEventController.Instance.Attach(this);
        WheelRollEventController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnClaimLeaderboardRewards(int place, List<Reward> rewards, string title) => OpenAfterStory(() => Setup(place, rewards, title));

    /// <summary>
    /// The place counts from 0: place 0 is shown as 1 and gets medal-1, while place 3 is shown as 4
    /// and gets the fair's icon without a number.
    /// </summary>
    void Setup(int place, List<Reward> won, string title)
    {
        titleText.SetLocalize(title.Length > 0 ? title : "CardFlipRanking");
        // Compares the title as it came, before the fallback, so an empty one gets the plain
        // ribbon.
        var isPies = title == CardFlipEventController.RankingTitle;
        ribbon.LoadSprite(isPies ? "ribbon-pies" : "ribbon");
        SetupPositionText(place + 1);
        // Who comes in later than third sees the fair: a gold medal would outshine the bronze one.
        medal.LoadSprite(place < Medals ? $"medal-{place + 1}" : isPies ? "icon-pie-contest" : "icon-captains-wheel");
        medalText.Text = place < Medals ? Plain(place + 1) : "";
        Fill(reward, rewards, won, (item, each) => item.Setup(each.Given));
        foreach (var part in new[] { winInfo, claim.Object }) part.SetActive(won.Count > 0);
        foreach (var part in new[] { loseInfo, close.Object }) part.SetActive(won.Count == 0);
        // Just one of the two buttons is active, so the key for closing has to be tied to that
        // one.
        Object.First<KeyWindow>()!.CloseButton = won.Count > 0 ? claim : close;
        SoundController.Instance.PlaySound(won.Count > 0 ? "PiePrize" : "GooseKind");
    }

    /// <summary>
    /// Takes the place counted from 1. Position 2 is wrapped in the gradient named "Position 2" and
    /// followed by a dot; position 4 is the bare number.
    /// </summary>
    void SetupPositionText(int position) => placeText.SetLocalize(() => LocalizationRepository.GetText(
        "LeaderboardPosition", position <= Medals ? $"<gradient=\"Position {position}\">{position}</gradient>." : Plain(position)));

    static string Plain(int number) => number.ToString(CultureInfo.InvariantCulture);
}
