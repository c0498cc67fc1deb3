namespace NSQuest.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

[ShownById(HasPicture = false)]
public sealed class Quest : Model
{
    public string id = "";
    public override string GetID() => id;
}

/// <summary>Base of what a heroine can do.</summary>
public abstract class Skill(string args) : Property(args);
