namespace NSQuest.Model;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>What a heroine can do. Arguments: name|modifier. The name is the key of its description and the id of its picture.</summary>
public abstract class Skill(string args) : Property(args)
{
    [SpriteId] public string Name => ArgsArray[0];
    public float Modifier { get; } = Arg<float>(args, 1);

    public abstract string DescriptionText { get; }
    protected static string Describe(string key, float percent) => LocalizationRepository.GetText(key, $"{(int)MathF.Round(percent)}%");
}

/// <summary>1.25 says 25 % more.</summary>
public abstract class MoreSkill(string args) : Skill(args)
{
    public override string DescriptionText => Describe(Name, Modifier * 100 - 100);
}

/// <summary>0.8 says 20 % less.</summary>
public abstract class LessSkill(string args) : Skill(args)
{
    public override string DescriptionText => Describe(Name, 100 - Modifier * 100);
}

/// <summary>0.2 says 20 %.</summary>
public abstract class ShareSkill(string args) : Skill(args)
{
    public override string DescriptionText => Describe(Name, Modifier * 100);
}
