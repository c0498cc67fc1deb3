namespace NSCopperKettle.View;

using NSAchievement;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSIAP;
using NSNews;
using NSServer;
using NSTutorial;
using NSVantora.Model;

/// <summary>Settings and everything that isn't part of the shop.</summary>
public sealed class MainMenu : PanelView
{
    [Authored] Button saveButton;
    [Authored] SceneObject community;
    [Authored] Slider musicVolume, sfxVolume;
    /// <summary>Lets the player hear the new volume.</summary>
    [Authored] AudioSource sfxSource;

    /// <summary>Something here waits for the player.</summary>
    public static bool HasNews => HasUnseenNews || TutorialController.Instance.HasUnreadLibraryEntries || AchievementController.Instance.HasClaimable;

    static bool HasUnseenNews => NewsController.Instance.NewsHolder.News.Exists(n => !n.Seen);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Dot.On(this, "news").Ask(() => Sign.Red(HasUnseenNews));
        Dot.On(this, "tutorials").Ask(() => Sign.Red(TutorialController.Instance.HasUnreadLibraryEntries));
        Dot.On(this, "achievements").Ask(() => Sign.Red(AchievementController.Instance.HasClaimable));
    }

    [ObserverMethod]
    void OnOpenMainMenu()
    {
        Open();
        community.SetActive(VantoraConfig.CommunityUrl != "");
        var settings = ProfileController.Instance.SettingsHolder;
        musicVolume.SetWithoutNotify(settings.MusicVolume);
        sfxVolume.SetWithoutNotify(settings.SfxVolume);
    }

    // ---- places to go

    void OnTapAchievements() => Leave(AchievementController.Instance.OpenAchievements);
    void OnTapTutorials() => Leave(TutorialController.Instance.OpenTutorialLibrary);

    void OnTapStore()
    {
        if (TutorialController.Instance.TutorialHolder.IsFinished) Leave(() => IAPController.Instance.OpenCrystalOfferWindow(false));
        else OpenSoon.Say();
    }

    void OnTapNews() => Leave(NewsController.Instance.OpenNews);
    void OnTapGiftCode() => NSCodeReward.CodeRewardController.Instance.OpenCodeReward();
    void OnTapCommunity() => Server.Instance.OpenWebUrl(VantoraConfig.CommunityUrl);
    void OnTapLanguage() => LocalizationController.Instance.OpenLanguagePanel();

    void Leave(Action open)
    {
        OnTapClose();
        OpenSoon.Try(open);
    }

    // ---- saving by hand

    void OnTapSave()
    {
        saveButton.Interactable = false;
        ProfileController.Instance.Attach(this);
        Server.Instance.SavePlayerProfile();
    }

    /// <summary>Any save counts, whoever asked for it.</summary>
    [ObserverMethod]
    void OnSaveProfile()
    {
        ProfileController.Instance.Detach(this);
        saveButton.Interactable = true;
        InfoText.Instance.ShowInfoText(LocalizationRepository.GetText("Game saved successfully!"), 2, "check");
    }

    // ---- sound

    void OnTapChangeMusicVolume(float value) => ProfileController.Instance.ChangeMusicVolume(value);
    void OnTapChangeSfxVolume(float value) => ProfileController.Instance.ChangeSfxVolume(value);
    void OnTapSetSfxVolume() => sfxSource.Play();
}
