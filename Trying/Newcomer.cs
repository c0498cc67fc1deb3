namespace CopperKettle.Trying;

using Hollix;
using NSCopperKettle;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft;
using NSCraft.Save;
using NSCraft.View;
using NSInventory;
using NSMapCharacter.View;
using NSTutorial;
using Quillet;
using Quillet.View;

/// <summary>
/// Somebody who plays for the first time: reads what is said, follows the hand, closes what asks to be closed, and otherwise does what
/// the task bar says. Nothing is pressed that isn't shown and lit.
/// </summary>
public sealed class Newcomer(HeadlessGame game)
{
    const double WordsPerSecond = 250 / 60.0, Reaction = 0.8, NextLine = 0.4;

    static TutorialController Tutorial => TutorialController.Instance;

    /// <summary>The steps the player is at; the first one is on the main way.</summary>
    public static string At => string.Join(", ", Tutorial.TutorialHolder.Tutorials);

    /// <summary>One look at the screen and what follows from it; says what that was.</summary>
    public string Play()
    {
        if ((Read() ?? FollowHand() ?? AnswerPopup() ?? KeepShop()) is { } did) return did;
        var start = FrameTime.UnscaledNow;
        game.Run(1);
        // Nobody talks meanwhile.
        lastAct += FrameTime.UnscaledNow - start;
        return "waits";
    }

    /// <summary>A story is on the screen, or will be in a moment.</summary>
    public bool IsTold => game.IsShown("StoryScreen") || game.IsShown("StoryDownloadWindow/loading/loadingContent");

    string lastLine = "";

    /// <summary>As it is written; nobody waits for the last letter who has read the line.</summary>
    void ReadThrough(string label)
    {
        var start = FrameTime.UnscaledNow;
        string text;
        do
        {
            text = game.IsShown(label) ? game.Text(label) : "";
            game.Run(0.1);
        }
        while (text != (game.IsShown(label) ? game.Text(label) : ""));
        if (text == lastLine) return;
        lastLine = text;
        var needed = NextLine + text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length / WordsPerSecond;
        game.Run(Math.Max(0, needed - (FrameTime.UnscaledNow - start)));
    }

    string? Read()
    {
        if (game.IsShown("TutorialDialoguePanel/content"))
        {
            ReadThrough("TutorialDialoguePanel/bodyText");
            game.Tap("TutorialDialoguePanel/content");
            LongestTalk = Math.Max(LongestTalk, FrameTime.UnscaledNow - lastAct);
            return "listens";
        }
        if (!game.IsShown("StoryScreen")) return null;
        if (game.IsShown("StoryScreen/log"))
        {
            game.Press(Key.Escape);
            return "closes what was said";
        }
        ReadThrough("StoryScreen/textBox");
        if (!game.IsShown("StoryScreen")) return "has read a story";
        if (Story.Current is { Screen.Choices.IsOpen: true })
        {
            Acted();
            Touch(Scenes.All<ChoiceButton>().First(choice => choice.Object.Active).Object);
            return "answers";
        }
        Touch(game.Object("StoryScreen"));
        LongestTalk = Math.Max(LongestTalk, FrameTime.UnscaledNow - lastAct);
        return "reads a story";
    }

    // ---- how long others talk before something can be done

    double lastAct = FrameTime.UnscaledNow;
    public double LongestTalk { get; private set; }

    void Acted() => lastAct = FrameTime.UnscaledNow;

    /// <summary>What a window proposes; if nothing, it is closed.</summary>
    string? Answer(SceneObject window)
    {
        // An account can wait.
        var buttons = window.All<Button>(includeInactive: false).Where(button => button.CanUse && button.Object.Name is not ("linkAccountButton" or "logoutButton")).ToArray();
        return (buttons.FirstOrDefault(button => button.Look?.IsMain == true) ?? buttons.FirstOrDefault()) is { } answer
            ? Press(answer.Object, $"presses {answer.Object.Name} in {window.Name}") : null;
    }

    string? FollowHand()
    {
        foreach (var hand in (string[])["TutorialPanel/tutorialButton", "TutorialMapButton/tutorialButton"])
            if (game.IsShown(hand))
            {
                game.Run(Reaction);
                if (game.IsShown(hand)) game.Tap(hand);
                Acted();
                return "follows the hand";
            }
        return null;
    }

    string? AnswerPopup()
    {
        // Whatever she pressed: it won't cost money.
        if (game.IsShown("VantoraDialog/cancelButton")) return Press("VantoraDialog/cancelButton", "declines");
        // She meant what she pressed; with "No" she would stand before the same window again.
        if (game.IsShown("YesNoWindow/yes")) return Press("YesNoWindow/yes", "means it");
        if (PopupController.Instance.Shown is not Component popup) return null;
        game.Run(Reaction);
        return Answer(popup.Object);
    }

