namespace NSVantora.Model;

/// <summary>What the build for the publishing platform is made with.</summary>
public static class VantoraConfig
{
    public const int GameId = 376;
    public const string PlatformName = "VANTORA", CurrencyName = "VCoin";
    public const int VcoinPerUsd = 66;

    /// <summary>32 hexadecimal digits; blank switches the platform's statistics off.</summary>
    public static string OrvelAppKey { get; set; } = "";
    public static string MandatoryUpdateUrl { get; set; } = "";
    public static string CommunityUrl { get; set; } = "";

    public static int ToVcoin(int usdCents) => (usdCents * VcoinPerUsd + 50) / 100;
}
