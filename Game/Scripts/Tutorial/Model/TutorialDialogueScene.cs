/*
 * Data for the spoken parts of the tutorial: a scene, found by its id, holds the lines in the
 * order of its array.
 */
namespace NSTutorial.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>What is said at a step of the tutorial.</summary>
public sealed class TutorialDialogueScene : Model
{
    public string id = "";
    public TutorialDialogueLine[] lines = [];

    public override string GetID() => id;
    /// <summary>
    /// A new list each time: adding to it leaves the scene unchanged.
    /// </summary>
    public List<TutorialDialogueLine> Lines => [.. lines];
}

public sealed class TutorialDialogueLine
{
    public string speaker = "", expression = "";
    [TextKey] public string textKey = "";
    public float portraitX, portraitY, portraitScale;

    /// <summary>
    /// Zero stands for "not set", so 0 can't be given as an override.
    /// </summary>
    public bool HasPortraitXOverride => portraitX != 0;
    public bool HasPortraitYOverride => portraitY != 0;
    public bool HasPortraitScaleOverride => portraitScale != 0;
}
