namespace Hollix;

using System.Text;

/// <summary>One exchange with a server. Errors stand in it; nothing is thrown.</summary>
public sealed class WebRequest
{
    public string Method { get; init; } = "GET";
    /// <summary>An http or https address, or "file://" and a path.</summary>
    public required string Url { get; init; }
    public Dictionary<string, string> Headers { get; } = [];
    public byte[]? Body { get; init; }
    /// <summary>Sent exactly so.</summary>
    public string ContentType { get; init; } = "text/plain";

    /// <summary>0 when there was no answer.</summary>
    public int Status { get; set; }
    /// <summary>The whole body, also of a refusal.</summary>
    public byte[] Answer { get; set; } = [];
    public string Text => Encoding.UTF8.GetString(Answer);
    /// <summary>What went wrong; empty after a success.</summary>
    public string Error { get; set; } = "";
    public bool IsConnectionError => Status == 0;
    public bool Succeeded => IsDone && Error.Length == 0;
    /// <summary>0 to 1.</summary>
    public float Progress { get; internal set; }
    public bool IsDone { get; private set; }

    /// <summary>What a sender has received. From status 400 on it is an error.</summary>
    public void Receive(int status, byte[] answer, string reason = "")
    {
        (Status, Answer) = (status, answer);
        Error = status < 400 ? "" : $"HTTP/1.1 {status} {reason}".TrimEnd();
    }

    /// <summary>No answer came.</summary>
    public void Fail(string error) => (Status, Error) = (0, error.Length == 0 ? "No connection." : error);

    internal void Finish() => (Progress, IsDone) = (1, true);
}
