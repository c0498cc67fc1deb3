namespace NSQuest.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A skill that a heroine can learn.</summary>
[ShownById(HasPicture = false)]
public sealed class SkillModel : Model
{
    [TextKey] public string id = "";
    [KindOf<Skill>] public KeyStringPair? skill;
    Skill? built;

    public override string GetID() => id;
    public Skill Skill => built ??= Property.CreateInstance<Skill>(skill) ?? throw new InvalidDataException($"'{id}' is no skill.");
}
