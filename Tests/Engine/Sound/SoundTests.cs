namespace Hollix.Tests;

using System.Diagnostics;

public sealed class SoundTests : IDisposable
{
    readonly Engine engine = new();
    readonly SceneObject thing = new("thing");
    /// <summary>Music is forgotten as soon as nobody holds it.</summary>
    readonly List<Samples> decoded = [];

    public SoundTests()
    {
        Sounds.Index(Kit.Content);
        Scenes.Persistent.Add(thing);
    }

    public void Dispose() => engine.Dispose();

    /// <summary>Hears everything at once.</summary>
    sealed class Ear : IAudioDevice
    {
        public bool IsOn;
        public void Start() => IsOn = true;
        public void Dispose() { }

        public static float[] Hear(double seconds)
        {
            var sound = new float[(int)(seconds * Mixer.Rate) * 2];
            Mixer.Read(sound);
            return sound;
        }
    }

    AudioSource Source(string id, bool loop = false)
    {
        var source = thing.Add<AudioSource>();
        (source.Clip, source.Loop) = (Sounds.Find(id)!, loop);
        decoded.Add(source.Clip.Open());
        decoded[^1].Decoding.Wait();
        return source;
    }

    static float LargestStep(float[] sound)
    {
        var largest = 0f;
        for (var i = 2; i < sound.Length; i++) largest = Math.Max(largest, Math.Abs(sound[i] - sound[i - 2]));
        return largest;
    }

    void Run(double seconds)
    {
        for (var i = 0; i < Math.Round(seconds * 20); i++) engine.Step(0.05);
    }

    [Fact]
    public void Without_a_device_a_sound_lasts_as_long_as_it_would_be_heard()
    {
        var source = Source("SellItem");
        Assert.Equal(0.735f, source.Clip!.Length, 3);
        source.Play();
        Run(0.4);
        source.Pause();
        Run(2);
        Assert.False(source.IsPlaying);
        source.Resume();
        Run(0.2);
        Assert.True(source.IsPlaying);
        Run(0.2);
        Assert.False(source.IsPlaying);
        source.Loop = true;
        source.Play();
        Run(3);
        Assert.True(source.IsPlaying);
        thing.SetActive(false);
        Assert.False(source.IsPlaying);
        source.Play();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Music_loops_without_a_gap_and_stops_without_a_click()
    {
        var ear = new Ear();
        Mixer.Device = ear;
        var music = Source("story-tense", loop: true);
        music.Music = true;
        Assert.False(ear.IsOn);
        music.Play();
        Assert.True(ear.IsOn);
        var length = music.Clip!.Length;
        var first = Ear.Hear(length);
        var second = Ear.Hear(length);
        Assert.Equal(first.Length, music.Clip.Frames * 2);
        Assert.Equal(first, second);
        var usual = LargestStep(first);
        Ear.Hear(5.03);
        music.Pause();
        Assert.InRange(LargestStep(Ear.Hear(0.4)), 0.0001f, usual);
        Assert.NotEqual(0, Ear.Hear(0.05).Max());
        Ear.Hear(0.1);
        Assert.Equal(0, Ear.Hear(0.1).Max());
        music.Resume();
        Assert.InRange(LargestStep(Ear.Hear(0.6)), 0.0001f, usual);
        Assert.True(Mixer.Set("Master Volume", -80));
        Ear.Hear(0.5);
        Assert.Equal(0, Ear.Hear(0.1).Max());
        Assert.False(Mixer.Set("Other Volume", 0));
    }

    /// <summary>In the middle of a note it would begin with a click.</summary>
    [Fact]
    public void Every_piece_of_music_begins_softly()
    {
        foreach (var music in Sounds.Ids.Select(id => Sounds.Find(id)!).Where(clip => !clip.IsShort))
        {
            var samples = music.Open();
            Assert.True(SpinWait.SpinUntil(() => samples.Ready > 0, TimeSpan.FromSeconds(30)));
            Assert.True(Math.Abs((int)samples.Data[0]) < 0.07 * short.MaxValue, music.Name);
        }
    }

    [Fact]
    public void Music_that_began_without_a_device_is_heard_on_one_that_comes()
    {
        var (playing, paused) = (Source("story-tense", loop: true), Source("story-tense", loop: true));
        playing.Play();
        paused.Play();
        paused.Pause();
        Mixer.Device = new Ear();
        Assert.NotEqual(0, Ear.Hear(1).Max());
        playing.Stop();
        Ear.Hear(1);
        Assert.Equal(0, Ear.Hear(1).Max());
        paused.Resume();
        Assert.NotEqual(0, Ear.Hear(1).Max());
    }

    [Fact]
    public void Many_sounds_at_once_are_all_heard_and_never_too_loud()
    {
        Mixer.Device = new Ear();
        Source("LevelUp").Play();
        var one = Ear.Hear(0.5).Max();
        for (var i = 0; i < 30; i++) Source("LevelUp").Play();
        var many = Ear.Hear(0.5).Max();
        Assert.InRange(many, one * 1.5f, 1);
        engine.Pause(true);
        Ear.Hear(0.1);
        Assert.Equal(0, Ear.Hear(0.1).Max());
        engine.Pause(false);
        Assert.NotEqual(0, Ear.Hear(0.1).Max());
        Ear.Hear(3);
        Assert.Equal(0, Ear.Hear(0.1).Max());
    }

    [Fact]
    public void A_sound_keeps_its_distance_from_the_piece_before_and_what_it_replaces_is_heard_until_then()
    {
        Mixer.Device = new Ear();
        var source = Source("story-tense");
        var (piece, before) = (new float[4096], Stopwatch.GetTimestamp() - Stopwatch.Frequency / 50);
        source.Play();
        Mixer.Read(piece, before);
        Assert.InRange(Array.FindIndex(piece, sample => sample != 0), 2 * Mixer.Rate / 50, 4095);
        Ear.Hear(1);
        before = Stopwatch.GetTimestamp() - Stopwatch.Frequency / 50;
        source.Play();
        Mixer.Read(piece, before);
        Assert.NotEqual(0, piece.AsSpan(2 * Mixer.Rate / 60, 100).ToArray().Max());
    }
}
