namespace NSQuest.Save;

using NSConsumables.Model;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Save;
using NSQuest.Model;

/// <summary>Draws what becomes of a party. Ask in the order of the operations.</summary>
sealed class QuestOutcome(QuestInstance quest, List<QuestHero> party)
{
    const int MostBroken = 2;

    static QuestSystem Rules => QuestSystemRepository.Instance.QuestSystem;

    /// <summary>Whoever passes the last threshold is as sure as in the band below it.</summary>
    public bool IsWon(Consumable? boost) =>
        Rules.SuccessPercentages[Math.Min(quest.Outlook(Rules.GetPartyPower(party, boost)), quest.PowerSuccess.Count - 1)] >= Chance.Range(0f, 1f);

    public (int Components, int Gold, CraftedItem? Item) Rewards()
    {
        var carriers = PartySkills.Carriers(party.Count);
        var components = quest.ComponentReward.Random() * carriers + party.ExtraComponents();
        var gold = (int)MathF.Round(quest.GoldReward.Random() * carriers * party.Largest<QuestGold>(1));
        return (components, gold, party.Largest<QuestItemReward>(-1) >= Chance.Value ? FoundItem() : null);
    }

    static CraftedItem? FoundItem()
    {
        var known = CraftController.Instance.Craft.Blueprints;
        if (known.Count == 0) return null;
        var found = known[Chance.Range(0, known.Count)];
        var quality = BlueprintQualityRepository.Instance.GetQuality(found.GetQualityChanceBonus());
        return new CraftedItem(found.GetID(), quality?.GetID() ?? CraftedItem.BasicQuality);
    }

    /// <summary>The strongest fight in front: their gear breaks first, one piece each and two at most.</summary>
    public List<KeyKeyCraftedItemPair> BreakGear()
    {
        var broken = new List<KeyKeyCraftedItemPair>();
        var squad = party.Smallest<SquadGearBreak>();
        foreach (var hero in party.OrderByDescending(hero => hero.Power).ToArray())
        {
            if (broken.Count == MostBroken) break;
            TakeOffStrangeGear(hero);
            if (hero.Slots.Find(worn => Breaks(worn, hero.SlotOf(worn)!, hero.SkillSelfGearBreakModifier * squad)) is not { } lost) continue;
            hero.Unequip(lost.GetID());
            broken.Add(new KeyKeyCraftedItemPair(hero.GetID(), lost));
        }
        return broken;
    }

    /// <summary>What the tables no longer let her wear goes back into the trunks.</summary>
    static void TakeOffStrangeGear(QuestHero hero)
    {
        foreach (var worn in hero.Slots)
            if (hero.SlotOf(worn)?.Accepts(worn.Value.Blueprint.Type) != true)
                QuestController.Instance.HeroUnequpCraftedItem(hero, hero.SlotOf(worn) ?? new ListListModelString { id = worn.GetID() }, worn.Value);
    }

    static bool Breaks(KeyCraftedItemPair worn, ListListModelString slot, float skills) =>
        Chance.Range(0f, 100f) < Rules.GetGearBreakingPercentage(slot.BreakingClass(worn.Value.Blueprint.Type)!, worn.Value) * skills;

    /// <summary>Whoever is weaker than her share of the first threshold is hurt more easily.</summary>
    public List<string> Injuries()
    {
        var share = (float)quest.PowerSuccess[0] / party.Count;
        var squad = party.Smallest<SquadInjury>();
        return [.. party.Where(hero => Chance.Range(1f, 100f) < (share > hero.Power ? Rules.InjuryPercentageHigh : Rules.InjuryPercentageLow) * hero.InjuryModifier * squad)
            .Select(hero => hero.GetID())];
    }
}
