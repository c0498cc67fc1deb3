namespace Vantora.Core;

/// <summary>What a build knows of the platform before it has asked anyone.</summary>
public sealed class EndpointSettings
{
    /// <summary>Ends in "/".</summary>
    public string ApiBase { get; set; } = ApiPath.EndpointDefault;

    /// <summary>The document that names the platform's current addresses, and its mirror.</summary>
    public string[] RemoteConfigurations { get; set; } =
        [ApiPath.EndpointDefault + "conf/v2/config", ApiPath.EndpointDefault + "conf/v2/config"];

    /// <summary>A platform that answers everything at one address, which ends in "/".</summary>
    public static EndpointSettings At(string apiBase) => new()
    {
        ApiBase = apiBase,
        RemoteConfigurations = [apiBase + "conf/v2/config", apiBase + "conf/v2/config"],
    };

    /// <summary>The host knows where its platform is now. An address of an earlier start may belong to somebody else since.</summary>
    public bool IsCertain { get; set; }

    /// <summary>Eight ASCII characters. A cache written with another key is discarded.</summary>
    public string CacheKey { get; set; } = "Wd7#kPz2";
    public string CacheIv { get; set; } = "Hx3!mQv9";

    internal APIConfig Defaults() => new() { config = [.. RemoteConfigurations], login = [ApiBase] };
}
