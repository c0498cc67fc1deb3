namespace NSConsumables.Model;

using NSCopperKettle.Model;
using NSQuest.Save;

/// <summary>Base of what a consumable does.</summary>
public abstract class Consumable(string args) : Property(args)
{
    /// <param name="parameters">First what it is used on.</param>
    public virtual void Consume(object[] parameters) { }
}

/// <summary>experience</summary>
public sealed class HeroAddExperience(string args) : Consumable(args)
{
    public int ExperienceAmount { get; } = Arg<int>(args, 0);
    public override void Consume(object[] parameters) => ((QuestHero)parameters[0]).AddExperince(ExperienceAmount);
}

/// <summary>amount</summary>
public sealed class HeroAddPower(string args) : Consumable(args)
{
    public int Amount { get; } = Arg<int>(args, 0);
    public override void Consume(object[] parameters) => ((QuestHero)parameters[0]).AddPowerBoost(Amount);
}

/// <summary>(none) Whoever uses it ends the rest.</summary>
public sealed class HeroInstantRest(string args) : Consumable(args);

/// <summary>(none) Whoever uses it repairs.</summary>
public sealed class RepairItem(string args) : Consumable(args);

/// <summary>factor</summary>
public sealed class QuestComponentsBoost(string args) : Consumable(args)
{
    public float Modifier { get; } = Arg<float>(args, 0);
    public override void Consume(object[] parameters) => ((QuestRun)parameters[0]).BoostComponents(Modifier);
}

/// <summary>factor</summary>
public sealed class QuestExperienceBoost(string args) : Consumable(args)
{
    public float Modifier { get; } = Arg<float>(args, 0);
    public override void Consume(object[] parameters) => ((QuestRun)parameters[0]).BoostExperince(Modifier);
}

/// <summary>factor</summary>
public sealed class QuestSpeedBoost(string args) : Consumable(args)
{
    public float Modifier { get; } = Arg<float>(args, 0);
    public override void Consume(object[] parameters) => ((QuestRun)parameters[0]).BoostTime(Modifier);
}

/// <summary>factor of the party's power, which is counted with it</summary>
public sealed class QuestPowerBoost(string args) : Consumable(args)
{
    public float Modifier { get; } = Arg<float>(args, 0);
}
