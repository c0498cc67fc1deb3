namespace CopperKettle.Tests.Server;

using NSServer;

public class CipherTests
{
    [Fact]
    public void A_key_of_the_cipher_has_whole_bytes_and_what_it_seals_opens_again()
    {
        Assert.Contains("The binary key cannot have an odd number of digits", Assert.Throws<ArgumentException>(() => Cryptography.SetKey(new string('a', 47))).Message);
        Cryptography.SetKey("000102030405060708090A0b0c0d0e0f1011121314151617");
        Assert.Equal("VbfDqnIdTkxsW5RTz7+wdw==", Cryptography.Encrypt("""{"a":1}"""));
        Assert.Equal("""{"a":1}""", Cryptography.Decrypt("VbfDqnIdTkxsW5RTz7+wdw=="));
        Assert.Null(Cryptography.Decrypt("file not found"));
        Assert.Equal([1, 2, 3], Cryptography.Decrypt(Cryptography.Encrypt([1, 2, 3])!));
    }
}
