namespace Vantora.Core;

using Vantora.FloatingButton;

/// <summary>Functions and figures of the engine side that a game may replace.</summary>
public class HollixHostLogicOptions
{
    public Func<string, DeepLinkMessage> DeepLinkParser { get; set; } = DeepLinkMessageParser.Parse;

    public Func<string, ZembraTokenResponseModel?> ZembraPayloadParser { get; set; } =
        payload => ZembraPayloadDecoder.DecodeAndDeserialize<ZembraTokenResponseModel>(payload);

    public Func<NetworkRequestOptions, string> NetworkRequestUrlBuilder { get; set; } = NetworkRequestBuilder.BuildUrl;

    public Func<NetworkRequestOptions, Dictionary<string, string>> NetworkRequestHeadersBuilder { get; set; } =
        NetworkRequestBuilder.BuildHeaders;

    public Func<WebViewLayoutRequest, WebViewLayoutResult> WebViewLayoutCalculator { get; set; } = WebViewLayoutPolicy.Calculate;
    public float WebViewLoggedInWidthRatio { get; set; } = 0.75f;
    public ShakeDetectionConfig ShakeDetectionConfig { get; set; } = new();

    public Func<ShakeDetectionState, ShakeDetectionSample, ShakeDetectionConfig, bool> ShakeDetectionEvaluator { get; set; } =
        ShakeDetector.Detect;
}
