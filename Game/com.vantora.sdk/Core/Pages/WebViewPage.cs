namespace Vantora.Core;

public enum WebViewPage
{
    /// Login, account and guest binding: the platform decides by who is logged in.
    Default = 0,

    /// Top-up.
    Payment = 1,
}

public interface IWebViewUrlProvider
{
    string GetUrl(WebViewPage page);
}
