namespace NSTutorial.Model;

using NSCopperKettle.Base;
using NSQuillet;

// The first morning: a story, a sword, and where it goes.

public sealed class Crafting_01_Story_tut_01 : TutorialStep
{
    public const string IntroStoryName = "00_tut", IntroDialogueSceneId = "tut_01_shop";

    public Crafting_01_Story_tut_01()
    {
        Tutorial.DisableInput();
        Hear(QuilletController.Instance);
        QuilletController.Instance.StartStory(IntroStoryName, isCancelable: false);
    }

    [ObserverMethod] void OnStoryCompleted(string storyName) => GoOn<Crafting_01_Talk_tut_01>();
    /// <summary>It couldn't be loaded. The shop opens all the same.</summary>
    [ObserverMethod] void OnStoryCanceled(string storyName) => GoOn<Crafting_01_Talk_tut_01>();
}

/// <summary>A step of its own: whoever closes the game now has heard the story.</summary>
public sealed class Crafting_01_Talk_tut_01() : DialogueStep<Crafting_02_UnlockSword_1_1>(Crafting_01_Story_tut_01.IntroDialogueSceneId);

public sealed class Crafting_02_UnlockSword_1_1() : UnlockStep<Crafting_03_CraftSword_1_1>(BlueprintId)
{
    public const string BlueprintId = "Sword_1_1";
}

public sealed class Crafting_03_CraftSword_1_1()
    : CraftStep<Crafting_04_PickUpSword_1_1>(Crafting_02_UnlockSword_1_1.BlueprintId, "TutorialClickCraftButton");

public sealed class Crafting_04_PickUpSword_1_1()
    : PickUpStep<Crafting_05_ShowRackInfo>(Crafting_02_UnlockSword_1_1.BlueprintId, "TutorialClickCraftingCard");

/// <summary>The sword flies to its rack. Somebody has seen it through the window.</summary>
public sealed class Crafting_05_ShowRackInfo() : WatchStep<Trade_02_WaitForColette>(3)
{
    protected override void Afterwards() => Recruits.Bring(Trade_03_SellItem.ColetteId);
}
