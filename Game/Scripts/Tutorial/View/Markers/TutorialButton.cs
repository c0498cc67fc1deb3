namespace NSTutorial.View;

using NSCopperKettle.Base;

/// <summary>Marks a button that the tutorial points at, whatever its screen is called.</summary>
public abstract class TutorialButton : UIView
{
    public Button Button => Object.Require<Button>();
}

public sealed class TutorialAddMapObjectInShopConfirmButton : TutorialButton;
public sealed class TutorialBinsButton : TutorialButton;
public sealed class TutorialBuyCraftingSlotCrystalButton : TutorialButton;
public sealed class TutorialCloseButton : TutorialButton;
public sealed class TutorialCollectItem : TutorialButton;
public sealed class TutorialFurnitureButton : TutorialButton;
public sealed class TutorialGachaConfirmButton : TutorialButton;
public sealed class TutorialQuestOakOfAges : TutorialButton;
public sealed class TutorialQuestRushConfirmButton : TutorialButton;
public sealed class TutorialResearchConfirmButton : TutorialButton;
public sealed class TutorialSellButton : TutorialButton;
public sealed class TutorialShopButton : TutorialButton;
public sealed class TutorialStartQuest : TutorialButton;
public sealed class TutorialUpgradeItem : TutorialButton;
