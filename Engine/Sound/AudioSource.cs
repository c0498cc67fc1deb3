namespace Hollix;

/// <summary>
/// Plays one clip at a time. How long it plays is counted on the game's clock, so it is the same with and without a device.
/// </summary>
public sealed class AudioSource : Component
{
    [Authored] AudioClip? clip;
    [Authored] float volume = 1;
    [Authored] bool loop;
    /// <summary>Its loudness follows the mixer's music level.</summary>
    public bool Music;
    /// <summary>Plays whenever its object appears.</summary>
    public bool PlayOnStart;

    enum State { Stopped, Playing, Paused }

    Voice? voice;
    State state;
    /// <summary>Seconds heard before the last pause, and when it went on after it.</summary>
    double played, since;

    /// <summary>Another clip ends the one that plays.</summary>
    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            Stop();
            clip = value;
        }
    }

    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            if (voice != null) voice.Volume = volume;
        }
    }

    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            if (voice != null) voice.Loop = value;
        }
    }

    /// <summary>False while paused and after the end.</summary>
    public bool IsPlaying => state == State.Playing && (loop || played + FrameTime.UnscaledNow - since < clip!.Length);

    /// <summary>From the beginning, also when it plays already.</summary>
    /// <param name="isPaused">Nothing is heard until it goes on.</param>
    public void Play(bool isPaused = false)
    {
        Stop();
        if (clip == null || !Object.Active || !Enabled) return;
        (state, since) = (isPaused ? State.Paused : State.Playing, FrameTime.UnscaledNow);
        BeHeard();
    }

    void BeHeard()
    {
        if (Mixer.Device == null) return;
        voice = new Voice(clip!, Music) { Volume = volume, Loop = loop, IsPaused = state == State.Paused };
        Mixer.Add(voice);
    }

    /// <summary>Music that began without a device is heard on the one that came; other sounds are soon over.</summary>
    internal void DeviceCame()
    {
        if (loop && state != State.Stopped) BeHeard();
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        played += FrameTime.UnscaledNow - since;
        state = State.Paused;
        if (voice != null) voice.IsPaused = true;
    }

    /// <summary>Goes on where it was paused.</summary>
    public void Resume()
    {
        if (state != State.Paused) return;
        (state, since) = (State.Playing, FrameTime.UnscaledNow);
        if (voice != null) voice.IsPaused = false;
    }

    public void Stop()
    {
        (state, played) = (State.Stopped, 0);
        voice?.Stop();
        voice = null;
    }

    protected override void WhenEnabled()
    {
        if (PlayOnStart) Play();
    }

    protected override void WhenDisabled() => Stop();
}
