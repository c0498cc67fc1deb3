namespace NSCopperKettle.Save;

public sealed class SettingsHolder
{
    [Saved] string? localization;
    [Saved] float musicVolume = 1;
    [Saved] float sfxVolume = 1;

    public string? Localization => localization;
    public bool IsLocalizationSet => !string.IsNullOrEmpty(localization);
    public float MusicVolume => musicVolume;
    public float SfxVolume => sfxVolume;

    public void SetLocalization(string? code) => localization = code;
    public void SetMusicVolume(float value) => musicVolume = value;
    public void SetSfxVolume(float value) => sfxVolume = value;
}
