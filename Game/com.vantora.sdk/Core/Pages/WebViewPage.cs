namespace Vantora.Core;

public enum WebViewPage
{
    /// <summary>Login, account and guest binding: the platform decides by who is logged in.</summary>
    Default = 0,

    /// <summary>Top-up.</summary>
    Payment = 1,
}

public interface IWebViewUrlProvider
{
    string GetUrl(WebViewPage page);
}
