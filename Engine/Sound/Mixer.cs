namespace Hollix;

/// <summary>Brings all that plays into one stream: two channels, <see cref="Rate"/> samples a second.</summary>
public static class Mixer
{
    public const int Rate = 44100;
    /// <summary>The level of everything that is music, in decibels; the shop's theme and stories share it.</summary>
    public const string MasterVolume = "Master Volume";
    const float Silence = -80;

    static readonly Dictionary<string, float> levels = new() { [MasterVolume] = 0 };
    static readonly Lock gate = new();
    static readonly List<Voice> voices = [];
    static volatile float music = 1;
    static volatile bool isPaused;
    static volatile IAudioDevice? device;
    static bool isStarted;

    /// <summary>Set by the host, which also disposes it. None: nothing is heard.</summary>
    public static IAudioDevice? Device
    {
        get => device;
        set
        {
            (device, isStarted) = (value, false);
            lock (gate) voices.Clear();
            if (value == null) return;
            foreach (var source in Scenes.All<AudioSource>()) source.DeviceCame();
        }
    }

    /// <summary>False when there is no such level.</summary>
    public static bool Set(string level, float decibels)
    {
        if (!levels.ContainsKey(level)) return false;
        levels[level] = decibels;
        music = decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);
        return true;
    }

    public static float Get(string level) => levels.GetValueOrDefault(level);

    /// <summary>A minimised game is silent and goes on where it was.</summary>
    internal static void Pause(bool paused) => isPaused = paused;

    internal static void Add(Voice voice)
    {
        if (device == null) return;
        lock (gate) voices.Add(voice);
        if (isStarted) return;
        isStarted = true;
        device.Start();
        if (device != null) Sounds.Prepare();
    }

    /// <summary>The next piece of sound, left and right in turn. The device calls it on a thread of its own.</summary>
    /// <param name="since">When it was called last, on the clock of <see cref="System.Diagnostics.Stopwatch"/>.</param>
    public static void Read(Span<float> sound, long since = 0)
    {
        sound.Clear();
        lock (gate)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
                if (!voices[i].Mix(sound, music, isPaused, since)) voices.RemoveAt(i);
        }
        foreach (ref var sample in sound) sample = Soft(sample);
    }

    /// <summary>Many sounds at once are pressed together instead of cut off.</summary>
    static float Soft(float sample)
    {
        const float knee = 0.8f;
        var size = MathF.Abs(sample);
        return size <= knee ? sample : MathF.CopySign(knee + (1 - knee) * MathF.Tanh((size - knee) / (1 - knee)), sample);
    }

    internal static void Reset()
    {
        Device = null;
        isPaused = false;
        Set(MasterVolume, 0);
    }
}
