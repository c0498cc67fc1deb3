namespace Vantora.Core;

/// <summary>Which page to open, and what the player is to do there.</summary>
public class SdkWebViewOpenRequest
{
    public WebViewPage Page { get; set; }
    public bool StartCloseListener { get; set; } = true;
    public bool StartLoginSession { get; set; }
    public bool StartGuestBindSession { get; set; }
    public bool IsFloatingButtonAccountWebView { get; set; }
}
