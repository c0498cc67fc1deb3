namespace Hollix;

using System.Reflection;

/// <summary>
/// Plays clips: the first one when its object appears, others when a trigger or a changed parameter asks for them. What a clip
/// changed is put back when the next one begins. Switched off it freezes; with its object it starts anew.
/// </summary>
public class Animator : Component
{
    /// <summary>More clips than that in one moment follow each other in a circle.</summary>
    const int MostSteps = 20;

    [Authored] AnimationSet? clips;
    /// <summary>Seconds between two pictures of an animation that needn't be smooth. All of these change in the same frame, so fewer frames are drawn.</summary>
    public float Beat;
    /// <summary>Goes on in real time while the game's time stands.</summary>
    public bool RealTime;

    static float starts;

    readonly Dictionary<string, float> values = [];
    readonly List<AnimatedPart> parts = [];
    AnimationClip? clip;
    float time, waited;
    long lastBeat;
    int nextEvent;
    bool isFresh = true;

    public AnimationSet? Clips
    {
        get => clips;
        set
        {
            clips = value;
            Rebind();
        }
    }

    /// <summary>The clip that plays, or stands at its end.</summary>
    public string CurrentClip => clip?.Name ?? "";
    /// <summary>Called with a clip's name each time it begins.</summary>
    public event Action<string>? Entered;

    // ---- parameters

    public IReadOnlyList<AnimatorParameter> Parameters => clips?.Parameters ?? [];

    /// <summary>A trigger that no clip has does nothing; one whose clip can't follow yet waits for its turn.</summary>
    public virtual void SetTrigger(string name)
    {
        if (IsAwakeNow && Array.Find(clips?.Clips ?? [], c => c.Trigger == name && Fits(c)) is { } next) Enter(next);
        else if (clips?.Clips.Any(c => c.Trigger == name) == true) values[name] = 1;
    }

    public void ResetTrigger(string name) => values.Remove(name);

    public void SetInt(string name, int value) => SetFloat(name, value);
    public float GetFloat(string name) => values.GetValueOrDefault(name);

    public virtual void SetFloat(string name, float value)
    {
        if (values.TryGetValue(name, out var old) && old == value) return;
        values[name] = value;
        if (IsAwakeNow && clips != null && Array.Find(clips.Clips, c => c is { Trigger: "", When.Length: > 0, After: [] } && c != clip && Fits(c)) is { } next) Enter(next);
    }

    bool IsAwakeNow => Enabled && Object.Active && !isFresh;

    bool Fits(AnimationClip other) =>
        (other.After.Length == 0 || (clip != null && other.After.Contains(clip.Name))) && other.When.All(c => c.Holds(GetFloat(c.Parameter)));

    // ---- playing

    /// <summary>Starts the current clip again at a part of its length.</summary>
    public void Replay(float from = 0)
    {
        if (clip != null) Enter(clip, from);
    }

    /// <summary>Everything is as without the animation; then the first clip plays, if the animator is on.</summary>
    public void Rebind()
    {
        Restore();
        (clip, isFresh) = (null, true);
        if (Enabled && Object is { Active: true }) Begin();
    }

    protected override void WhenEnabled()
    {
        if (isFresh) Begin();
        else TakeTriggers();
    }

    protected override void WhenDisabled()
    {
        // Only switched off: it stays as it is and goes on later.
        if (Object.Active) return;
        Restore();
        (clip, isFresh) = (null, true);
    }

    void Begin()
    {
        if (clips == null) return;
        isFresh = false;
        Enter(clips.Clips[0], Beat > 0 ? NextStart() : 0);
    }

    /// <summary>Animations with a beat begin at different places of their first clip, or six windows would move in step.</summary>
    static float NextStart() => starts = (starts + 0.618f) % 1;

    /// <summary>Those that were set while it was hidden or switched off, or while another clip had to come first.</summary>
    void TakeTriggers()
    {
        foreach (var next in clips?.Clips ?? [])
            if (next.Trigger.Length > 0 && values.Remove(next.Trigger)) SetTrigger(next.Trigger);
    }

    void Restore()
    {
        for (var i = parts.Count - 1; i >= 0; i--) parts[i].Restore();
        parts.Clear();
    }

    void Enter(AnimationClip next, float from = 0)
    {
        Restore();
        (clip, time, nextEvent) = (next, from * next.Length, 0);
        while (nextEvent < next.Events.Length && next.Events[nextEvent].Time < time) nextEvent++;
        foreach (var track in next.Tracks)
            if ((track.Target.Length == 0 ? Object : Object.Find(track.Target)) is { } target) parts.Add(new AnimatedPart(target, track));
            else Log.Warning($"[Animator] {clips}: there is no '{track.Target}' below {Object.Path}.");
        Show();
        foreach (var behaviour in next.Behaviours) behaviour.WhenEntered(this);
        Entered?.Invoke(next.Name);
        TakeTriggers();
    }

    void Show()
    {
        foreach (var part in parts) part.Show(time);
    }

    protected override void EachFrame()
    {
        if (clip == null) return;
        waited += RealTime ? FrameTime.UnscaledDelta : FrameTime.Delta;
        if (Beat > 0 && lastBeat == (lastBeat = (long)(FrameTime.UnscaledNow / Beat))) return;
        var passed = waited;
        waited = 0;
        var isOver = !clip.Loop && time >= clip.Length;
        if (!isOver || nextEvent < clip.Events.Length)
        {
            time += passed;
            CallEvents();
        }
        for (var steps = 0; steps < MostSteps && clip is { Loop: false } ended && time >= ended.Length; steps++)
        {
            if (Array.Find(clips!.Clips, c => c.After.Length > 0 && c.Trigger.Length == 0 && Fits(c)) is not { } next) break;
            var rest = time - ended.Length;
            Enter(next);
            time = rest;
        }
        if (clip is { Loop: true, Length: > 0 } && time >= clip.Length)
        {
            time %= clip.Length;
            nextEvent = 0;
            CallEvents();
        }
        if (!isOver) Show();
    }

    void CallEvents()
    {
        var playing = clip!;
        while (clip == playing && nextEvent < playing.Events.Length && playing.Events[nextEvent].Time <= time)
        {
            var call = playing.Events[nextEvent++];
            Guard.Run(this, $"event '{call.Operation}'", () => Call(call));
        }
    }

    /// <summary>The first component on this object or above that has the operation.</summary>
    void Call(AnimationEvent call)
    {
        for (SceneObject? at = Object; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (Operations.Of(component.GetType(), call.Operation, 0, typeof(string)) is { } operation)
                {
                    operation.Invoke(component, BindingFlags.DoNotWrapExceptions, null, operation.GetParameters().Length == 0 ? [] : [call.Argument], null);
                    return;
                }
        Log.Warning($"[Animator] {clips}: nobody above {Object.Path} has an operation '{call.Operation}'.");
    }
}
