namespace Vantora.Tests;

using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using CopperKettle.Backend;

static class GameLogin
{
    /// <summary>Logs in to the game's own server, as the game does, and tells the number of the player's shop: only a shop that is there can be linked.</summary>
    public static async Task<string> OpenShopAsync(this LocalServer server, string accessToken)
    {
        using var aes = Aes.Create();
        aes.Key = Convert.FromHexString(server.Settings.CipherKey);
        var login = Encoding.UTF8.GetBytes($$"""{"accessToken":"{{accessToken}}","deviceId":"device"}""");
        using var web = new HttpClient();
        using var answer = await web.PostAsync($"{server.Address}api/vantora/login", new StringContent(Convert.ToBase64String(aes.EncryptEcb(login, PaddingMode.PKCS7))));
        using var player = JsonDocument.Parse(aes.DecryptEcb(Convert.FromBase64String(await answer.Content.ReadAsStringAsync()), PaddingMode.PKCS7));
        return player.RootElement.GetProperty("playerId").GetString()!;
    }
}
