namespace NSQuest.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A skill that a heroine can learn.</summary>
[ShownById(HasPicture = false)]
public sealed class SkillModel : Model
{
    [TextKey] public string id = "";
    [KindOf<Skill>] public KeyStringPair? skill;
    readonly Lazy<Skill?> built;

    public SkillModel() => built = new(() => Property.CreateKnown<Skill>(skill, id));

    public override string GetID() => id;
    /// <summary>None when this game knows no such kind: it counts for nothing and can't be shown.</summary>
    public Skill? Skill => built.Value;
}
