namespace NSQuest.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A part of the board, with a place for each of its quests.</summary>
[ShownById(HasPicture = false)]
public sealed class Island : Model
{
    [TextKey] public string id = "";
    [Refers<Quest>] public string[] quests = [];

    public override string GetID() => id;
    public List<string> Quests => [.. quests];
}
