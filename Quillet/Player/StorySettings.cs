namespace Quillet;

/// <summary>How fast stories are told.</summary>
public sealed class StorySettings
{
    public float lettersPerSecond = 48;
    /// <summary>Seconds after a sentence and after a comma: a joke needs them.</summary>
    public float breath = 0.32f, shortBreath = 0.12f;
    /// <summary>How long a line is seen while the reader skips.</summary>
    public float skippedSeconds = 0.09f;
    public float musicFadeSeconds = 1.2f;
}
