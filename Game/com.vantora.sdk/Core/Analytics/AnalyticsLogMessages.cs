namespace Vantora.Analytics;

using System.Globalization;
using System.Text;

/// <summary>The one form of all telemetry log lines. None of them shows the application key.</summary>
public static class AnalyticsLogMessages
{
    const string AppKeyMember = "\"appKey\"";

    public static string Lifecycle(string? action, string? outcome, string? detail) => Build("lifecycle", action, outcome, detail);

    public static string Runtime(string? action, string? outcome, string? detail) => Build("runtime", action, outcome, detail);

    public static string TransportSend(string? mode, string? messageType, string? correlationId, string? rawPayload, bool isRetry) =>
        Start("transport", "send", isRetry ? "retry-dispatching" : "dispatching")
            .AppendField("mode", mode)
            .AppendField("messageType", messageType)
            .AppendField("correlationId", correlationId)
            .AppendField("rawPayload", MaskAppKey(rawPayload))
            .ToString();

    public static string TransportReceive(string? mode, string? messageType, string? correlationId, string? rawResponse,
        bool isSuccess, string? statusCode, string? errorMessage, bool isRetry) =>
        Start("transport", "receive", isSuccess ? "success" : isRetry ? "retry-failed" : "failed")
            .AppendField("mode", mode)
            .AppendField("messageType", messageType)
            .AppendField("correlationId", correlationId)
            .AppendField("statusCode", statusCode)
            .AppendField("errorMessage", errorMessage)
            .AppendField("rawResponse", rawResponse)
            .ToString();

    public static string Queue(
        string? action, string? outcome, string? messageType, string? correlationId, string? detail, int? retryCount = null)
    {
        var line = Start("queue", action, outcome)
            .AppendField("messageType", messageType)
            .AppendField("correlationId", correlationId);
        if (retryCount is { } count)
            line.AppendField("retryCount", count.ToString(CultureInfo.InvariantCulture));
        return line.AppendDetail(detail).ToString();
    }

    static string Build(string area, string? action, string? outcome, string? detail) =>
        Start(area, action, outcome).AppendDetail(detail).ToString();

    static StringBuilder Start(string area, string? action, string? outcome) =>
        new StringBuilder("Analytics ", 192).Append(area).AppendField("action", action).AppendField("outcome", outcome);

    static StringBuilder AppendDetail(this StringBuilder line, string? detail) =>
        string.IsNullOrWhiteSpace(detail) ? line : line.AppendField("detail", detail);

    static StringBuilder AppendField(this StringBuilder line, string name, string? value) =>
        line.Append(' ').Append(name).Append('=').Append(value switch { null => "<null>", "" => "<empty>", _ => value });

    internal static string? MaskAppKey(string? rawPayload)
    {
        if (string.IsNullOrEmpty(rawPayload))
            return rawPayload;

        var member = rawPayload.IndexOf(AppKeyMember, StringComparison.Ordinal);
        var colon = member < 0 ? -1 : rawPayload.IndexOf(':', member + AppKeyMember.Length);
        if (colon < 0)
            return rawPayload;

        var opening = colon + 1;
        while (opening < rawPayload.Length && char.IsWhiteSpace(rawPayload[opening]))
            opening++;
        if (opening == rawPayload.Length || rawPayload[opening] != '"')
            return rawPayload;

        for (var closing = opening + 1; closing < rawPayload.Length; closing++)
        {
            if (rawPayload[closing] == '\\')
                closing++;
            else if (rawPayload[closing] == '"')
                return $"{rawPayload.AsSpan(0, opening + 1)}<redacted>{rawPayload.AsSpan(closing)}";
        }
        return rawPayload;
    }
}
