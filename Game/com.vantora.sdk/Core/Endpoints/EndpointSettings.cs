namespace Vantora.Core;

/// What a build knows of the platform before it has asked anyone.
public sealed class EndpointSettings
{
    /// Ends in "/".
    public string ApiBase { get; set; } = ApiPath.EndpointDefault;

    /// The document that names the platform's current addresses, and its mirror.
    public string[] RemoteConfigurations { get; set; } =
        [ApiPath.EndpointDefault + "conf/v2/config", ApiPath.EndpointDefault + "conf/v2/config"];

    /// A platform that answers everything at one address, which ends in "/".
    public static EndpointSettings At(string apiBase) => new()
    {
        ApiBase = apiBase,
        RemoteConfigurations = [apiBase + "conf/v2/config", apiBase + "conf/v2/config"],
    };

    /// The host knows where its platform is now. An address of an earlier start may belong to somebody else since.
    public bool IsCertain { get; set; }

    /// Eight ASCII characters. A cache written with another key is discarded.
    public string CacheKey { get; set; } = "Wd7#kPz2";
    public string CacheIv { get; set; } = "Hx3!mQv9";

    internal APIConfig Defaults() => new() { config = [.. RemoteConfigurations], login = [ApiBase] };
}
