namespace NSServer;

using System.Text;
using NSCopperKettle.Base;

/// <summary>Every exchange with the game's own server, and the events that tell how far loading is.</summary>
public sealed class ServerController : MonoController<ServerController>
{
    string? token;

    public bool HasToken => !string.IsNullOrEmpty(token);
    public void SetToken(string? token) => this.token = token;

    // ---- encrypted JSON

    /// <summary>False when there is no login yet: then nothing is sent and nobody is called.</summary>
    public bool PostToServerDatabase(string url, string dataToSend, Action<string>? onSuccess, Action<string>? onError)
    {
        if (!HasToken) return false;
        PostToServerDatabaseWithoutToken(url, dataToSend, onSuccess, onError);
        return true;
    }

    public void PostToServerDatabaseWithoutToken(string url, string dataToSend, Action<string>? onSuccess, Action<string>? onError) =>
        _ = Post(url, () => Cryptography.Encrypt(dataToSend), onSuccess, onError);

    /// <summary>
    /// The text is made and encrypted beside the main thread; what it is made of must not change meanwhile. Saves can overtake each
    /// other on their way, so each has its number; and its time, by which it is known after the clock was wrong.
    /// </summary>
    internal void PostSave(string url, long number, Func<string> dataToSend, Action<string>? onSuccess, Action<string>? onError) =>
        _ = Post(url, () => Cryptography.Encrypt(dataToSend()), onSuccess, onError, number);

    async System.Threading.Tasks.Task Post(string url, Func<string?> encrypt, Action<string>? onSuccess, Action<string>? onError, long saveNumber = 0)
    {
        string? body = null;
        try
        {
            body = await System.Threading.Tasks.Task.Run(encrypt);
        }
        catch (Exception error)
        {
            Log.Exception("[ServerController] A request can't be written", error);
        }
        if (body == null)
        {
            Hand("The request could not be encrypted.", onError);
            return;
        }
        var request = new WebRequest { Method = "POST", Url = url, Body = Encoding.UTF8.GetBytes(body) };
        if (HasToken) request.Headers["X-Auth-Token"] = token!;
        if (saveNumber > 0)
        {
            request.Headers["X-Save-Count"] = saveNumber.ToString(System.Globalization.CultureInfo.InvariantCulture);
            request.Headers["X-Save-Time"] = TimerController.Instance.Now.ToString(System.Globalization.CultureInfo.InvariantCulture);
        }
        await Web.Send(request);
        if (request.Succeeded) Hand(PlainText(request), onSuccess);
        else
        {
            PrintError(request);
            TellFullDisk(request);
            Hand(request.Text, onError);
        }
    }

    public void GetFromServerDatabase(string url, Action<string> onSuccess, Action<string>? onError) => _ = Get(url, onSuccess, onError);

    async System.Threading.Tasks.Task Get(string url, Action<string> onSuccess, Action<string>? onError)
    {
        var request = new WebRequest { Method = "GET", Url = url };
        if (HasToken) request.Headers["X-Auth-Token"] = token!;
        await Web.Send(request);
        if (request.Succeeded) Hand(PlainText(request), onSuccess);
        else
        {
            PrintError(request);
            TellFullDisk(request);
            Hand($"{request.Error} {request.Text}", onError);
        }
    }

    /// <summary>Nobody awaits a request: what goes wrong with its answer would end in silence.</summary>
    static void Hand<T>(T answer, Action<T>? receiver) => Guard.Run(nameof(ServerController), "answer", () => receiver?.Invoke(answer));

    static string PlainText(WebRequest request) => Cryptography.Decrypt(request.Text) ?? request.Text;

    /// <summary>That won't mend itself until the next time: the player hears it at once, in the shop and on the way there.</summary>
    void TellFullDisk(WebRequest request)
    {
        if (request.Text == "disk full") NotifyAll("OnDiskFull");
    }

    public void PrintError(WebRequest request) => Log.Warning($"[ServerController] {request.Method} {new Uri(request.Url).AbsolutePath}: {request.Error}");

    // ---- content

    public void DownloadStreamingAssetsTextFile(string path, Action<string> onText, Action<WebRequest>? onError, Action<float>? onProgress) =>
        _ = Download(path, onText, onError, onProgress);

    async System.Threading.Tasks.Task Download(string path, Action<string> onText, Action<WebRequest>? onError, Action<float>? onProgress)
    {
        var request = new WebRequest { Method = "GET", Url = Server.StreamingAssetsPath + path };
        if (onProgress != null) _ = Tell(onProgress, request);
        await Web.Send(request);
        if (request.Succeeded)
        {
            Hand(request.Text, onText);
            return;
        }
        Hand(request, onError);
        PrintError(request);
    }

    /// <summary>Once a frame; the answer doesn't wait for the next one.</summary>
    static async System.Threading.Tasks.Task Tell(Action<float> onProgress, WebRequest request)
    {
        await MainThread.NextFrame();
        while (!request.IsDone)
        {
            onProgress(request.Progress);
            await MainThread.NextFrame();
        }
    }

    /// <summary>Whoever waits for the picture hears "OnDownloadTexure" with the element.</summary>
    public void LoadTextureOnRawImage(string link, RawImage image) =>
        _ = ServerPictures.Load(link, image, () => Hand(image, shown => NotifyAll("OnDownloadTexure", shown)));

    // ---- how far loading is

    public void LoginPlayer() => NotifyAll("OnLoginPlayer");
    public void LoadUserProfile() => NotifyAll("OnLoadUserProfile");
    public void LoadLocalization() => NotifyAll("OnLoadLocalization");
    public void LoadGameConfig() => NotifyAll("OnLoadGameConfig");
    public void UpdateGame() => NotifyAll("OnUpdateGame");
    public void UpdateGameAndroid(string updateUrl) => NotifyAll("OnUpdateGameAndroid", updateUrl);
    public void LoadingError() => NotifyAll("OnLoadingError");

    /// <summary>The player closed the log-in page: nothing failed, but nothing can go on either.</summary>
    public void LoginCanceled()
    {
        NotifyAll("OnLoginCanceled");
        LoadingError();
    }

    public void DownloadAddressablese(long totalBytes) => NotifyAll("OnDownloadAddressablese", totalBytes);
    public void DownloadAddressableseProgress(long downloadedBytes, long totalBytes) =>
        NotifyAll("OnDownloadAddressableseProgress", downloadedBytes, totalBytes);
    public void DownloadAddressableseError() => NotifyAll("OnDownloadAddressableseError");
    public void ReadyToStartGame() => NotifyAll("OnReadyToStartGame");
    public void IntroVideoFinish() => NotifyAll("OnIntroVideoFinish");
    public void LoggedInOnAnotherDevice() => NotifyAll("OnLoggedInOnAnotherDevice");
}
