namespace CopperKettle.Tests.Server;

using CopperKettle.Backend;
using Vantora.Core;

public class NeighbourTests
{
    /// <summary>Two people share a computer, and the one who left the game running has the port that this player's game had before.</summary>
    [Fact]
    public async Task A_player_is_never_taken_to_the_platform_of_somebody_else()
    {
        var folder = Directory.CreateTempSubdirectory("neighbours-").FullName;
        // Not within this player's folder: it goes first, and Windows takes away nothing that is in use.
        var theirs = Directory.CreateTempSubdirectory("neighbours-").FullName;
        await using (var neighbour = LocalServer.Start(new() { DataFolder = theirs, ContentFolder = GameHost.ContentFolder, Port = 0 }))
        {
            var settings = new EndpointSettings();
            new EncryptedJsonFile(Path.Combine(folder, EndpointResolver.SDK_ENDPOINT_CACHE_FILE_NAME), settings.CacheKey, settings.CacheIv, null)
                .Encrypt($$"""{"config":["{{neighbour.Address}}conf/v2/config"],"login":["{{neighbour.Address}}"]}""");

            using var game = HeadlessGame.Start(new PreparedPlayer(), folder: folder);
            game.OpenShop();
        }
        Directory.Delete(theirs, recursive: true);
    }
}
