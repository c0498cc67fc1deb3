namespace CopperKettle.Backend;

using System.Security.Cryptography;
using System.Text;

/// The form in which the game and its backend write to each other: AES-192 in single blocks, as Base64.
sealed class Cipher(string hexKey)
{
    readonly byte[] key = Convert.FromHexString(hexKey);

    public string Encrypt(string text)
    {
        using var aes = Create();
        return Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(text), PaddingMode.PKCS7));
    }

    /// Null when the text isn't ours.
    public string? Decrypt(string base64)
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

    Aes Create()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
