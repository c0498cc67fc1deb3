namespace Hollix;

using System.Diagnostics;

/// <summary>
/// One playing of a clip. The main thread sets what it should do, the device's thread does it: loudness never jumps, so nothing
/// clicks when a sound stops, goes on or changes.
/// </summary>
sealed class Voice(AudioClip clip, bool isMusic)
{
    /// <summary>From silent to full in so many samples. Music that is left for another place takes its time.</summary>
    readonly float fade = (isMusic ? 0.5f : 0.006f) * Mixer.Rate;
    readonly Samples samples = clip.Open();
    readonly double step = (double)clip.Rate / Mixer.Rate;
    readonly long asked = Stopwatch.GetTimestamp();
    double at;
    float loudness = -1;

    public volatile float Volume = 1;
    public volatile bool Loop;
    public volatile bool IsPaused;
    public volatile bool IsStopped;

    /// <summary>False when it is over.</summary>
    /// <param name="since">When the piece before was asked for. As long after it as the clip was asked for, it begins in this one: what ticks evenly is heard so.</param>
    public bool Mix(Span<float> sound, float music, bool silent, long since)
    {
        var first = loudness < 0 && since > 0 ? 2 * (int)Math.Clamp((asked - since) * (double)Mixer.Rate / Stopwatch.Frequency, 0, sound.Length / 2 - 1) : 0;
        var rests = IsPaused || IsStopped || silent;
        var goal = rests ? 0 : Volume * (isMusic ? music : 1);
        // A clip starts at its full level: fading in would soften its attack.
        if (loudness < 0) loudness = goal;
        if (rests && loudness == 0) return !IsStopped;
        var data = samples.Data;
        var (ready, right) = (samples.Ready, samples.Channels - 1);
        for (var i = first; i < sound.Length; i += 2)
        {
            var frame = (int)at;
            if (frame >= samples.Frames)
            {
                if (!Loop) return false;
                at -= samples.Frames;
                frame = (int)at;
            }
            if (frame >= ready) return true;
            if (loudness != goal) loudness = loudness < goal ? Math.Min(goal, loudness + 1 / fade) : Math.Max(goal, loudness - 1 / fade);
            var strength = loudness / short.MaxValue;
            var place = frame * samples.Channels;
            sound[i] += data[place] * strength;
            sound[i + 1] += data[place + right] * strength;
            at += step;
            if (rests && loudness == 0) return !IsStopped;
        }
        return true;
    }
}
