namespace NSCopperKettle;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>Everybody's way to a sound: by its id. The sound view plays what it hears here.</summary>
public sealed class SoundController : MonoController<SoundController>
{
    public void PlaySound([SoundId] string soundId) => NotifyAll("OnPlaySound", soundId);
    public void PlayClick() => PlaySound("GeneralButton");
    /// <summary>For clips that the game doesn't know by id.</summary>
    public void PlayAudioClip(AudioClip clip) => NotifyAll("OnPlayAudioClip", clip);
    /// <summary>The piece of a place, instead of the shop's theme, until the player leaves it.</summary>
    public void PlayMusic([SoundId] string soundId) => NotifyAll("OnPlayMusic", soundId);
    public void StopMusic([SoundId] string soundId) => NotifyAll("OnStopMusic", soundId);
    public void PauseMusic() => NotifyAll("OnPauseMusic");
    public void ResumeMusic() => NotifyAll("OnResumeMusic");
}
