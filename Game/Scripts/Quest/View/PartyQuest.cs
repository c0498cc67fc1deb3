namespace NSQuest.View;

using System.Globalization;
using NSConsumables.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSInventory;
using NSQuest.Model;
using NSQuest.Save;

/// <summary>Where a party is going: how long it takes and what it will bring.</summary>
public sealed class PartyQuest : UIView
{
    [Authored] SceneObject readyQuest, readyBossQuest, questSpeedBoostIcon, questComponentsBoostIcon;
    [Authored] Image questImage, componentIcon;
    [Authored] Label questName, levelText, timeText, runsCountText, storageCountText, componentName, componentCountText;
    [Authored] Slider levelFill;
    QuestInstance quest = null!;

    public void Setup(QuestInstance quest)
    {
        this.quest = quest;
        readyQuest.SetActive(!quest.IsBossFightReady);
        readyBossQuest.SetActive(quest.IsBossFightReady);
        questImage.LoadSprite(quest.GetID());
        questName.SetLocalize(quest.GetID());
        levelText.Text = quest.Level.ToString(CultureInfo.InvariantCulture);
        runsCountText.Text = $"{quest.Runs}/{quest.QuestLevel.FightsToBoss}";
        levelFill.Value = (float)quest.Runs / quest.QuestLevel.FightsToBoss;
        var (component, components) = (quest.Quest.Component, InventoryController.Instance.Components);
        componentIcon.LoadSprite(component);
        componentName.SetLocalize(component);
        storageCountText.Text = $"{components.Count(component)}/{components.Capacity}";
    }

    public void Show(List<QuestHero> party, Consumable? boost)
    {
        var time = (boost as QuestSpeedBoost)?.Modifier ?? 1;
        timeText.SetLocalizeStaticTime(TimeSpan.FromSeconds(time * party.Product<QuestTime>() * quest.Quest.CompletionTime));
        Mark(timeText, questSpeedBoostIcon, time != 1);

        var (more, carriers, extra) = ((boost as QuestComponentsBoost)?.Modifier ?? 1, PartySkills.Carriers(party.Count), party.ExtraComponents());
        int Of(int reward) => (int)MathF.Round(more * (extra + carriers * reward));
        var most = Of(quest.ComponentReward.Max);
        componentCountText.Text = $"{Of(quest.ComponentReward.Min)}-{most}";
        var hasRoom = InventoryController.Instance.ComponentClampedAmount(quest.Quest.Component, most) == most;
        storageCountText.Color = hasRoom ? Theme.Current.Colour("ink") : ColorRepository.Of("MissingCurrency");
        Mark(componentCountText, questComponentsBoostIcon, more != 1);
    }

    static void Mark(Label value, SceneObject icon, bool isBoosted)
    {
        icon.SetActive(isBoosted);
        value.Color = Theme.Current.Colour(isBoosted ? "leaf-text" : "ink");
    }
}
