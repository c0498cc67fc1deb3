namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>A few players that share the clicks.</summary>
public sealed class UISoundSources : Component, IObserver
{
    [Authored] AudioSource[] audioSources = [];

    protected override void WhenStarted() => SoundController.Instance.Attach(this);

    [ObserverMethod]
    void OnPlayClickSound()
    {
        if ((Array.Find(audioSources, s => !s.IsPlaying) ?? audioSources.PickRandom()) is not { } source) return;
        source.Clip = SoundRepository.Instance.GetSound("generic_click");
        source.Play();
    }
}
