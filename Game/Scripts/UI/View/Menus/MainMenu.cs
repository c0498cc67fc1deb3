namespace NSCopperKettle.View;

using NSAchievement;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSIAP;
using NSNews;
using NSNews.Save;
using NSServer;
using NSTutorial;
using NSVantora.Model;

/// <summary>Settings and everything that isn't part of the shop.</summary>
public sealed class MainMenu : UIView
{
    [Authored] SceneObject content;
    [Authored] Button saveButton;
    [Authored] Slider musicVolume, sfxVolume;
    /// <summary>Lets the player hear the new volume.</summary>
    [Authored] AudioSource sfxSource;
    [Authored] SceneObject newsNotification;
    [Authored] SceneObject? tutorialsNotification, achievementsNotification;

    protected override void WhenCreated()
    {
        UIController.Instance.Attach(this);
        NewsController.Instance.Attach(this);
        TutorialController.Instance.Attach(this);
        AchievementController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenMainMenu()
    {
        content.SetActive(true);
        var settings = ProfileController.Instance.SettingsHolder;
        musicVolume.SetWithoutNotify(settings.MusicVolume);
        sfxVolume.SetWithoutNotify(settings.SfxVolume);
        ShowNewsDot();
        ShowTutorialsDot();
        ShowAchievementsDot();
    }

    [ObserverMethod] void OnShowMainScreen() => content.SetActive(false);

    // ---- dots

    void ShowNewsDot() => newsNotification.SetActive(NewsController.Instance.NewsHolder.News.Exists(n => !n.Seen));
    void ShowTutorialsDot() => tutorialsNotification?.SetActive(TutorialController.Instance.HasUnreadLibraryEntries);
    void ShowAchievementsDot() => achievementsNotification?.SetActive(AchievementController.Instance.HasClaimable);

    [ObserverMethod] void OnShowNewsInfo(NewsInstance news, Texture? texture) => ShowNewsDot();
    [ObserverMethod] void OnNewsEnded(NewsInstance news) => ShowNewsDot();
    [ObserverMethod] void OnTutorialLibraryEntryRead(object entry) => ShowTutorialsDot();
    [ObserverMethod] void OnAchievementsChanged() => ShowAchievementsDot();

    // ---- places to go

    void OnTapClose() => UIController.Instance.ShowMainScreen();
    void OnTapAchievements() => Leave(AchievementController.Instance.OpenAchievements);
    void OnTapTutorials() => Leave(TutorialController.Instance.OpenTutorialLibrary);
    void OnTapStore() => Leave(() => IAPController.Instance.OpenCrystalOfferWindow(false));
    void OnTapNews() => Leave(NewsController.Instance.OpenNews);

    void OnTapCommunity()
    {
        if (VantoraConfig.CommunityUrl == "") OpenSoon.Say();
        else Server.Instance.OpenWebUrl(VantoraConfig.CommunityUrl);
    }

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
