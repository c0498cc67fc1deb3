namespace Vantora.Core;

public sealed class SdkWebViewUrlProvider(IEndpointProvider? endpointProvider, string? defaultUrlOverride, string? paymentUrlOverride)
    : IWebViewUrlProvider
{
    private readonly IEndpointProvider? _endpointProvider = endpointProvider;
    private readonly string _defaultUrlOverride = defaultUrlOverride ?? "";
    private readonly string _paymentUrlOverride = paymentUrlOverride ?? "";

    public string GetUrl(WebViewPage page) => page == WebViewPage.Payment
        ? Choose(_paymentUrlOverride, ApiPath.PaymentPage)
        : Choose(_defaultUrlOverride, "");

    private string Choose(string urlOverride, string path) =>
        string.IsNullOrWhiteSpace(urlOverride) ? _endpointProvider?.BuildUrl(path) ?? path : urlOverride;
}
