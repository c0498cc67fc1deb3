namespace NSServer;

using System.Text;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;

/// <summary>Sends the first error of a run to the server, with the profile it happened in.</summary>
public sealed class ServerLogError : View
{
    const long TooRich = 100_000;

    protected override void WhenEnabled() => Log.Written += LogEror;
    protected override void WhenDisabled() => Log.Written -= LogEror;

    void LogEror(LogLine line)
    {
        if (line.Level is not (LogLevel.Error or LogLevel.Exception)) return;
        Log.Written -= LogEror;
        // An error may come from any thread; the profile can only be read on this one.
        MainThread.Post(() => Report(line));
    }

    static void Report(LogLine line)
    {
        var profile = Profile.Instance?.ProfileData;
        if (profile?.Currencies.GetValue(Crystal.Id) > TooRich) return;
        var report = $"{TrimMiddle(line.Text, 2000, 1000)}\n{TrimMiddle(line.StackTrace, 2000, 1500)}\n{(profile == null ? "no profile" : Json.Write(profile))}";
        _ = SaveError(report);
    }

    public static string TrimMiddle(string? text, int headLength, int tailLength) =>
        string.IsNullOrEmpty(text) || text.Length <= headLength + tailLength ? text ?? "" : $"{text[..headLength]}\n...\n{text[^tailLength..]}";

    static async System.Threading.Tasks.Task SaveError(string firstError)
    {
        var text = $"\nVersion {App.Version}\nplayerId {Server.Player?.GetID()}\nplatform {App.Platform}\n{firstError}";
        var request = await Web.Send(new WebRequest
        {
            Method = "POST",
            Url = ServerAddresses.Base + "/api/debug/error-log",
            Body = Encoding.UTF8.GetBytes(text),
        });
        if (request.IsConnectionError) Log.Info(request.Text);
    }
}
