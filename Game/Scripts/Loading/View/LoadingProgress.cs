namespace NSLoading.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Start;
using NSLocalization.Model;
using NSServer;

/// <summary>How far loading is, tips meanwhile, and the button that opens the shop.</summary>
public sealed class LoadingProgress : UIView
{
    const int ServerSteps = 4;
    /// <summary>Who is in sooner needs to know nothing about it.</summary>
    const float SoonSeconds = 0.5f;
    const float ServerShareWithDownload = 0.15f, PartEnd = 0.95f, BytesPerMegabyte = 1048576;

    [Authored] SceneObject progress;
    [Authored] Slider filler;
    [Authored] Label? downloadSizeText;
    [Authored] Label infoText, ownerText;
    [Authored] Button startGameButton, reloadButton;
    /// <summary>Seconds in which a step of the server fills its part.</summary>
    [Authored] float fillSpeed = 2;
    [Authored] float tipDuration = 6;
    [Authored] string[] tipIds = [];

    float serverFill, maxServerFill, downloadFill, serverShare = ServerShareWithDownload;
    long shownDownloadTenths = -1;
    bool areTipsStopped;
    Routine? tips;

    protected override void WhenCreated()
    {
        filler.Value = 0;
        startGameButton.Object.SetActive(false);
        ShowProgress(false);
        After(SoonSeconds, ShowProgress);
        ServerController.Instance.Attach(this);
        SceneController.Instance.Attach(this);
        LocalizationController.Instance.Attach(this);
    }

    void ShowProgress() => ShowProgress(true);

    void ShowProgress(bool shown)
    {
        progress.SetActive(shown);
        infoText.Object.SetActive(shown);
    }

    protected override void EachFrame()
    {
        if (areTipsStopped) return;
        serverFill = Math.Clamp(serverFill + FrameTime.Delta / fillSpeed, 0, Math.Max(serverFill, maxServerFill));
        var target = serverFill * serverShare + (1 - serverShare) * downloadFill;
        if (MathF.Abs(target - filler.Value) > 0.0005f) filler.Value += (target - filler.Value) * Math.Clamp(FrameTime.Delta, 0, 1);
    }

    void SetServerStep(int step) => (serverFill, maxServerFill) = ((float)step / ServerSteps, Math.Min((step + 1f) / ServerSteps, PartEnd));

    [ObserverMethod] void OnLoginPlayer() => SetServerStep(0);
    [ObserverMethod] void OnLoadUserProfile() => SetServerStep(1);
    [ObserverMethod] void OnLoadLocalization() => SetServerStep(2);
    [ObserverMethod] void OnLoadGameConfig() => SetServerStep(3);

    [ObserverMethod]
    void OnDownloadAddressablese(long totalBytes)
    {
        if (!Enabled) return;
        serverShare = totalBytes > 0 ? ServerShareWithDownload : 1;
        if (totalBytes > 0) ShowDownloadedSize(0, totalBytes);
    }

    [ObserverMethod]
    void OnDownloadAddressableseProgress(long downloadedBytes, long totalBytes)
    {
        if (!Enabled) return;
        downloadFill = Math.Max(downloadFill, downloadedBytes * PartEnd / totalBytes);
        ShowDownloadedSize(downloadedBytes, totalBytes);
    }

    void ShowDownloadedSize(long downloadedBytes, long totalBytes)
    {
        var tenths = downloadedBytes * 10 / (long)BytesPerMegabyte;
        if (downloadSizeText == null || tenths == shownDownloadTenths) return;
        shownDownloadTenths = tenths;
        downloadSizeText.Object.SetActive(true);
        downloadSizeText.Text = string.Format(
            CultureInfo.InvariantCulture, "{0:0.0} / {1:0.0} MB", downloadedBytes / BytesPerMegabyte, totalBytes / BytesPerMegabyte);
    }

    // ---- tips

    [ObserverMethod]
    void OnChangeLocalization(TextFontPackage fontPackage)
    {
        LocalizationController.Instance.Detach(this);
        if (!areTipsStopped && tipIds.Length > 0) tips = Run(ShowTips());
    }

    System.Collections.IEnumerator ShowTips()
    {
        var bag = new List<string>();
        string? last = null;
        while (!areTipsStopped)
        {
            if (bag.Count == 0)
            {
                bag.AddRange(tipIds);
                if (bag.Count > 1 && last != null) bag.Remove(last);
            }
            last = bag[Chance.Range(0, bag.Count)];
            bag.Remove(last);
            // Nobody can read a first one that is gone at once.
            if (infoText.Text.Length == 0) yield return Wait.Seconds(SoonSeconds);
            infoText.SetLocalize(last);
            yield return Wait.Seconds(Math.Max(1, tipDuration));
        }
    }

    public void StopTips()
    {
        areTipsStopped = true;
        tips?.Stop();
        CancelCall(ShowProgress);
    }

    // ---- the end

    [ObserverMethod]
    void OnReadyToStartGame()
    {
        StopTips();
        ShowProgress(false);
        startGameButton.Object.SetActive(true);
        ShowOwner();
        Focus.Offer(startGameButton);
        // The shop opens sooner for what is done while the player reaches for the button.
        Run(MainScene.Prepare());
        Run(Rehearsal.Play());
    }

    /// <summary>Several people may have a shop on this computer.</summary>
    void ShowOwner()
    {
        if (Server.Player is not { IsGuest: false } player) return;
        ownerText.SetLocalize("ShopOf", player.Name);
        ownerText.Object.SetActive(true);
    }

    void OnTapStartGame()
    {
        startGameButton.Object.SetActive(false);
        ownerText.Object.SetActive(false);
        infoText.Object.SetActive(true);
        infoText.SetLocalize("Starting game");
        Server.Instance.OpenShop();
    }

    void Freeze()
    {
        StopTips();
        Enabled = false;
    }

    [ObserverMethod] void OnLoadingError() => Freeze();
    [ObserverMethod] void OnUpdateGame() => Freeze();
    [ObserverMethod] void OnUpdateGameAndroid(string url) => Freeze();

    [ObserverMethod]
    void OnDownloadAddressableseError()
    {
        Freeze();
        infoText.Object.SetActive(true);
        infoText.SetLocalize("Something went wrong please reload the game");
        progress.SetActive(false);
        reloadButton.Object.SetActive(true);
        Focus.Offer(reloadButton);
    }

    void OnTapReload() => SceneController.Instance.LoadLoadingScene();
}
