namespace Vantora.Core;

/// The platform's addresses, as downloaded and as saved.
[Serializable]
public class APIConfig
{
    /// Where to ask for fresh settings, in order.
    public string[]? config;

    /// API base addresses, in order.
    public string[]? login;

    internal bool IsSameAs(APIConfig other) => SameList(config, other.config) && SameList(login, other.login);

    private static bool SameList(string[]? a, string[]? b) => (a ?? []).SequenceEqual(b ?? []);
}
