/*
 * Data of one library entry: its pages, and rewards kept as key and string pairs until they are
 * asked for.
 */
namespace NSTutorial.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>An explanation to read again; the first reading is rewarded.</summary>
public sealed class TutorialLibraryEntry : Model
{
    public string id = "";
    public List<TutorialLibraryPage> pages = [];
    [KindOf<Reward>] public List<KeyStringPair> rewards = [];

    public override string GetID() => id;
    /// <summary>
    /// The id "Bins" would give "TutorialLibrary_Bins".
    /// </summary>
    public string TitleKey => $"TutorialLibrary_{id}";
    /// <summary>
    /// Each access builds new reward objects from the pairs.
    /// </summary>
    public List<Reward> Rewards => [.. rewards.Select(pair => Property.CreateInstance<Reward>(pair)!)];
}

public sealed class TutorialLibraryPage
{
    [SpriteId] public string iconId = "";
    [TextKey] public string textId = "";
}
