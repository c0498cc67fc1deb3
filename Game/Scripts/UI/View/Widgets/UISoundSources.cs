namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>Plays the plain click on sounds of its own, so that quick clicks don't cut each other off.</summary>
public sealed class UISoundSources : View
{
    [Authored] AudioSource[] audioSources = [];

    protected override void WhenStarted() => SoundController.Instance.Attach(this);

    [ObserverMethod]
    void OnPlayClickSound()
    {
        if ((Array.Find(audioSources, source => !source.IsPlaying) ?? audioSources.PickRandom()) is not { } source) return;
        source.Clip = SoundRepository.Instance.GetSound("generic_click");
        source.Play();
    }
}
