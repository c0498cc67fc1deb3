namespace CopperKettle.Backend;

using System.Text;

/// <summary>What goes back to the client.</summary>
sealed record Answer(int Status, string Type, ReadOnlyMemory<byte> Body)
{
    /// <summary>The game's own requests are answered under the shared cipher. Its failures are not: the client reads them as they are.</summary>
    public static Answer Sealed(Cipher cipher, string json) => Plain(cipher.Encrypt(json));

    public static Answer Plain(string text, int status = 200) => new(status, "text/plain", Encoding.UTF8.GetBytes(text));

    public static Answer Html(string page) => new(200, "text/html", Encoding.UTF8.GetBytes(page));

    public static Answer Json(string json, int status = 200) => new(status, "application/json", Encoding.UTF8.GetBytes(json));
}

/// <summary>Ends a request early with a failure that the client may read.</summary>
sealed class Refusal(int status, string text) : Exception(text)
{
    public int Status => status;
}
