namespace NSServer;

/// <summary>Where the game's server is. Set by the host before the first scene.</summary>
public static class ServerAddresses
{
    static string baseAddress = "http://127.0.0.1:47376";

    /// <summary>Without a "/" at its end.</summary>
    public static string Base { get => baseAddress; set => baseAddress = value.TrimEnd('/'); }
}
