/*
 * Pins the JSON that the native pipeline sends, down to property order and number format, and the
 * values it falls back on when a device leaves something out. Each test gives the bench a device
 * snapshot, starts it, and reads the raw text from Sent, where the pipeline merges the snapshot
 * with the language, session and player. Two tests compare the whole text, so adding, moving or
 * reformatting a property breaks them, while the last looks properties up by name.
 */
namespace Vantora.Tests.Analytics;

using System.Text.Json;
using Vantora.Analytics;

public sealed class AnalyticsNativePayloadTests
{
    [Fact]
    public async Task ADesktopsStartHasThisVeryText()
    {
        var bench = new TelemetryBench(language: "en-GB")
        {
            Device = new AnalyticsSystemInfoSnapshot
            {
                AndroidId = "a1",
                DeviceId = "d1",
                PackageName = "com.copperkettle.shop",
                VersionName = "1.0.0",
                Width = 1280,
                Height = 720,
                DeviceModel = "Desktop",
                DeviceBrand = "Desktop",
                OsVersion = "Linux",
            },
        };

        await bench.StartAsync();

        // The snapshot has no density, so it counts as 1: the points equal the pixels and the dpi
        // is 160. The missing version code becomes 1.2, the missing network becomes unknown, and
        // en-GB is cut to en without filling the country.
        Assert.Equal(
            """{"action":"appStart","appKey":"key","androidId":"a1","deviceId":"d1","sessionId":"id1","network":"unknown","useVPN":false,"packageName":"com.copperkettle.shop","versionName":"1.0.0","versionCode":"1.2","width":1280,"height":720,"widthPixels":1280,"heightPixels":720,"widthPoint":1280,"heightPoint":720,"scale":1,"nativeScale":1,"density":1,"densityDpi":160,"dpi":160,"deviceModel":"Desktop","deviceBrand":"Desktop","osVersion":"Linux","osType":1,"lang":"en","country":"","userId":"","platformUserId":""}""",
            Assert.Single(bench.Sent));
    }

    /// <summary>
    /// Covers a snapshot with fractional density and text that needs escaping, and puts the
    /// charge's own properties right after the action, ahead of the device values.
    /// </summary>
    [Fact]
    public async Task AChargeFromAPhoneTellsWhatWasBoughtAndEveryDeviceValue()
    {
        var bench = new TelemetryBench(language: "in-ID")
        {
            Device = new AnalyticsSystemInfoSnapshot
            {
                AndroidId = "a1",
                DeviceId = "d1",
                PackageName = "p",
                VersionName = "v",
                VersionCode = 42,
                Width = 1080,
                Height = 2400,
                HeightPoint = 411.42857142857144,
                Density = 2.75f,
                NativeScale = 1.33f,
                Country = "ID",
                OsVersion = "14",
                DeviceModel = "A\"b\\c\td\f",
                DeviceBrand = "Größe",
                Network = "wifi",
                UsesVpn = true,
            },
        };
        await bench.StartAsync();
        await bench.Pipeline.LoginAsync("g7", "p9", default);

        await bench.Pipeline.ChargeAsync("o1", "USD", 5, "coins", default);

        // Density 2.75 gives 2.75 * 160 = 440 dpi and a whole density of 3. The width in points is
        // 1080 / 2.75 in float precision, hence 392.72726440429688, whereas the height in points
        // is given and is not recomputed. The old code in becomes id. A raw string takes no
        // escapes, so ~ marks where the form feed goes.
        Assert.Equal(
            """{"action":"charge","orderId":"o1","currencyCode":"USD","amount":5,"product":"coins","appKey":"key","androidId":"a1","deviceId":"d1","sessionId":"id1","network":"wifi","useVPN":true,"packageName":"p","versionName":"v","versionCode":"42","width":1080,"height":2400,"widthPixels":1080,"heightPixels":2400,"widthPoint":392.72726440429688,"heightPoint":411.42857142857144,"scale":2.75,"nativeScale":1.3300000429153442,"density":3,"densityDpi":440,"dpi":440,"deviceModel":"A\"b\\c\td~","deviceBrand":"Größe","osVersion":"14","osType":1,"lang":"id","country":"ID","userId":"g7","platformUserId":"p9"}""".Replace('~', '\f'),
            bench.Sent[^1]);
        // The snapshot is stored as the device told it, with zeros and an empty language where the
        // payload has computed values. Floats keep their short form here, 1.33, but are widened to
        // double in the payload.
        Assert.Contains(("vantora.analytics.systemSnapshot",
            """{"androidId":"a1","deviceId":"d1","packageName":"p","versionName":"v","versionCode":42,"width":1080,"height":2400,"widthPoint":0,"heightPoint":411.42857142857144,"densityDpi":0,"density":2.75,"nativeScale":1.33,"language":"","country":"ID","osVersion":"14","deviceModel":"A\"b\\c\td~","deviceBrand":"Größe","network":"wifi","usesVpn":true,"dpi":0,"systemUuid":""}""".Replace('~', '\f')), bench.Written);
    }

    /// <summary>
    /// The culture's language wins over the device's, which helps out when the culture is empty.
    /// When neither yields two letters, as with fil, the result is en. The system UUID serves as
    /// androidId except on Android, where it stays empty.
    /// </summary>
    [Theory]
    [InlineData(AnalyticsPlatformKind.Android, "", "de", "de", "fr", "stored")]
    [InlineData(AnalyticsPlatformKind.WebGL, "uuid", "", "fr", "fr", "stored")]
    [InlineData(AnalyticsPlatformKind.Windows, "uuid", "fil", "en", "fil", "stored")]
    public async Task FillsInWhatADeviceDoesNotTell(
        AnalyticsPlatformKind platform, string androidId, string culture, string language, string deviceLanguage, string deviceId)
    {
        var bench = new TelemetryBench(platform, language: culture)
        {
            Device = new AnalyticsSystemInfoSnapshot { SystemUuid = "uuid", Language = deviceLanguage },
        };

        await bench.StartAsync();

        var body = JsonDocument.Parse(bench.Sent[0]).RootElement;
        // The device id comes from the store in each case, even though a system UUID is at hand.
        Assert.Equal([androidId, deviceId, "Kettle", "1.2", "1.2", language],
            new[] { "androidId", "deviceId", "packageName", "versionName", "versionCode", "lang" }.Select(name => body.GetProperty(name).GetString()));
    }
}
