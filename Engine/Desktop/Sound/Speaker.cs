namespace Hollix.Desktop;

using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>The computer's usual sound output. It is opened with the first sound, beside the main thread; without one the game is silent.</summary>
public sealed unsafe class Speaker : IAudioDevice
{
    /// <summary>Samples asked for at a time. A sound is heard two pieces after its click, here 43 ms. Larger ones crackle less on a busy computer, and come later.</summary>
    const string Samples = "1024";

    static readonly float[] piece = new float[8192];
    /// <summary>When the last piece was asked for.</summary>
    static long last;

    Task? opening;
    nint stream;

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
        if (opened == null) GiveUp();
        else
        {
            SDL_SetAudioStreamFormat(opened, &spec, null);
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
            for (var left = wanted / sizeof(float); left > 0; left -= piece.Length)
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
