namespace Vantora.Core;

/// <summary>The platform's addresses, as downloaded and as saved.</summary>
[Serializable]
public class APIConfig
{
    /// <summary>Where to ask for fresh settings, in order.</summary>
    public string[]? config;

    /// <summary>API base addresses, in order.</summary>
    public string[]? login;

    internal bool IsSameAs(APIConfig other) => SameList(config, other.config) && SameList(login, other.login);

    private static bool SameList(string[]? a, string[]? b) => (a ?? []).SequenceEqual(b ?? []);
}
