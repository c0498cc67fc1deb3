namespace NSQuest.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSCustomer.Model;
using NSQuest.Model;
using NSQuest.Save;

/// <summary>A heroine's card, in one of six states.</summary>
public sealed class HeroWindow : CharacterCard
{
    [Authored] Label heroName, level, power;
    [Authored] Image typeIcon;
    [Authored] TimerTextView restingTime;
    [Authored] SceneObject strength, resting;
    [Authored] Dot dot;
    /// <summary>For her strength beside her rest.</summary>
    [Authored] bool hasRoom = true;
    // The small card of the party selection shows only heroines who are at home.
    [Authored, Optional] Label typeText, shardsText;
    [Authored, Optional] Slider fill;
    [Authored, Optional] TimerTextView questingTime;
    [Authored, Optional] CurrencyView goldPrice;
    [Authored, Optional] SceneObject questing, readyToBuy, shards, inactive;

    public Customer Customer { get; private set; } = null!;
    /// <summary>None for a heroine the player hasn't met.</summary>
    public QuestHero? QuestHero { get; private set; }

    protected override void WhenCreated()
    {
        dot.Ask(() => Sign.Teal(QuestHero != null && QuestController.Instance.Quests.QuestHeroes.IsCalling(QuestHero)));
        QuestController.Instance.Attach(this);
    }

    [ObserverMethod] void OnHeroEquipCraftedItem(QuestHero hero) => ShowStrength(hero);
    [ObserverMethod] void OnHeroUnequpCraftedItem(QuestHero hero) => ShowStrength(hero);
    [ObserverMethod] void OnHeroChangedStats(QuestHero hero) => ShowStrength(hero);
    [ObserverMethod] void OnUnlockSkill(QuestHero hero, SkillModel skill) => ShowStrength(hero);

    void ShowStrength(QuestHero hero)
    {
        if (hero != QuestHero) return;
        level.Text = hero.Level.GetID();
        power.Text = hero.Power.ToString(CultureInfo.InvariantCulture);
    }

    public void Setup(QuestHero hero, Action tap) => SetupOwned(hero, tap);

    public void SetupResting(QuestHero hero, Action tap)
    {
        SetupOwned(hero, tap, resting);
        strength.SetActive(hasRoom);
        restingTime.Setup(hero.Timer!);
    }

    public void SetupQuesting(QuestHero hero, Action tap)
    {
        SetupOwned(hero, tap, questing);
        if (QuestController.Instance.Quests.QuestRuns.Find(run => run.Includes(hero))?.Timer is { } timer) questingTime.Setup(timer);
        else questingTime.Hide();
    }

    void SetupOwned(QuestHero hero, Action tap, params SceneObject[] more)
    {
        Setup(hero.Customer, hero, tap, [strength, .. more]);
        ShowStrength(hero);
    }

    public void SetupReadyToBuy(QuestHero hero, Action tap)
    {
        Setup(hero.Customer, hero, tap, readyToBuy);
        goldPrice.SetupMissingColor(hero.Customer.HeroGoldPrice);
    }

    public void SetupShards(QuestHero hero, Action tap)
    {
        Setup(hero.Customer, hero, tap, shards);
        var needed = QuestSystemRepository.Instance.QuestSystem.GetShardsToUnlockHero(hero.GetID());
        shardsText.Text = $"{hero.Shards}/{needed}";
        fill.Value = (float)hero.Shards / needed;
    }

    public void SetupInactive(Customer customer, Action tap) => Setup(customer, null, tap, inactive);

    void Setup(Customer customer, QuestHero? hero, Action tap, params SceneObject[] parts)
    {
        Setup(customer.GetID(), tap, hero != null, parts);
        (Customer, QuestHero) = (customer, hero);
        heroName.SetLocalize(customer.GetID());
        typeText?.SetLocalize(customer.Type);
        typeIcon.LoadSprite(customer.Type);
        typeIcon.Color = Color.White.WithAlpha(hero != null ? 1 : 0.5f);
    }
}
