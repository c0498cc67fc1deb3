namespace Vantora.Core;

using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Keeps the values of a few keys sealed in the store below, with a key that lies in a file of its own.
/// A value that can't be opened reads as empty: the player logs in again.
/// </summary>
public sealed class SealedStorageProvider(IStorageProvider store, string keyPath, params string[] sealedKeys) : IStorageProvider
{
    private const int KeySize = 32;
    private const int NonceSize = 12;
    private const int TagSize = 16;

    /// <summary>The player's session in any host's store; the key lies in the given folder.</summary>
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

    /// <summary>The box: nonce, tag, cipher text. The name is sealed in, so that values can't change places.</summary>
    private string Seal(string name, string value)
    {
        if ((ReadKey() ?? CreateKey()) is not { } key) return "";
        var plain = Encoding.UTF8.GetBytes(value);
        var nonce = RandomNumberGenerator.GetBytes(NonceSize);
        var tag = new byte[TagSize];
        var text = new byte[plain.Length];
        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(nonce, plain, text, tag, Encoding.UTF8.GetBytes(name));
        return Convert.ToBase64String([.. nonce, .. tag, .. text]);
    }

    private string Open(string name, string value)
    {
        try
        {
            var box = Convert.FromBase64String(value);
            if (box.Length < NonceSize + TagSize || ReadKey() is not { } key) return "";
            var plain = new byte[box.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(key, TagSize);
            var nonce = box.AsSpan(0, NonceSize);
            var tag = box.AsSpan(NonceSize, TagSize);
            cipher.Decrypt(nonce, box.AsSpan(NonceSize + TagSize), tag, plain, Encoding.UTF8.GetBytes(name));
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return "";
        }
    }

    /// <summary>None when there is none, or when it can't be read: then a new one takes its place.</summary>
    private byte[]? ReadKey()
    {
        try
        {
            if (!File.Exists(keyPath)) return null;
            byte[] key = [];
            BusyFile.WhenFree(() => key = File.ReadAllBytes(keyPath), BusyFile.LongestCopy);
            return key.Length == KeySize ? key : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>None when it can't be kept. Then the login is good for this session only.</summary>
    private byte[]? CreateKey()
    {
        var key = RandomNumberGenerator.GetBytes(KeySize);
        try
        {
            PrivateFile.Write(keyPath, key);
            return key;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
