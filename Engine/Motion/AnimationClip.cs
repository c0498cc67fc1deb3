namespace Hollix;

using System.Numerics;

/// <summary>What a clip can change. The first three count from where the object is without the animation.</summary>
enum Channel { Move, Scale, Angle, Alpha, Color, Fill, Active, Sprite }

/// <param name="Ease">How it is reached from the key before.</param>
readonly record struct AnimationKey(float Time, Vector4 Value, Sprite? Sprite, Ease Ease);

/// <summary>One property of one object over time.</summary>
sealed record AnimationTrack(string Target, Channel Channel, AnimationKey[] Keys)
{
    public AnimationKey At(float time)
    {
        var i = Keys.Length - 1;
        while (i > 0 && Keys[i].Time > time) i--;
        if (i == Keys.Length - 1 || time <= Keys[i].Time || Channel is Channel.Active or Channel.Sprite) return Keys[i];
        var (last, next) = (Keys[i], Keys[i + 1]);
        return last with { Value = Vector4.Lerp(last.Value, next.Value, next.Ease.At((time - last.Time) / (next.Time - last.Time))) };
    }
}

/// <summary>An operation of a component on the animator's object or above it, called at a moment of the clip.</summary>
sealed record AnimationEvent(float Time, string Operation, string Argument);

/// <summary>A parameter compared with a number; "true" is 1.</summary>
sealed record AnimationCondition(string Parameter, char Comparison, float Value)
{
    public bool Holds(float value) => Comparison switch
    {
        '<' => value < Value,
        '>' => value > Value,
        '!' => value != Value,
        _ => value == Value,
    };
}

/// <summary>Something that happens each time a clip begins; its fields are written in the clip's file.</summary>
public abstract class StateBehaviour
{
    protected internal abstract void WhenEntered(Animator animator);
}

sealed record AnimationClip(string Name, float Length, bool Loop)
{
    /// <summary>Starts it, whatever plays.</summary>
    public string Trigger { get; init; } = "";
    /// <summary>It follows only on these, when they end; empty: on any, at once.</summary>
    public string[] After { get; init; } = [];
    public AnimationCondition[] When { get; init; } = [];
    public AnimationTrack[] Tracks { get; init; } = [];
    public AnimationEvent[] Events { get; init; } = [];
    public StateBehaviour[] Behaviours { get; init; } = [];
}

public enum AnimatorParameterKind { Trigger, Bool, Int, Float }

public sealed record AnimatorParameter(string Name, AnimatorParameterKind Kind);

/// <summary>All clips of one animator, from one file. The first one is played when its object appears.</summary>
public sealed class AnimationSet
{
    internal AnimationSet(string name, AnimationClip[] clips)
    {
        (Name, Clips) = (name, clips);
        var triggers = clips.Where(c => c.Trigger.Length > 0).Select(c => new AnimatorParameter(c.Trigger, AnimatorParameterKind.Trigger));
        var values = clips.SelectMany(c => c.When).Select(c => new AnimatorParameter(c.Parameter, AnimatorParameterKind.Float));
        Parameters = [.. triggers.Concat(values).DistinctBy(p => p.Name)];
    }

    public string Name { get; }
    internal AnimationClip[] Clips { get; }
    public IReadOnlyList<AnimatorParameter> Parameters { get; }
    public override string ToString() => Name;
}
