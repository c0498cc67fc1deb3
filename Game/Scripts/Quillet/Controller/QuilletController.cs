namespace NSQuillet;

using System.Threading.Tasks;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSLocalization.Model;
using Quillet;

public enum LoadState { None, Downloading, Starting, Failed }

/// <summary>
/// The game's one way to play a story. Whatever happens to it, somebody hears of its end, and the shop goes on with its music.
/// </summary>
public sealed class QuilletController : MonoController<QuilletController>
{
    /// <summary>All that a story needs, as one label.</summary>
    public const string ScriptLabelPrefix = "Scripts/";
    const string PlayerName = "G_PlayerName";

    string storyName = "";
    bool playingStory, stopsOnScriptEnd, isCancelable, isCancelRequested;
    LoadState loadState;
    /// <summary>The one that this controller listens to.</summary>
    Story? begun;

    public bool IsPlaying => playingStory;
    public bool IsLoadingStory => loadState is LoadState.Downloading or LoadState.Starting;
    /// <summary>One that failed can always be left: trying again may never help.</summary>
    public bool CanCancelStory => loadState == LoadState.Failed || isCancelable && loadState == LoadState.Downloading;
    public long StoryDownloadedBytes { get; private set; }
    /// <summary>0 as long as it isn't known.</summary>
    public long StoryDownloadTotalBytes { get; private set; }

    protected override void WhenCreated()
    {
        ProfileController.Instance.Attach(this);
        LocalizationController.Instance.Attach(this);
    }

    // ---- requests; what becomes of them is told by events

    public void StartStory([StoryName] string storyName, bool isCancelable) => Play(storyName, stopsOnScriptEnd: true, isCancelable);
    /// <summary>Its last picture stays until it is closed.</summary>
    public void StartQuiz(string storyName) => Play(storyName, stopsOnScriptEnd: false, isCancelable: true);

    public void RetryStory()
    {
        if (loadState != LoadState.Failed) return;
        loadState = LoadState.None;
        Play(storyName, stopsOnScriptEnd, isCancelable);
    }

    public void CancelStory()
    {
        if (!CanCancelStory) return;
        if (loadState == LoadState.Downloading) isCancelRequested = true;
        else FinishCancel();
    }

    public void CloseQuillet()
    {
        if (playingStory && !IsLoadingStory) Stop();
    }

    /// <summary>Nobody hears of a request that comes while another story plays.</summary>
    void Play(string name, bool stopsOnScriptEnd, bool isCancelable)
    {
        if (playingStory) return;
        if (loadState == LoadState.Failed) FinishCancel();
        (storyName, playingStory, isCancelRequested, loadState) = (name, true, false, LoadState.Downloading);
        (this.stopsOnScriptEnd, this.isCancelable) = (stopsOnScriptEnd, isCancelable);
        StoryDownloadedBytes = StoryDownloadTotalBytes = 0;
        NotifyAll("OnStoryLoadStarted", name);
        _ = Load(name);
    }

    // ---- loading

    async Task Load(string name)
    {
        try
        {
            var story = Begin();
            await ApplyLocale(story);
            var isDownloaded = !isCancelRequested && await Download(name);
            if (!IsAlive) return;
            if (isCancelRequested)
            {
                FinishCancel();
                return;
            }
            if (!isDownloaded)
            {
                FailStoryLoad();
                return;
            }
            loadState = LoadState.Starting;
            SoundController.Instance.PauseMusic();
            story.Audio.Volume = ProfileController.Instance.SettingsHolder.SfxVolume;
            await story.Player.LoadAndPlay(name);
            if (!IsAlive) return;
            story.Screen.Object.SetActive(true);
            loadState = LoadState.None;
            NotifyAll("OnStoryStarted", name);
        }
        catch (Exception error)
        {
            if (!IsAlive) return;
            Log.Warning($"Quillet story '{name}' failed to load: {error.Message}");
            Clear();
            FailStoryLoad();
        }
    }

    Story Begin()
    {
        var story = Story.Start();
        if (story == begun) return story;
        begun = story;
        if (QuilletConfigurationRepository.Instance.GetFirst() is { } configuration) story.Settings = configuration.settings;
        // Scripts have lines of their own for guests.
        story.Variables.Set(PlayerName, NSServer.Server.Player is { IsGuest: false } player ? player.Name : NSServer.Model.Player.DefaultName);
        story.Player.Stopped += () =>
        {
            if (stopsOnScriptEnd) Stop();
        };
        return story;
    }

    async Task<bool> Download(string name)
    {
        var download = RemoteContent.Download(ScriptLabelPrefix + name);
        while (!download.IsDone)
        {
            if (isCancelRequested) return false;
            (StoryDownloadedBytes, StoryDownloadTotalBytes) = (download.DownloadedBytes, download.TotalBytes);
            await MainThread.NextFrame();
        }
        if (download.Succeeded) StoryDownloadedBytes = StoryDownloadTotalBytes;
        else Log.Warning($"Quillet story '{name}' failed to download: {download.Error}");
        return download.Succeeded;
    }

    void FinishCancel()
    {
        (playingStory, isCancelRequested, loadState) = (false, false, LoadState.None);
        NotifyAll("OnStoryCanceled", storyName);
    }

    void FailStoryLoad()
    {
        (playingStory, loadState) = (false, LoadState.Failed);
        NotifyAll("OnStoryLoadFailed", storyName);
    }

    // ---- the end

    void Stop()
    {
        playingStory = false;
        Clear();
        NotifyAll("OnStoryCompleted", storyName);
    }

    static void Clear()
    {
        if (Story.Current is not { } story) return;
        story.Screen.Object.SetActive(false);
        story.Reset();
    }

    // ---- the player's language, also in the middle of a story

    [ObserverMethod]
    void OnChangeLocalization(TextFontPackage package)
    {
        if (Story.Current is { } story) _ = ApplyLocale(story);
    }

    static async Task ApplyLocale(Story story)
    {
        var locale = ProfileController.Instance.SettingsHolder.Localization ?? StoryLocalization.Source;
        if (story.Localization.IsAvailable(locale)) await story.Localization.Select(locale);
        else Log.Warning($"Quillet has no '{locale}' locale; keeping '{story.Localization.Selected}'.");
    }
}
