namespace NSSound.View;

using NSCopperKettle.Base;

/// <summary>Keeps its own sound as loud as the player wants effects to be.</summary>
public sealed class SfxVolume : View
{
    AudioSource audioSource = null!;

    protected override void WhenStarted()
    {
        audioSource = Require<AudioSource>();
        audioSource.Volume = ProfileController.Instance.SettingsHolder.SfxVolume;
        ProfileController.Instance.Attach(this);
    }

    [ObserverMethod] void OnChangeSfxVolume(float value) => audioSource.Volume = value;
}
