/*
 * Turns the SDK's web view calls into requests to the platform and draws the answers with a
 * PageView. Opening an address starts a Visit and probes it with a GET; success is reported as
 * "init". The script that the SDK then sends yields the PageState, and the first one posts the
 * action "open". Each press posts an action with that state and the typed fields, shows the
 * document that comes back and passes its messages on to the SDK. The current Visit ties this
 * together: after each await a reply is dropped unless its Visit is still the one in _visit.
 */
namespace Vantora.Pages;

using System.Text.Json;
using Hollix;
using Vantora.Core;
using Vantora.Interop;

/// <summary>
/// Stands in for the device's web view: shows the platform's pages in the game's own window. It speaks only with the address
/// it was asked to open, and tells the SDK of every closing once, from inside the call that closes.
/// </summary>
public sealed class DesktopWebView : IJavaStandIn
{
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(15);

    string _listener = "";
    string _method = "";
    float _widthShare = 1;
    /// <summary>
    /// Null while nothing is open. It is compared by reference, so opening the same address twice
    /// still gives two distinct visits.
    /// </summary>
    Visit? _visit;

    /// <summary>The open page, for tests and tools.</summary>
    public PageView? View { get; private set; }

    public object? Call(string method, object?[] args)
    {
        switch (method, args)
        {
            case ("init", [_, string listener, string callback]):
                (_listener, _method) = (listener, callback);
                return true;
            case ("openUrl", [string url]):
                Open(url);
                return null;
            case ("executeJs", [string script]):
                TellState(script);
                return null;
            // The pattern takes only a boxed float; an int or a double ends in the default case
            // and throws. The share is also kept, so that a view made later starts with it.
            case ("setEmbeddedWidthRatio", [float share]):
                _widthShare = share;
                View?.SetWidthShare(share);
                return null;
            case ("close", []):
                Close(isReported: true);
                return null;
            case ("dispose", []):
                Close(isReported: false);
                return null;
            case ("setDebugLogEnabled" or "setZoom", [_]) or ("setRect", [_, _, _, _]):
                return null;
            default:
                throw new JavaException($"The web view has no '{method}' with {args.Length} such arguments.");
        }
    }

    /// <summary>
    /// A view that is still alive is used again, while the new Visit makes pending replies to the
    /// old one count for nothing.
    /// </summary>
    void Open(string url)
    {
        _visit = new Visit(new Uri(url));
        if (View is not { IsAlive: true })
        {
            View = PageView.Create();
            View.Pressed += Press;
        }
        View.SetWidthShare(_widthShare);
        Load(_visit);
    }

    void Close(bool isReported)
    {
        if (_visit == null)
            return;
        // Cleared before the report, because the listener runs inside Report: if it calls close
        // again, that call finds no visit and returns without a second "closed".
        _visit = null;
        View?.Leave();
        View = null;
        if (isReported)
            Report("closed");
    }

    /// <summary>Is the platform there at all? Then the SDK says who plays.</summary>
    async void Load(Visit visit)
    {
        View!.ShowBusy();
        var answer = await Web.Send(new WebRequest { Method = "GET", Url = visit.Address.AbsoluteUri }, s_patience);
        // During the wait the page may have been closed, which leaves View null, or another may
        // have been opened.
        if (_visit != visit)
            return;
        if (answer is { Succeeded: true, Status: 200 })
            Report("init", "url", visit.Address.OriginalString);
        else
            ShowOutOfReach(visit, () => Load(visit));
    }

    /// <summary>The first time the page begins with it. Later only its tokens have changed.</summary>
    void TellState(string script)
    {
        if (_visit is not { } visit || PageState.Read(script) is not { } state)
            return;
        // Must be read before the state is stored, or no script would count as the first and
        // "open" would never be posted.
        var isFirst = visit.State == null;
        visit.State = state;
        if (isFirst)
            Act(visit, "open", []);
    }

    void Press(string action)
    {
        if (_visit is not { } visit)
            return;
        // The button closes nothing itself. It sends the SDK a message, and the page stays until
        // the SDK calls close.
        if (action == "close")
            Report("message", "data", "close");
        else if (action == "retry")
            visit.Retry();
        else
            Act(visit, action, View!.Fields);
    }

    async void Act(Visit visit, string action, Dictionary<string, string> fields)
    {
        View!.ShowBusy();
        // The leading slash replaces the whole path and query: an address ending in /shop/pay?x=1
        // posts to /page/act on the same host.
        var request = new WebRequest
        {
            Method = "POST",
            Url = new Uri(visit.Address, "/page/act").AbsoluteUri,
            ContentType = "application/json",
            Body = Json.WriteBytes(new PageRequest { page = visit.Page, action = action, state = visit.State!, fields = fields }),
        };
        await Web.Send(request, s_patience);
        if (_visit != visit)
            return;
        if (Read(request) is not { } document)
        {
            ShowOutOfReach(visit, () => Act(visit, action, fields));
            return;
        }
        // A page that is over stays as it is until the SDK has closed it.
        if (document.name != "done")
            View.Show(document);
        // Comes after Show, since a message can make the SDK close the page from inside Report,
        // and View is null from then on.
        foreach (var message in document.messages)
            Report("message", "data", message);
    }

    /// <summary>
    /// Null stands for a failed request, a status other than 200 or unreadable JSON; Act answers
    /// all of them with the out-of-reach page.
    /// </summary>
    static PageDocument? Read(WebRequest answer)
    {
        if (answer is not { Succeeded: true, Status: 200 })
            return null;
        try
        {
            return Json.Read<PageDocument>(answer.Answer);
        }
        catch (JsonException error)
        {
            Log.Warning($"[VANTORA SDK] The platform sent a page that can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>
    /// The retry holds the action and fields of the failed request, because showing this page
    /// clears the inputs they were read from.
    /// </summary>
    void ShowOutOfReach(Visit visit, Action retry)
    {
        visit.Retry = retry;
        View!.Show(OutOfReachPage.In(SdkManager.Instance.Language));
    }

    /// <summary>
    /// Only the value is escaped, so that it can't break the pairs apart: "a&amp;b" arrives as
    /// event=message&amp;data=a%26b.
    /// </summary>
    void Report(string what, string key = "", string value = "") => JavaRuntime.SendMessage(
        _listener, _method, key.Length == 0 ? $"event={what}" : $"event={what}&{key}={Uri.EscapeDataString(value)}");

    /// <summary>One opening of a page; what still arrives for an earlier one is dropped.</summary>
    sealed class Visit(Uri address)
    {
        public Uri Address => address;
        public string Page => address.AbsolutePath.EndsWith(ApiPath.PaymentPage, StringComparison.Ordinal) ? "payment" : "default";
        public PageState? State { get; set; }
        public Action Retry { get; set; } = () => { };
    }

    sealed class PageRequest
    {
        public string page = "";
        public string action = "";
        public PageState state = new();
        public Dictionary<string, string> fields = [];
    }
}
