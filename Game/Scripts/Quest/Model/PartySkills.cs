namespace NSQuest.Model;

using NSQuest.Save;

/// <summary>What the skills of a party come to together.</summary>
public static class PartySkills
{
    static IEnumerable<T> SkillsOf<T>(IEnumerable<QuestHero> party) where T : Skill => party.SelectMany(hero => hero.Skills).OfType<T>();
    static IEnumerable<float> Modifiers<T>(IEnumerable<QuestHero> party) where T : Skill => SkillsOf<T>(party).Select(skill => skill.Modifier);

    public static float Largest<T>(this IEnumerable<QuestHero> party, float without) where T : Skill => Modifiers<T>(party).DefaultIfEmpty(without).Max();
    public static float Smallest<T>(this IEnumerable<QuestHero> party) where T : Skill => Modifiers<T>(party).DefaultIfEmpty(1).Min();
    public static float Product<T>(this IEnumerable<QuestHero> party) where T : Skill => Modifiers<T>(party).Aggregate(1f, (all, one) => all * one);

    /// <summary>Finds on top of what the place gives.</summary>
    public static int ExtraComponents(this IEnumerable<QuestHero> party) => (int)MathF.Round(party.Largest<QuestComponent>(0));

    /// <summary>A large party carries home two or three times as much.</summary>
    public static int Carriers(int partySize) => partySize switch { < 3 => 1, < 5 => 2, _ => 3 };

    /// <summary>Skills of one name don't add up: the best of them counts.</summary>
    public static float AddedPower(List<QuestHero> party) => SkillsOf<SquadPower>(party).GroupBy(skill => skill.Name).Select(same => same.MaxBy(skill => skill.Modifier)!)
        .Sum(skill => skill.Modifier * party.Where(hero => skill.Types.Contains(hero.Customer.Type) || skill.Types.Contains(hero.Customer.Faction)).Sum(hero => hero.Power));

    public static float AddedGearPower(List<QuestHero> party) => party.Largest<SquadGearPower>(0) * party.Sum(hero => hero.GearPower);
}