    // ---- simple habits: sell, take what is finished, begin something new

    static bool CanPress => Tutorial.IsInputEnabled || Tutorial.IsInMenu;
    static Craft Bench => CraftController.Instance.Craft;

    string? KeepShop()
    {
        if (!CanPress) return null;
        if (game.IsShown("CustomerPanel/content")) return Press(game.IsShown("CustomerPanel/sell") ? "CustomerPanel/sell" : "CustomerPanel/refuse", "sells");
        if (game.IsShown("CraftPanel/content")) return Craft();
        if (Keys.TopWindow is KeyWindow window) return Close(window) ?? Answer(window.Object);
        if (!game.IsShown("BottomMenu"))
        {
            game.Press(Key.Escape);
            return "goes back to the shop";
        }
        if (Scenes.All<CraftedItemView>().FirstOrDefault(card => card.Object.Active && card.IsCompleted) is { } finished && HasRoom) return Press(finished.Object, "takes a piece");
        if (Scenes.All<MapCharacterBubble>().FirstOrDefault(bubble => !seen.Contains(bubble) && IsWithinReach(bubble.GetBuyButton())) is { } bubble)
        {
            served = bubble;
            return Press(bubble.GetBuyButton().Object, "serves somebody");
        }
        if (Bench.FreeSlotCount > 0 && Bench.Blueprints.Exists(CanMake)) return Press(Scenes.All<CraftButton>().First().Object, "goes to the workbench");
        return null;
    }

    /// <summary>Who invites to a fair and stays; once is enough.</summary>
    readonly HashSet<MapCharacterBubble> seen = [];
    MapCharacterBubble? served;

    /// <summary>While she is learning, windows open because there is something to do.</summary>
    string? Close(KeyWindow window)
    {
        if (!Tutorial.TutorialHolder.IsFinished && !Tutorial.IsInMenu) return null;
        if (served != null) seen.Add(served);
        game.Press(Key.Escape);
        game.Run(0.5);
        return Keys.TopWindow != window ? "closes a window" : null;
    }

    /// <summary>Of two who stand close together, the one in front; nobody while the shop isn't pictured.</summary>
    static bool IsWithinReach(Button button) =>
        Camera.Main != null && button.Object.Active && Pointer.At(HeadlessGame.PlaceOf(button.Object))?.InParents<Button>() == button;

    static bool HasRoom => InventoryController.Instance.CanPutCraftedItemAmount(1);
    static bool CanMake(BlueprintHolder holder) => holder.HasRequiredWorkersLevel() && holder.GetResourcesCost().TrueForAll(part => part.CanTake());

    /// <summary>The lowest is made next. What was made least is the most interesting.</summary>
    public Func<BlueprintHolder, double> Taste { get; init; } = holder => holder.CraftCount;

    string Craft()
    {
        if (Bench.Blueprints.Where(CanMake).MinBy(Taste) is not { } next || Bench.FreeSlotCount <= 0)
        {
            game.Press(Key.Escape);
            return "leaves the workbench";
        }
        var card = Scenes.All<ItemViewCraft>().FirstOrDefault(card => card.Object.Active && card.Blueprint == next.Blueprint);
        if (card != null) return Press(card.Object.Find("craft")!, $"makes {next.GetID()}");
        // Whatever was looked for last, the hand's choice included, is all that the tab shows.
        if (Scenes.All<CraftFilter>().FirstOrDefault(filter => filter.Object.Active && filter.ListId == next.Blueprint.Type) is { } filter)
            return Press(filter.Object, $"looks for {next.Blueprint.Type}");
        var category = BlueprintCategoryRepository.Instance.GetFirst(row => row.List.Contains(next.Blueprint.Type))!;
        var tab = Scenes.All<OnOffButton>().First(tab => tab.Object.Active && tab.Object.Find("caption")?.Get<Label>()?.Text == LocalizationRepository.GetText(category.GetID()));
        return Press(tab.Object, $"looks at {category.GetID()}");
    }

    string Press(string path, string what) => Press(game.Object(path), what);

    string Press(SceneObject target, string what)
    {
        var before = Keys.TopWindow;
        game.Run(Reaction);
        if (!CanPress || IsTold || Keys.TopWindow != before) return "looks";
        // Nobody in the shop stands still: whoever walks in between is pressed instead.
        if (target.InParents<MapCharacterBubble>() != null) game.TapAt(HeadlessGame.PlaceOf(target));
        else if (target.Active) Touch(target);
        Acted();
        game.Run(0.3);
        return what;
    }

    /// <summary>Whatever came between is closed first.</summary>
    void Touch(SceneObject target)
    {
        if (game.CoverOf(target) != null) game.Press(Key.Escape);
        else game.TapAt(HeadlessGame.PlaceOf(target));
    }
}
