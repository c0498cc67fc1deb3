namespace Quillet;

/// <summary>The story's own music, which follows the mixer's level, and its sounds.</summary>
public sealed class StoryAudio(Story story)
{
    readonly SceneObject place = story.Screen.Sound;
    readonly List<AudioSource> sounds = [];
    AudioSource? music;

    /// <summary>0 to 1, for sounds.</summary>
    public float Volume { get; set; } = 1;
    public string? Piece => music?.Clip?.Name;

    /// <summary>None ends the music.</summary>
    public void PlayMusic(string? id)
    {
        if (id == Piece) return;
        if (music is { } old) Fade(old, 0).OnEnd(old.Destroy);
        music = null;
        if (id == null || Find(id) is not { } clip) return;
        music = place.Add<AudioSource>();
        (music.Clip, music.Music, music.Loop, music.Volume) = (clip, true, true, 0);
        music.Play();
        Fade(music, 1);
    }

    Tween Fade(AudioSource source, float to) => Tween.Float(source, source.Volume, to, story.Settings.musicFadeSeconds, volume => source.Volume = volume);

    public void PlaySound(string id)
    {
        if (Find(id) is not { } clip) return;
        var free = sounds.Find(source => !source.IsPlaying);
        if (free == null) sounds.Add(free = place.Add<AudioSource>());
        (free.Clip, free.Volume) = (clip, Volume);
        free.Play();
    }

    static AudioClip? Find(string id)
    {
        if (Sounds.Find(id) is { } clip) return clip;
        Log.Warning($"[Quillet] There is no sound '{id}'.");
        return null;
    }

    /// <summary>The music fades out under what comes next.</summary>
    internal void Reset() => PlayMusic(null);
}
