namespace NSQuest.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSGacha;
using NSQuest.Model;
using NSQuest.Save;
using NSTutorial.View;

/// <summary>A skill she has, the one she could learn next, or a later one.</summary>
public sealed class SkillCard : UIView
{
    [Authored] Label skillName, skillDescription, shardsText;
    [Authored] Image cardImage, icon;
    [Authored] Slider filler;
    [Authored] SceneObject learned, locked, shards, pullButton;
    [Authored] CurrencyView unlockPrice;
    QuestHero questHero = null!;

    public SkillModel Skill { get; private set; } = null!;
    public RectTransform Icon => icon.Rect;

    void Setup(QuestHero hero, SkillModel skill, SceneObject state)
    {
        (questHero, Skill) = (hero, skill);
        skillName.SetLocalize(skill.GetID());
        skillDescription.SetLocalize(() => skill.Skill!.DescriptionText);
        icon.LoadSprite(skill.Skill!.Name);
        foreach (var each in new[] { learned, locked, shards }) each.SetActive(each == state);
        icon.Material = state == learned ? null : MaterialRepository.GetGrayscaleMaterial();
        cardImage.Sprite = Sprites.Find(state == locked ? "card-locked" : "card");
    }

    public void SetupUnlocked(QuestHero hero, SkillModel skill) => Setup(hero, skill, learned);
    public void SetupInactive(QuestHero hero, SkillModel skill) => Setup(hero, skill, locked);

    public void SetupUnlocking(QuestHero hero, SkillModel skill)
    {
        Setup(hero, skill, shards);
        var (system, index) = (QuestSystemRepository.Instance.QuestSystem, hero.Customer.Skills.IndexOf(skill.GetID()));
        var needed = system.GetShardsToUnlockSkills(hero.GetID(), index);
        shardsText.Text = $"{hero.Shards}/{needed}";
        filler.Value = (float)hero.Shards / needed;
        pullButton.SetActive(hero.Shards < needed);
        unlockPrice.Object.SetActive(hero.Shards >= needed);
        if (hero.Shards >= needed) unlockPrice.SetupMissingColor(Gold.ValueOf(system.PriceToUnlockSkills[index]));
    }

    void OnTapPull()
    {
        if (OpenSoon.Refuses<TutorialLockButtonGacha>()) return;
        UIController.Instance.ShowMainScreen();
        GachaController.Instance.OpenShardsOf(questHero.GetID());
    }

    void OnTapUnlock() => QuestController.Instance.UnlockSkill(questHero, Skill);
}
