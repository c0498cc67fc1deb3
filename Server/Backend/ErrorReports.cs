namespace CopperKettle.Backend;

using System.Text.RegularExpressions;

/// <summary>The first error of each run, as the game reports it.</summary>
sealed partial class ErrorReports(string folder, TimeProvider clock)
{
    const int LargestReport = 4 << 20;
    readonly CappedLog log = new(Path.Combine(folder, "errors.log"), limit: 8 << 20);

    public async Task<Answer> Add(Request request)
    {
        var report = await request.Text(LargestReport);
        log.Append($"== {clock.GetUtcNow():u}{Secret().Replace(report, "…")}\n");
        return Answer.Plain("OK");
    }

    /// <summary>A login that slipped into a message: signed tokens, and whatever follows a token's name.</summary>
    [GeneratedRegex("""eyJ[\w-]+\.[\w-]+\.[\w-]+|(?<=(accessToken|refreshToken|xAuthToken|X-Auth-Token|password)["']?\s*[:=]\s*["']?)[^"'&\s,}]+""", RegexOptions.IgnoreCase)]
    private static partial Regex Secret();
}
