namespace NSServer;

using System.Security.Cryptography;
using System.Text;

/// <summary>The cipher that game and game server share: AES in ECB mode, Base64 on the wire.</summary>
public static class Cryptography
{
    const string Failed = "Encryption Failed";
    static byte[] key = [];

    /// <summary>48 hexadecimal digits.</summary>
    public static void SetKey(string digits)
    {
        var bytes = StringToByteArray(digits);
        if (bytes.Length != 24) throw new ArgumentException("The cipher key must have 48 hexadecimal digits.");
        key = bytes;
    }

    public static byte[] StringToByteArray(string hex)
    {
        if (hex.Length % 2 == 1) throw new ArgumentException("The binary key cannot have an odd number of digits");
        return Convert.FromHexString(hex);
    }

    /// <summary>None when it fails; then nothing must be sent.</summary>
    public static string? Encrypt(string plain) => Encrypt(Encoding.UTF8.GetBytes(plain)) is { } bytes ? Convert.ToBase64String(bytes) : null;

    public static byte[]? Encrypt(byte[] plain)
    {
        try
        {
            using var aes = Create();
            return aes.EncryptEcb(plain, PaddingMode.PKCS7);
        }
        catch (CryptographicException error)
        {
            Log.Exception($"[Cryptography] {Failed}", error);
            return null;
        }
    }

    /// <summary>None for what isn't of this cipher: the server may answer in plain text.</summary>
    public static string? Decrypt(string base64)
    {
        try
        {
            using var aes = Create();
            return Encoding.UTF8.GetString(aes.DecryptEcb(Convert.FromBase64String(base64), PaddingMode.PKCS7));
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return null;
        }
    }

    public static byte[]? Decrypt(byte[] encrypted)
    {
        try
        {
            using var aes = Create();
            return aes.DecryptEcb(encrypted, PaddingMode.PKCS7);
        }
        catch (CryptographicException)
        {
            Log.Error("Decryption byte Failed");
            return null;
        }
    }

    static Aes Create()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
