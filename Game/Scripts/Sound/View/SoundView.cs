namespace NSSound.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCustomer;
using NSCustomer.Save;
using NSQuillet;

/// <summary>Plays what everybody asks for, and the shop's theme. One clip never overlaps itself.</summary>
public sealed class SoundView : View
{
    const float MinVolume = -80, MaxVolume = 0;
    const string Theme = "shop-theme", Morning = "shop-morning";
    const int Dawn = 5, Noon = 12;

    [Authored] SoundItem soundItem;
    [Authored] AudioSource shopTheme, placeMusic;
    readonly List<SoundItem> soundItems = [];

    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        ProfileController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnInitializeTuorial()
    {
        SoundController.Instance.Attach(this);
        QuilletController.Instance.Attach(this);
        OnChangeMusicVolume(ProfileController.Instance.SettingsHolder.MusicVolume);
        // A new player's first story has begun to load.
        PlayInShop(TimerController.Instance.DateTimeNow.ToLocalTime().Hour is >= Dawn and < Noon ? Morning : Theme, QuilletController.Instance.IsPlaying);
        CustomerController.Instance.Attach(this);
    }

    /// <summary>The quiet before the first customer is over.</summary>
    [ObserverMethod]
    void OnSendNewCustomer(CustomerInstance customer)
    {
        if (shopTheme.Clip?.Name == Morning) PlayInShop(Theme, !shopTheme.IsPlaying);
    }

    void PlayInShop([SoundId] string piece, bool isPaused)
    {
        shopTheme.Clip = SoundRepository.Instance.GetSound(piece);
        shopTheme.Play(isPaused);
    }

    [ObserverMethod]
    void OnPlaySound(string soundId)
    {
        if (SoundRepository.Instance.GetSound(soundId) is { } clip) OnPlayAudioClip(clip);
        else Log.Info("Missing soundId: " + soundId);
    }

    [ObserverMethod]
    void OnPlayAudioClip(AudioClip clip)
    {
        var item = soundItems.Find(i => i.Object.ActiveSelf && i.AudioClip == clip) ?? GetOrCreateItem(soundItem, soundItems);
        item.Play(clip, ProfileController.Instance.SettingsHolder.SfxVolume);
    }

    // ---- music

    AudioSource Music => placeMusic.Clip == null ? shopTheme : placeMusic;

    [ObserverMethod]
    void OnPlayMusic(string soundId)
    {
        if (SoundRepository.Instance.GetSound(soundId) is not { } clip || clip == placeMusic.Clip) return;
        shopTheme.Pause();
        placeMusic.Clip = clip;
        placeMusic.Play();
    }

    /// <summary>A place that is left late doesn't end the music of the next one.</summary>
    [ObserverMethod]
    void OnStopMusic(string soundId)
    {
        if (placeMusic.Clip == null || SoundRepository.Instance.GetSound(soundId) != placeMusic.Clip) return;
        var isHeard = placeMusic.IsPlaying;
        placeMusic.Clip = null;
        // Who rests for a story goes on after it.
        if (isHeard) shopTheme.Resume();
    }

    [ObserverMethod] void OnPauseMusic() => Music.Pause();
    [ObserverMethod] void OnResumeMusic() => Music.Resume();
    [ObserverMethod] void OnStoryCompleted(string storyId) => Music.Resume();
    [ObserverMethod] void OnStoryLoadFailed(string storyId) => Music.Resume();

    [ObserverMethod]
    void OnChangeMusicVolume(float volume) => Mixer.Set(Mixer.MasterVolume, LevelOf(volume));

    /// <summary>Loudness is heard in steps of its logarithm.</summary>
    public static float LevelOf(float volume) => MinVolume + (MaxVolume - MinVolume) * Math.Clamp(MathF.Log10(9 * volume + 1), 0, 1);
}
