namespace NSSound.View;

using NSCopperKettle.Base;

/// <summary>Plays one sound and is free again.</summary>
public sealed class SoundItem : View
{
    [Authored] AudioSource audioSource;

    public AudioClip? AudioClip { get; private set; }

    public void Play(AudioClip clip, float volume)
    {
        AudioClip = clip;
        Object.SetActive(true);
        audioSource.Clip = clip;
        audioSource.Volume = volume;
        audioSource.Play();
    }

    protected override void EachFrame()
    {
        if (!audioSource.IsPlaying) Object.SetActive(false);
    }
}
