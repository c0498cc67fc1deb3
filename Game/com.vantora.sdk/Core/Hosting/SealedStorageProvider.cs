namespace Vantora.Core;

using System.Security.Cryptography;
using System.Text;

/// Keeps the values of a few keys sealed in the store below, with a key that lies in a file of its own.
/// A value that can't be opened reads as empty: the player logs in again.
public sealed class SealedStorageProvider(IStorageProvider store, string keyPath, params string[] sealedKeys) : IStorageProvider
{
    private const int KeySize = 32;
    private const int NonceSize = 12;
    private const int TagSize = 16;

    /// The player's session in any host's store; the key lies in the given folder.
    public static SealedStorageProvider ForTokens(IStorageProvider store, string folder) =>
        new(store, Path.Combine(folder, "sdk-session.key"), TokenService.PREF_ACCESS_TOKEN, TokenService.PREF_REFRESH_TOKEN);

    public bool Exists(string key) => store.Exists(key);
    public void Delete(string key) => store.Delete(key);
    public void Save() => store.Save();

    public string? GetString(string key, string? defaultValue)
    {
        var value = store.GetString(key, defaultValue);
        return IsSealed(key) && store.Exists(key) && !string.IsNullOrEmpty(value) ? Open(key, value) : value;
    }

    public void SetString(string key, string? value) =>
        store.SetString(key, IsSealed(key) && !string.IsNullOrEmpty(value) ? Seal(key, value) : value);

    private bool IsSealed(string key) => sealedKeys.Contains(key, StringComparer.Ordinal);

    private string Seal(string name, string value)
    {
        var plain = Encoding.UTF8.GetBytes(value);
        var box = new byte[NonceSize + TagSize + plain.Length];
        RandomNumberGenerator.Fill(box.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(ReadKey() ?? CreateKey(), TagSize);
        cipher.Encrypt(box.AsSpan(0, NonceSize), plain, box.AsSpan(NonceSize + TagSize), box.AsSpan(NonceSize, TagSize), Encoding.UTF8.GetBytes(name));
        return Convert.ToBase64String(box);
    }

    private string Open(string name, string value)
    {
        try
        {
            if (ReadKey() is not { } key) return "";
            var box = Convert.FromBase64String(value);
            var plain = new byte[box.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(key, TagSize);
            cipher.Decrypt(box.AsSpan(0, NonceSize), box.AsSpan(NonceSize + TagSize), box.AsSpan(NonceSize, TagSize), plain, Encoding.UTF8.GetBytes(name));
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or CryptographicException or OverflowException)
        {
            return "";
        }
    }

    private byte[]? ReadKey() =>
        File.Exists(keyPath) && File.ReadAllBytes(keyPath) is { Length: KeySize } key ? key : null;

    private byte[] CreateKey()
    {
        var key = RandomNumberGenerator.GetBytes(KeySize);
        PrivateFile.Write(keyPath, key);
        return key;
    }
}
