namespace NSSound.View;

using NSCopperKettle.Base;

/// <summary>Lets animations play sounds: events call it.</summary>
public sealed class AnimationSound : View
{
    public void PlaySound(string soundName) => SoundController.Instance.PlaySound(soundName);
}
