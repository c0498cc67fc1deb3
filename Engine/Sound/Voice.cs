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
    long stopped;
    volatile bool isStopped;
    double at;
    float loudness = -1;

    public volatile float Volume = 1;
    public volatile bool Loop;
    public volatile bool IsPaused;

    public void Stop()
    {
        stopped = Stopwatch.GetTimestamp();
        isStopped = true;
    }

    /// <summary>False when it is over.</summary>
    /// <param name="since">When the piece before was asked for. A clip begins as far into this piece as it was asked for after that: even ticks are heard evenly.</param>
    public bool Mix(Span<float> sound, float music, bool silent, long since)
    {
        var first = loudness < 0 ? Place(asked, since, sound.Length) : 0;
        // As late as what begins in its stead: there is no hole between them.
        var until = isStopped ? Place(stopped, since, sound.Length) : 0;
        var rests = IsPaused || isStopped || silent;
        var goal = rests ? 0 : Volume * (isMusic ? music : 1);
        // A clip starts at its full level: fading in would soften its attack.
        if (loudness < 0) loudness = goal;
        if (rests && loudness == 0) return !isStopped;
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
            if (i >= until && loudness != goal) loudness = loudness < goal ? Math.Min(goal, loudness + 1 / fade) : Math.Max(goal, loudness - 1 / fade);
            var strength = loudness / short.MaxValue;
            var place = frame * samples.Channels;
            sound[i] += data[place] * strength;
            sound[i + 1] += data[place + right] * strength;
            at += step;
            if (rests && loudness == 0) return !isStopped;
        }
        return true;
    }

    static int Place(long time, long since, int length) =>
        since > 0 ? 2 * (int)Math.Clamp((time - since) * (double)Mixer.Rate / Stopwatch.Frequency, 0, length / 2 - 1) : 0;
}
