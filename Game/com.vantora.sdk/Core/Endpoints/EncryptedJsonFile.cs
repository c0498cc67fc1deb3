namespace Vantora.Core;

using System.Security.Cryptography;
using System.Text;

public interface IEncryptedJsonFile
{
    string Path { get; }
    DES DESProvider { get; }
    bool IsExist { get; }
    void Encrypt(string contents);
    string? Decrypt();
}

/// <summary>A text kept as bare DES-CBC bytes. Trouble is logged, never thrown: an unreadable file is removed and counts as empty.</summary>
public sealed class EncryptedJsonFile : IEncryptedJsonFile
{
    /// <summary>Some systems refuse this old cipher: that costs the cache, not the login.</summary>
    private readonly Lazy<ICryptoTransform> _encryptor;
    private readonly Lazy<ICryptoTransform> _decryptor;
    private readonly ILogger _logger;

    public EncryptedJsonFile(string path, string key, string iv, ILogger? logger)
    {
        Path = path;
        DESProvider = DES.Create();
        DESProvider.Mode = CipherMode.CBC;
        DESProvider.Padding = PaddingMode.PKCS7;
        DESProvider.Key = Encoding.ASCII.GetBytes(key);
        DESProvider.IV = Encoding.ASCII.GetBytes(iv);
        _encryptor = new(() => DESProvider.CreateEncryptor());
        _decryptor = new(() => DESProvider.CreateDecryptor());
        _logger = logger ?? new LoggerProvider("Vantora SDK").GetLogger("EncryptedJsonFile");
    }

    public string Path { get; }
    public DES DESProvider { get; }
    public bool IsExist => File.Exists(Path);

    public void Encrypt(string contents)
    {
        try
        {
            var plain = Encoding.UTF8.GetBytes(contents);
            PrivateFile.Write(Path, _encryptor.Value.TransformFinalBlock(plain, 0, plain.Length));
        }
        catch (Exception error)
        {
            _logger.Error(error);
        }
    }

    public string? Decrypt()
    {
        if (!IsExist) return null;
        try
        {
            var cipher = File.ReadAllBytes(Path);
            return Encoding.UTF8.GetString(_decryptor.Value.TransformFinalBlock(cipher, 0, cipher.Length));
        }
        catch (Exception error)
        {
            _logger.Error(error);
            PrivateFile.TryDelete(Path);
            return "";
        }
    }
}
