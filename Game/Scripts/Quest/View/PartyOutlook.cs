namespace NSQuest.View;

using System.Globalization;
using NSConsumables.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSQuest.Save;

/// <summary>How a party will probably fare: its power on the way to each threshold, and the weather.</summary>
public sealed class PartyOutlook : UIView
{
    [Authored] Label partyPower, outlookName;
    [Authored] TooltipItem powerHint;
    [Authored] SceneObject questPowerBoostIcon;
    [Authored] Image outlookIcon;
    // One for each threshold.
    [Authored] List<Slider> step = [];
    [Authored] List<SceneObject> reached = [];
    [Authored] List<Label> threshold = [];
    // One for each kind of weather.
    [Authored] List<Image> weather = [];
    [Authored] List<Label> weatherFrom = [];
    QuestInstance quest = null!;

    protected override void WhenCreated() =>
        powerHint.Ask(() => LocalizationRepository.GetText("PartyPowerHint", $"{MathF.Round(100 * QuestSystemRepository.Instance.QuestSystem.PartyBonus)}"));

    public void Setup(QuestInstance quest)
    {
        this.quest = quest;
        var needed = quest.PowerSuccess;
        for (var i = 0; i < needed.Count; i++)
        {
            threshold[i].Text = needed[i].ToString(CultureInfo.InvariantCulture);
            weatherFrom[i + 1].Text = $"{needed[i]}+";
        }
        weatherFrom[0].SetLocalize("OutlookUnder", $"{needed[0]}");
    }

    /// <summary>True when there is any hope.</summary>
    public bool Show(List<QuestHero> party, Consumable? boost)
    {
        var power = QuestSystemRepository.Instance.QuestSystem.GetPartyPower(party, boost);
        var (needed, outlook) = (quest.PowerSuccess, quest.Outlook(power));
        partyPower.Text = power.ToString(CultureInfo.InvariantCulture);
        questPowerBoostIcon.SetActive(boost is QuestPowerBoost);
        for (var i = 0; i < step.Count; i++)
        {
            var below = i == 0 ? 0 : needed[i - 1];
            step[i].Value = (float)(power - below) / (needed[i] - below);
            step[i].Fill!.Object.Require<Image>().Sprite = Sprites.Find(i < outlook ? "progress-fill-done" : "progress-fill");
            reached[i].SetActive(i < outlook);
            threshold[i].Color = Theme.Current.Colour(i < outlook ? "ink" : "ink-soft");
        }
        for (var i = 0; i < weather.Count; i++) weather[i].Sprite = Sprites.Find(i == outlook ? "card-selected" : "card");
        outlookIcon.Sprite = Sprites.Find($"icon-outlook-{outlook + 1}");
        outlookName.SetLocalize($"Outlook{outlook + 1}");
        return outlook > 0;
    }
}
