namespace Hollix.Desktop;

using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>The computer's usual sound output. It is opened with the first sound, beside the main thread; without one the game is silent until one comes.</summary>
public sealed unsafe class Speaker : IAudioDevice
{
    /// <summary>Samples asked for at a time. A sound is heard two pieces after its click, here 43 ms. Larger ones crackle less on a busy computer, and come later.</summary>
    const string Samples = "1024";

    /// <summary>Whoever converts to the device's rate looks ahead. Without so many more at the beginning, the first piece ends in a hole.</summary>
    const int Ahead = 64;

    static readonly float[] piece = new float[8192];
    /// <summary>When the last piece was asked for; 0 before the first.</summary>
    static long last;

    Task? opening;
    nint stream;
    /// <summary>What was plugged in when there was nothing to play on.</summary>
    SDL_AudioDeviceID late;

    public void Start()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, Samples);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            GiveUp();
            return;
        }
        opening = Task.Run(Open);
    }

    /// <summary>Headphones, say. A game that had nothing to play on is heard from now on.</summary>
    public void OutputCame(SDL_AudioDeviceID output)
    {
        if (Mixer.Device != null) return;
        // A moment later it is the usual output. Opened as that, it may go and come, or be changed for another.
        Task.Delay(1000).ContinueWith(_ => MainThread.Post(() =>
        {
            if (Mixer.Device != null) return;
            late = output;
            Mixer.Device = this;
        }));
    }

    /// <summary>Opened by its name, it is silent for good when it comes back.</summary>
    public void OutputWent(SDL_AudioDeviceID output)
    {
        if (output != late || Mixer.Device == null) return;
        Mixer.Device = null;
        Dispose();
    }

    static void GiveUp()
    {
        Log.Info($"[Speaker] No sound: {SDL_GetError()}");
        Mixer.Device = null;
    }

    void Open()
    {
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        // The rate of nearly every device. Where the system had to convert it, pieces would be asked for unevenly.
        var usual = spec with { freq = 48000 };
        var opened = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &usual, &Fill, 0);
        // Under PipeWire the window library learns of no usual output when there was none at first.
        if (opened == null && late != 0) opened = SDL_OpenAudioDeviceStream(late, &usual, &Fill, 0);
        else late = 0;
        if (opened == null) GiveUp();
        else
        {
            SDL_SetAudioStreamFormat(opened, &spec, null);
            last = 0;
            SDL_ResumeAudioStreamDevice(opened);
        }
        stream = (nint)opened;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint _, SDL_AudioStream* into, int wanted, int __)
    {
        // An error must not leave this method: there is nobody above who could catch it.
        try
        {
            (var since, last) = (last, Stopwatch.GetTimestamp());
            for (var left = wanted / sizeof(float) + (since == 0 ? Ahead : 0); left > 0; left -= piece.Length)
            {
                var part = piece.AsSpan(0, Math.Min(left, piece.Length));
                Mixer.Read(part, since);
                fixed (float* data = part) SDL_PutAudioStreamData(into, (nint)data, part.Length * sizeof(float));
            }
        }
        catch (Exception error)
        {
            Log.Exception("[Speaker] mixing", error);
        }
    }

    public void Dispose()
    {
        opening?.Wait();
        if (stream != 0) SDL_DestroyAudioStream((SDL_AudioStream*)stream);
        stream = 0;
    }
}
