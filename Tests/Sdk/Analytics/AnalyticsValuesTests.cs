/*
 * Checks the small helpers that clean up values before they are sent or logged: language codes,
 * screen density, log lines and message keys. They are called directly with literal input, without
 * a pipeline, clock or store, and no state passes between tests. The tables hold the edge cases,
 * so a changed rule shows up as a failing row.
 */
namespace Vantora.Tests.Analytics;

using System.Globalization;
using Vantora.Analytics;

public sealed class AnalyticsValuesTests
{
    /// <summary>
    /// The part before the first hyphen or underscore is trimmed, lowercased and kept only if it is
    /// two letters, so -en, with nothing in front, gives empty text. The old codes iw, in and ji
    /// become he, id and yi.
    /// </summary>
    [Theory]
    [InlineData("en-US", "en")]
    [InlineData("pt_BR", "pt")]
    [InlineData(" IW ", "he")]
    [InlineData("in-ID", "id")]
    [InlineData("ji", "yi")]
    [InlineData("zh-Hant-TW", "zh")]
    [InlineData("fil", "")]
    [InlineData("e1", "")]
    [InlineData("-en", "")]
    [InlineData("  ", "")]
    [InlineData(null, "")]
    public void LanguagesAreTwoLetters(string? raw, string expected) => Assert.Equal(expected, IsoLanguageNormalizer.Normalize(raw));

    /// <summary>
    /// The culture comes from a delegate, which lets the test hand in null or an exception. Both
    /// give empty text, as does the invariant culture, whose name is empty.
    /// </summary>
    [Fact]
    public void AnUnknownCultureIsNoLanguage()
    {
        Assert.Equal("ko-KR", new CurrentCultureLanguageDetector(() => new CultureInfo("ko-KR")).GetCurrentLanguage());
        Assert.Equal("", new CurrentCultureLanguageDetector(() => CultureInfo.InvariantCulture).GetCurrentLanguage());
        Assert.Equal("", new CurrentCultureLanguageDetector(() => null).GetCurrentLanguage());
        Assert.Equal("", new CurrentCultureLanguageDetector(() => throw new CultureNotFoundException()).GetCurrentLanguage());
    }

    /// <summary>
    /// A missing value is derived from a known one at 160 dpi per unit: 2.625 * 160 = 420, and
    /// back, 420 / 160 = 2.625, which becomes 3. Known values stay even if they disagree, as in the
    /// row with 3 and 560. With nothing known, or a density as tiny as 0.001, the result is 1 and
    /// 160.
    /// </summary>
    [Theory]
    // density, class, measured -> whole density, class, measured
    [InlineData(2.625f, 0, 0, 3, 420, 420)]
    [InlineData(2.5f, 0, 0, 3, 400, 400)]
    [InlineData(0.75f, 0, 0, 1, 120, 120)]
    [InlineData(0, 420, 0, 3, 420, 420)]
    [InlineData(0, 480, 0, 3, 480, 480)]
    [InlineData(0, 0, 401.5f, 3, 402, 401.5)]
    [InlineData(3, 560, 537.4f, 3, 560, 537.4000244140625)]
    [InlineData(0, 0, 0, 1, 160, 160)]
    [InlineData(0.001f, 0, 0, 1, 160, 160)]
    public void ScreenDensityIsFilledInFromWhatIsKnown(float density, int densityDpi, float dpi, int expected, int expectedDpiClass, double expectedDpi)
    {
        var snapshot = new AnalyticsSystemInfoSnapshot { Density = density, DensityDpi = densityDpi, Dpi = dpi };

        // The order matters: the dpi class falls back on the whole density, and the measured dpi
        // on the class.
        var whole = AnalyticsDensityNormalizer.NormalizeDensityInt(snapshot);
        var dpiClass = AnalyticsDensityNormalizer.NormalizeDensityDpiInt(snapshot, whole);

        Assert.Equal((expected, expectedDpiClass, expectedDpi),
            (whole, dpiClass, AnalyticsDensityNormalizer.NormalizeDpi(snapshot, dpiClass)));
    }

    /// <summary>
    /// Only the value is replaced. Spacing around the colon stays, escaped quotes do not end the
    /// value early, and an escaped appKey inside another string is not taken for the property.
    /// </summary>
    [Theory]
    [InlineData("""{"appKey":"s3cret","a":1}""", """{"appKey":"<redacted>","a":1}""")]
    [InlineData("""{"appKey" : "s3\"c\\","a":"b"}""", """{"appKey" : "<redacted>","a":"b"}""")]
    [InlineData("""{"orderId":"\"appKey\":1","appKey":"s3cret"}""", """{"orderId":"\"appKey\":1","appKey":"<redacted>"}""")]
    [InlineData("""{"appKey":17}""", """{"appKey":17}""")]
    [InlineData("""{"appKey":"open""", """{"appKey":"open""")]
    [InlineData("""{"appKey":""", """{"appKey":""")]
    [InlineData("""{"a":1}""", """{"a":1}""")]
    [InlineData("", "<empty>")]
    [InlineData(null, "<null>")]
    public void NoTransportLineShowsTheApplicationKey(string? payload, string shown) =>
        Assert.Equal(
            $"Analytics transport action=send outcome=retry-dispatching mode=network messageType=LOGIN correlationId=7 rawPayload={shown}",
            AnalyticsLogMessages.TransportSend("network", "LOGIN", "7", payload, isRetry: true));

    [Fact]
    public void LogLinesHaveOneForm()
    {
        Assert.Equal(
            "Analytics lifecycle action=initialize outcome=skipped detail=no key",
            AnalyticsLogMessages.Lifecycle("initialize", "skipped", "no key"));
        // Null and empty text are shown as different markers in the fixed fields, while a blank
        // detail is left out altogether.
        Assert.Equal("Analytics runtime action=<null> outcome=<empty>", AnalyticsLogMessages.Runtime(null, "", " "));
        Assert.Equal(
            "Analytics queue action=retry outcome=dropped messageType=LIVENESS correlationId=s1 retryCount=61 detail=too often",
            AnalyticsLogMessages.Queue("retry", "dropped", "LIVENESS", "s1", "too often", 61));
        Assert.Equal(
            "Analytics transport action=receive outcome=failed mode=network messageType=LOGIN correlationId=<null> statusCode=503 errorMessage=busy rawResponse=<empty>",
            AnalyticsLogMessages.TransportReceive("network", "LOGIN", null, "", false, "503", "busy", isRetry: false));
    }

    /// <summary>
    /// A missing type becomes EVENT, and a blank correlation id is replaced by 32 generated hex
    /// digits, so only its pattern can be checked. The colon separates the two parts, which is why
    /// a type containing one is refused.
    /// </summary>
    [Fact]
    public void MessageKeysJoinTypeAndCorrelation()
    {
        Assert.Equal("LOGIN:7", AnalyticsPendingMessage.BuildMessageKey("LOGIN", "7"));
        Assert.Equal("EVENT:7", AnalyticsPendingMessage.BuildMessageKey(null, "7"));
        Assert.Matches("^CHARGE:[0-9a-f]{32}$", AnalyticsPendingMessage.BuildMessageKey("CHARGE", " "));
        Assert.Throws<ArgumentException>("messageType", () => AnalyticsPendingMessage.BuildMessageKey("A:B", "7"));
    }
}
