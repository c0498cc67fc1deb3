namespace NSTutorial;

using System.Numerics;
using NSCamera;
using NSCopperKettle;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSQuillet;

/// <summary>
/// Leads the player's finger along the way that was begun last. Meanwhile nothing else can be pressed, unless a popup asks for the
/// player's attention. Nobody is held for long before a place that doesn't come.
/// </summary>
sealed class Guidance(TutorialController tutorial)
{
    const float Interval = 0.1f, BeforeFirst = 0.35f, AfterTap = 0.5f, Patience = 10, LongPatience = 40, CoveredFor = 0.6f;

    readonly List<(object Owner, Way Way)> ways = [];
    Button? target;
    /// <summary>What the task bar speaks of: a place, or what is missing.</summary>
    object? said;
    float untilLook, waited, covered;
    bool isLost;
    /// <summary>What the player has pressed for this way; this itself, when she was sent home.</summary>
    readonly HashSet<object> visited = [];
    /// <summary>She was led to the same place again. Escape frees her then until she is back in the shop.</summary>
    bool isCircle, isFree;

    public void Follow(object owner, Way way)
    {
        ways.RemoveAll(w => w.Owner == owner);
        ways.Add((owner, way));
        Begin();
        // Until the hand is there nobody wanders off.
        if (tutorial.IsInputEnabled) tutorial.DisableInput();
    }

    public void Leave(object owner)
    {
        if (ways.RemoveAll(w => w.Owner == owner) == 0) return;
        Release();
        Begin();
    }

    void Begin()
    {
        (untilLook, waited, covered, isLost, said) = (BeforeFirst, 0, 0, false, null);
        isCircle = isFree = false;
        visited.Clear();
    }

    /// <summary>Something was pressed: it takes a moment to answer.</summary>
    public void Pressed(Button button)
    {
        visited.Add(button);
        (target, untilLook, waited) = (null, AfterTap, 0);
    }

    /// <summary>Closes the window whose X the hand points at; else frees her who is led in a circle. False when there is neither.</summary>
    public bool Escape()
    {
        if (IsTold || tutorial.IsInputEnabled) return false;
        if (target is { } close && close == (Keys.TopWindow as KeyWindow)?.CloseButton)
        {
            tutorial.HideTutorialButton();
            ((IFocusable)close).Confirm();
            tutorial.TutorialButtonClicked(close);
            return true;
        }
        if (!isCircle) return false;
        Release();
        return isFree = true;
    }

    public void BackInShop() => isFree = false;

    /// <summary>It is pointed at again afterwards.</summary>
    public void Pause()
    {
        if (target != null) tutorial.HideTutorialButton();
        target = null;
    }

    static bool IsTold => DialogueController.Instance.IsPlaying || QuilletController.Instance.IsPlaying;

    public void Step(float seconds)
    {
        untilLook -= seconds;
        if (ways.Count == 0 || isFree || tutorial.IsInMenu || untilLook > 0 || IsTold) return;
        untilLook = Interval;
        var way = ways[^1].Way;
        if (way.Missing() is { } missing)
        {
            Release();
            Say(missing, () => LocalizationRepository.GetText(missing), TutorialController.TaskIcon);
            return;
        }
        var popup = (PopupController.Instance.Shown as Component)?.Object;
        if (popup == null && way.Waits())
        {
            Hold(null);
            Wait(way, LongPatience);
            return;
        }
        var found = way.Places.Select(place => (Place: place, Button: place.Find())).Where(f => f.Button != null).ToArray();
        foreach (var (place, button) in found)
        {
            if (popup != null && !button!.Object.IsPartOf(popup) || !CanBePressed(button!)) continue;
            (waited, covered, isLost) = (0, 0, false);
            if (Hold(button) && way.IsPlacing()) tutorial.EnableMapInput();
            if (place.Task != null) Say(place, place.Task, place.Icon);
            return;
        }
        if (popup != null) Release();
        else if (found.Length > 0 && (covered += Interval) > CoveredFor && (Keys.TopWindow as KeyWindow)?.CloseButton is { CanUse: true } close) Hold(close);
        // What doesn't fit can be moved, turned or given up.
        else if (way.IsPlacing()) Release();
        else
        {
            Hold(null);
            Wait(way, Patience);
        }
    }

    void Say(object about, Func<string> text, string icon)
    {
        if (about.Equals(said)) return;
        said = about;
        tutorial.ShowTutorialTask(text, icon);
    }

    void Wait(Way way, float patience)
    {
        waited += Interval;
        if (isLost) Release();
        if (isLost || waited < patience) return;
        Log.Warning($"[Tutorial] There is nothing to point at: {string.Join(", ", way.Places.Select(place => place.Name))}. The player goes on alone.");
        isLost = true;
        isCircle |= !visited.Add(this);
        UIController.Instance.ShowMainScreen();
    }

    /// <summary>Only this can be pressed; none: nothing. True when it is another one than before.</summary>
    bool Hold(Button? button)
    {
        if (isLost && button == null) return false;
        if (tutorial.IsInputEnabled) tutorial.DisableInput();
        if (button == target) return false;
        target = button;
        isCircle |= button != null && visited.Contains(button);
        if (button == null) tutorial.HideTutorialButton();
        else if (button.Transform.Canvas == null) tutorial.ShowTutorialMapButton(button);
        else tutorial.PointHandAt(button);
        return true;
    }

    void Release()
    {
        Pause();
        if (!tutorial.IsInputEnabled) tutorial.EnableInput();
    }

    // ---- what can be pressed

    /// <summary>What lies further down in a list or outside the view is brought there first.</summary>
    static bool CanBePressed(Button button)
    {
        for (var above = button.Object.Parent; above != null; above = above.Parent)
            if (above.Get<ScrollView>() is { Enabled: true } list) list.Show(button.Rect);
        var pixel = button.Rect.Middle();
        if (pixel == Vector2.Clamp(pixel, Vector2.Zero, Screen.Size) && Pointer.Beneath(pixel)?.IsPartOf(button.Object) == true) return true;
        // A bubble may lie beyond the edge or below the counters though its tip is seen.
        if (button.Transform.Canvas == null && pixel != Vector2.Clamp(pixel, Bars.Lower, Screen.Size - Bars.Upper))
            CameraController.Instance.FocusToScreen(button.Transform.ToWorld(new Vector3((button.Rect.Min + button.Rect.Max) / 2, 0)));
        return false;
    }
}
