namespace NSCopperKettle;

using NSCopperKettle.Base;
using NSCopperKettle.Save;

/// <summary>Says when the profile is to be saved, was saved or could not be, and keeps the settings.</summary>
public sealed class ProfileController : MonoController<ProfileController>
{
    public SettingsHolder SettingsHolder => Profile.Instance.ProfileData!.SettingsHolder;

    public void RequestSave() => NotifyAll("OnRequestSaveProfile");
    public void NotifySaveProfile() => NotifyAll("OnSaveProfile");
    public void NotifySaveFailed() => NotifyAll("OnSaveProfileFailed");

    public void ChangeMusicVolume(float value)
    {
        SettingsHolder.SetMusicVolume(value);
        NotifyAll("OnChangeMusicVolume", value);
    }

    public void ChangeSfxVolume(float value)
    {
        SettingsHolder.SetSfxVolume(value);
        NotifyAll("OnChangeSfxVolume", value);
    }
}
