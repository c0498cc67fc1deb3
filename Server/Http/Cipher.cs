namespace CopperKettle.Backend;

using System.Buffers;
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

/// <summary>The form in which the game and its backend write to each other: AES-192 in single blocks, as Base64.</summary>
sealed class Cipher(string hexKey)
{
    readonly byte[] key = Convert.FromHexString(hexKey);

    public string Encrypt(string text)
    {
        using var aes = Create();
        return Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(text), PaddingMode.PKCS7));
    }

    /// <summary>Null when the text isn't ours.</summary>
    public string? Decrypt(string base64)
    {
        using var text = new Loan();
        text.Add(new(Encoding.UTF8.GetBytes(base64)));
        return Open(text) ? Encoding.UTF8.GetString(text.Filled) : null;
    }

    /// <summary>Puts the plain text in the place of the sealed one; false when it isn't ours.</summary>
    public bool Open(Loan text)
    {
        if (Base64.DecodeFromUtf8InPlace(text.Filled, out var length) != OperationStatus.Done) return false;
        text.Length = length;
        try
        {
            using var aes = Create();
            text.Length = aes.DecryptEcb(text.Filled, text.Filled, PaddingMode.PKCS7);
            return true;
        }
        catch (CryptographicException)
        {
            return false;
        }
    }

    Aes Create()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
