namespace NSConsumables.Model;

using NSCopperKettle.Model;
using NSQuest.Save;

/// <summary>Base of what a consumable does.</summary>
public abstract class Consumable(string args) : Property(args)
{
    /// <param name="parameters">First what it is used on.</param>
    public virtual void Consume(object[] parameters) { }
}

[Usage("experience", "Experience for a heroine.")]
public sealed class HeroAddExperience(string args) : Consumable(args)
{
    public int ExperienceAmount { get; } = Arg<int>(args, 0);
    public override void Consume(object[] parameters) => ((QuestHero)parameters[0]).AddExperince(ExperienceAmount);
}

[Usage("power", "Power for a heroine, for good.")]
public sealed class HeroAddPower(string args) : Consumable(args)
{
    public int Amount { get; } = Arg<int>(args, 0);
    public override void Consume(object[] parameters) => ((QuestHero)parameters[0]).AddPowerBoost(Amount);
}

[Usage("", "Ends a heroine's rest.")]
public sealed class HeroInstantRest(string args) : Consumable(args);

[Usage("", "Makes a broken piece of gear whole.")]
public sealed class RepairItem(string args) : Consumable(args);

[Usage("factor", "A quest brings more finds.")]
public sealed class QuestComponentsBoost(string args) : Consumable(args)
{
    public float Modifier { get; } = Arg<float>(args, 0);
    public override void Consume(object[] parameters) => ((QuestRun)parameters[0]).BoostComponents(Modifier);
}

[Usage("factor", "A quest teaches more.")]
public sealed class QuestExperienceBoost(string args) : Consumable(args)
{
    public float Modifier { get; } = Arg<float>(args, 0);
    public override void Consume(object[] parameters) => ((QuestRun)parameters[0]).BoostExperince(Modifier);
}

[Usage("factor", "A quest takes less time.")]
public sealed class QuestSpeedBoost(string args) : Consumable(args)
{
    public float Modifier { get; } = Arg<float>(args, 0);
    public override void Consume(object[] parameters) => ((QuestRun)parameters[0]).BoostTime(Modifier);
}

[Usage("factor", "The party has more power.")]
public sealed class QuestPowerBoost(string args) : Consumable(args)
{
    public float Modifier { get; } = Arg<float>(args, 0);
}
