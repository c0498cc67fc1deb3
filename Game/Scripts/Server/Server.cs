namespace NSServer;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>The game's line to its backend.</summary>
public sealed class Server : MonoController<Server>
{
    public Player Player { get; private set; } = new("0", "Player");

    /// <summary>The text of a table in the configuration bundle; empty when it has none.</summary>
    public static string GetData(string path) => "";
}

public sealed record Player(string Id, string Name);
