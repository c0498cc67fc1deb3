namespace CopperKettle.Backend;

using System.Buffers.Text;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

/// <summary>The platform's access and refresh tokens: three parts, signed with this installation's own key.</summary>
sealed class Tokens(string hexKey, TimeProvider clock)
{
    static readonly TimeSpan accessLife = TimeSpan.FromDays(30), refreshLife = TimeSpan.FromDays(400);
    static readonly string header = Encode("""{"alg":"HS256","typ":"JWT"}""");
    readonly byte[] key = Convert.FromHexString(hexKey);

    public (string Access, string Refresh) Issue(long userId) =>
        (Sign(userId, "access", accessLife), Sign(userId, "refresh", refreshLife));

    /// <summary>The user, or 0 when the token isn't ours, has run out or is of the other kind.</summary>
    public long AccessUser(string token) => User(token, "access");

    public long RefreshUser(string token) => User(token, "refresh");

    string Sign(long userId, string kind, TimeSpan life)
    {
        var end = clock.GetUtcNow().Add(life).ToUnixTimeSeconds();
        var content = $"{header}.{Encode($$"""{"sub":"{{userId}}","kind":"{{kind}}","exp":{{end}}}""")}";
        return $"{content}.{Base64Url.EncodeToString(Signature(content))}";
    }

    long User(string token, string kind)
    {
        var cut = token.LastIndexOf('.');
        if (cut < 0) return 0;
        var expected = Base64Url.EncodeToString(Signature(token[..cut]));
        if (!CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(expected), Encoding.UTF8.GetBytes(token[(cut + 1)..]))) return 0;
        using var payload = JsonDocument.Parse(Base64Url.DecodeFromChars(token.Split('.')[1]));
        var content = payload.RootElement;
        if (content.GetProperty("kind").GetString() != kind) return 0;
        if (content.GetProperty("exp").GetInt64() <= clock.GetUtcNow().ToUnixTimeSeconds()) return 0;
        return long.Parse(content.GetProperty("sub").GetString()!, CultureInfo.InvariantCulture);
    }

    byte[] Signature(string content) => HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(content));

    static string Encode(string text) => Base64Url.EncodeToString(Encoding.UTF8.GetBytes(text));
}
