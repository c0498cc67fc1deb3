namespace NSTutorial;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCraft;
using NSCraft.Model;
using NSCraft.Save;
using NSReward.Model;
using NSTutorial.Model;
using NSTutorial.Save;

/// <summary>What the tutorial's steps work with: the hand, the task bar, the lock on everything else, and the library.</summary>
public sealed class TutorialController : MonoController<TutorialController>
{
    public const string TaskIcon = "icon_marlo_task";
    /// <summary>What is crafted first is ready before anybody gets bored.</summary>
    static readonly string[] fastBlueprints = ["Sword_1_1", "Armor_1_1", "Robe_1_1"];
    const float FastSeconds = 3, QuietSeconds = 0.4f;

    readonly Guidance guidance;
    float quiet;

    public TutorialController() => guidance = new Guidance(this);

    public TutorialHolder TutorialHolder => Profile.Instance.ProfileData!.TutorialHolder;
    public TutorialLibraryHolder TutorialLibraryHolder => Profile.Instance.ProfileData!.TutorialLibraryHolder;

    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        CraftController.Instance.Attach(this);
        UIController.Instance.Attach(this);
    }

    protected override void WhenEnabled() => Keys.Unused += PressKey;
    protected override void WhenDisabled() => Keys.Unused -= PressKey;

    protected override void EachFrame()
    {
        if (IsInMenu && Keys.TopWindow == null) LeaveMenu();
        quiet = IsAskedFor ? 0 : quiet + FrameTime.Delta;
        guidance.Step(FrameTime.Delta);
    }

    /// <summary>The player isn't in the menu, no popup asks for attention, and none is just about to.</summary>
    public bool IsQuiet => quiet > QuietSeconds && !IsAskedFor;
    bool IsAskedFor => IsInMenu || PopupController.Instance.WindowsCount > 0;

    // ---- steps

    /// <summary>All parts of the game have found their place again, and the player goes on.</summary>
    public bool HasStarted { get; private set; }

    public void StartTutorial(string step)
    {
        TutorialHolder.StartTutorial(step);
        ProfileController.Instance.RequestSave();
    }

    public void TutorialCompleted(string step)
    {
        TutorialHolder.Completed(step);
        ProfileController.Instance.RequestSave();
    }

    public void FinishTutorial()
    {
        TutorialHolder.FinishTutorial();
        NotifyAll("OnFinishTutorial");
        ProfileController.Instance.RequestSave();
    }

    /// <summary>At once, or when the first hour is over: most of the game begins then.</summary>
    public void OnceFinished(Action begin)
    {
        if (TutorialHolder.IsFinished) begin();
        else Attach(new AfterFirstHour(begin));
    }

    [ObserverMethod] void OnNewGameStart() => TutorialHolder.AddTutorial(nameof(Model.StartTutorial));

    [ObserverMethod]
    void OnInitializeTuorial()
    {
        HasStarted = true;
        TutorialHolder.Reinstance();
    }

    [ObserverMethod]
    void OnCraftBlueprint(CraftedBlueprint crafted)
    {
        if (IsFast(crafted.Blueprint)) crafted.ReduceTime(FastSeconds);
    }

    bool IsFast(Blueprint blueprint) => !TutorialHolder.IsFinished && fastBlueprints.Contains(blueprint.GetID());

    /// <summary>How long it will take if it is begun now.</summary>
    public float CraftingTime(Blueprint blueprint, float usual) => IsFast(blueprint) ? FastSeconds : usual;

    // ---- everything but the hand and the dialogue

    /// <summary>The last call holds, though not in the menu.</summary>
    public bool IsInputEnabled { get; set; } = true;

    public void DisableInput()
    {
        IsInputEnabled = false;
        if (!IsInMenu) NotifyAll("OnDisableInput");
    }

    public void EnableInput()
    {
        IsInputEnabled = true;
        NotifyAll("OnEnableInput");
    }

    /// <summary>Furniture can be moved, though nothing else can be pressed.</summary>
    public void EnableMapInput() => NotifyAll("OnEnableMapInput");

    // ---- the menu, which opens at any time. Whatever is under way waits until she has left it and what it led to

    public bool IsInMenu { get; private set; }

    [ObserverMethod]
    void OnOpenMainMenu()
    {
        IsInMenu = true;
        guidance.Pause();
        NotifyAll("OnEnableInput");
    }

    void LeaveMenu()
    {
        IsInMenu = false;
        if (!IsInputEnabled) NotifyAll("OnDisableInput");
    }

    // ---- the hand

    /// <summary>Leads the player along a way until its owner leaves it.</summary>
    public void Lead(object owner, Way way) => guidance.Follow(owner, way);
    public void StopLeading(object owner) => guidance.Leave(owner);

    bool PressKey(Key key) => key == Key.Escape && guidance.Escape();

    [ObserverMethod] void OnShowMainScreen() => guidance.BackInShop();

    /// <summary>Active objects only.</summary>
    public T? FindObject<T>() where T : Component => Scenes.All<T>().FirstOrDefault(c => c.Object.Active);

    public void PointHandAt(Button? button)
    {
        if (button == null) Log.Error("TutorialController: tutorial hand target has no Button component.");
        else NotifyAll("OnShowTutorialButton", button);
    }

    public void ShowTutorialMapButton(Button button) => NotifyAll("OnShowTutorialMapButton", button);
    public void HideTutorialButton() => NotifyAll("OnHideTutorialButton");

    /// <summary>The player followed the hand.</summary>
    public void TutorialButtonClicked(Button button)
    {
        guidance.Pressed(button);
        NotifyAll("OnTutorialButtonClicked", button);
    }

    // ---- the task bar; its text is asked for again after a change of language

    public void ShowTutorialTask(Func<string> textProvider, string iconName) => NotifyAll("OnShowTutorialTask", textProvider, iconName);
    public void HideTutorialTask() => NotifyAll("OnHideTutorialTask");

    public void ShowTutorialTaskProgress(
        Func<string> textProvider, string currencyId, long targetAmount, Action onTargetReached, string iconName, string? goalIconName) =>
        NotifyAll("OnShowTutorialTaskProgress", textProvider, iconName, currencyId, targetAmount, onTargetReached, goalIconName ?? currencyId);

    public void ShowTutorialTaskProgressValue(
        Func<string> textProvider, long currentAmount, long targetAmount, string goalIconName, string iconName) =>
        NotifyAll("OnShowTutorialTaskProgressValue", textProvider, iconName, currentAmount, targetAmount, goalIconName);

    // ---- the library

    public bool HasUnreadLibraryEntries => TutorialLibraryRepository.Instance.GetFirst(entry => !TutorialLibraryHolder.IsRead(entry.id)) != null;

    public void OpenTutorialLibrary() => NotifyAll("OnOpenTutorialLibrary");

    /// <summary>Opened from a feature's own screen. An unread one brings the list along, which isn't seen.</summary>
    public void ShowLibraryEntry(string entryId)
    {
        if (TutorialLibraryRepository.Instance.GetByID(entryId) is not { } entry)
        {
            Log.Warning($"Tutorial library entry '{entryId}' not found.");
            return;
        }
        if (!TutorialLibraryHolder.IsRead(entryId)) OpenTutorialLibrary();
        NotifyAll("OnOpenTutorialLibraryEntry", entry);
    }

    public void ShowLibraryInfoPanel(TutorialLibraryPage page) => NotifyAll("OnShowTutorialInfoPanel", page.iconId, page.textId);
    public void CloseTutorialInforPanel() => NotifyAll("OnCloseTutorialInfoPanel");

    /// <summary>The first reading is rewarded.</summary>
    public void LibraryEntryRead(TutorialLibraryEntry entry)
    {
        if (TutorialLibraryHolder.MarkRead(entry.id))
        {
            var occasion = LocalizationRepository.GetText("ReadReward", LocalizationRepository.GetText(entry.TitleKey));
            UIController.Instance.GiveFor(occasion, () => Reward.ClaimEach(entry.Rewards));
        }
        NotifyAll("OnTutorialLibraryEntryRead", entry);
    }

    // ---- what opens later

    public void LockButton(Type marker) => NotifyAll("OnTutorialLockButton", marker);
    public void UnlockButton(Type marker) => NotifyAll("OnTutorialUnlockButton", marker);
    public void HideGameObject(Type marker) => NotifyAll("OnTutorialHideGameObject", marker);
    public void ShowGameObject(Type marker) => NotifyAll("OnTutorialShowGameObject", marker);
}
