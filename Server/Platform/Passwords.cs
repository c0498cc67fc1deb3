namespace CopperKettle.Backend;

using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>Slow salted hashes, one at a time: guessing costs the guesser, not the game.</summary>
static class Passwords
{
    const int Rounds = 600_000, SaltBytes = 16, HashBytes = 32;
    static readonly SemaphoreSlim turn = new(1);

    public static async Task<string> Hash(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltBytes);
        return $"{Rounds}.{Convert.ToHexStringLower(salt)}.{Convert.ToHexStringLower(await Derive(password, salt, Rounds))}";
    }

    /// <summary>Takes as long for a name that doesn't exist (no hash) as for a wrong password.</summary>
    public static async Task<bool> Matches(string password, string? hash)
    {
        var parts = hash?.Split('.') ?? [$"{Rounds}", new string('0', SaltBytes * 2), ""];
        var derived = await Derive(password, Convert.FromHexString(parts[1]), int.Parse(parts[0], CultureInfo.InvariantCulture));
        return CryptographicOperations.FixedTimeEquals(derived, Convert.FromHexString(parts[2]));
    }

    static async Task<byte[]> Derive(string password, byte[] salt, int rounds)
    {
        if (!await turn.WaitAsync(TimeSpan.FromSeconds(5))) throw new Refusal(429, "too many attempts");
        try
        {
            return Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password.Normalize()), salt, rounds, HashAlgorithmName.SHA256, HashBytes);
        }
        finally
        {
            turn.Release();
        }
    }
}
