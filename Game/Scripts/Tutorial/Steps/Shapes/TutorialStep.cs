namespace NSTutorial.Model;

using System.Text.RegularExpressions;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCustomer.View;

/// <summary>
/// A stretch of the tutorial. The constructor begins it, also after a restart: only its name is saved, so each step finds its place
/// again in what the player has.
/// </summary>
public abstract partial class TutorialStep : IObserver
{
    readonly List<Action> endings = [];

    protected static TutorialController Tutorial => TutorialController.Instance;
    protected bool IsOver { get; private set; }

    public static Type? Find(string name) =>
        typeof(TutorialStep).Assembly.GetType($"{typeof(TutorialStep).Namespace}.{name}") is { IsAbstract: false } type
        && type.IsSubclassOf(typeof(TutorialStep)) ? type : null;

    /// <summary>The others are guides beside the way.</summary>
    public static bool IsMain(string name) => MainStep().IsMatch(name);

    [GeneratedRegex(@"^(StartTutorial|(Crafting|Trade|Furniture|AdvanceCrafting|Quests|Gacha)_\d+_)")]
    private static partial Regex MainStep();

    // ---- waiting

    /// <summary>Until the step is over.</summary>
    protected void Hear<T>(MonoController<T> controller) where T : MonoController<T>, new()
    {
        controller.Attach(this);
        endings.Add(() => controller.Detach(this));
    }

    protected void When(Func<bool> condition, Action next)
    {
        if (condition()) next();
        else
        {
            var task = TaskController.Instance.WaitUntil(_ => IsOver || condition()).Then(() =>
            {
                if (!IsOver) next();
            });
            endings.Add(task.Stop);
        }
    }

    /// <summary>The player watches for a moment.</summary>
    protected void After(float seconds, Action next)
    {
        Tutorial.DisableInput();
        TaskController.Instance.WaitFor(seconds).Then(() =>
        {
            if (!IsOver) next();
        });
    }

    /// <summary>No popup asks for the player's attention, nobody is being served, and no panel covers the shop.</summary>
    protected void OnceInShop(Action next) => When(() => Tutorial.IsQuiet && Tutorial.FindObject<CustomerPanel>() is not { IsServing: true }, () =>
    {
        if (Keys.TopWindow != null || !BottomMenu.Instance.Object.Active) UIController.Instance.ShowMainScreen();
        next();
    });

    // ---- leading

    protected void Lead(params Place[] places) => Lead(new Way(places));
    protected void Lead(Way way) => Tutorial.Lead(this, way);
    protected void StopLeading() => Tutorial.StopLeading(this);

    protected static void Say([TextKey] string key, params string[] values) =>
        Tutorial.ShowTutorialTask(() => LocalizationRepository.GetText(key, values), TutorialController.TaskIcon);

    // ---- the end

    protected void Complete()
    {
        IsOver = true;
        foreach (var ending in endings) ending();
        Tutorial.StopLeading(this);
        Tutorial.TutorialCompleted(GetType().Name);
    }

    /// <summary>Over, and on with the next one.</summary>
    protected void GoOn<T>() where T : TutorialStep
    {
        Complete();
        Tutorial.HideTutorialTask();
        Tutorial.EnableInput();
        Tutorial.StartTutorial(typeof(T).Name);
    }
}
