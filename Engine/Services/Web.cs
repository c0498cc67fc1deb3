namespace Hollix;

using System.Net.Http.Headers;

/// <summary>One exchange with a server; its callbacks run on the main thread, once.</summary>
public sealed class WebRequest
{
    public required string Method { get; init; }
    public required string Url { get; init; }
    public Dictionary<string, string> Headers { get; } = [];
    public byte[]? Body { get; init; }
    public string ContentType { get; init; } = "text/plain";

    /// <summary>0 when there was no answer.</summary>
    public int Status { get; set; }
    public byte[] Answer { get; set; } = [];
    public string Text => System.Text.Encoding.UTF8.GetString(Answer);
    /// <summary>What went wrong; empty after a success.</summary>
    public string Error { get; set; } = "";
    public bool IsConnectionError => Status == 0;
    public bool Succeeded => Error.Length == 0;
    /// <summary>0 to 1.</summary>
    public float Progress { get; internal set; }
    public bool IsDone { get; internal set; }
}

/// <summary>Sends requests. Tests put their own sender in its place.</summary>
public static class Web
{
    static readonly HttpClient client = new(new SocketsHttpHandler { ConnectTimeout = TimeSpan.FromSeconds(10), AllowAutoRedirect = false })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    public static Func<WebRequest, CancellationToken, Task> Sender { get; set; } = SendForReal;

    public static int Running { get; private set; }

    /// <summary>Awaited on the main thread, goes on there. Errors are in the request, never thrown.</summary>
    public static async Task<WebRequest> Send(WebRequest request, TimeSpan? limit = null)
    {
        Running++;
        using var time = new CancellationTokenSource(limit ?? Timeout.InfiniteTimeSpan);
        try
        {
            await Sender(request, time.Token);
        }
        catch (OperationCanceledException)
        {
            request.Error = "The server took too long.";
        }
        catch (Exception error)
        {
            request.Status = 0;
            request.Error = error.Message;
        }
        finally
        {
            Running--;
            request.Progress = 1;
            request.IsDone = true;
        }
        return request;
    }

    static async Task SendForReal(WebRequest request, CancellationToken cancel)
    {
        // Off the main thread: only the result comes back to it.
        await Task.Run(async () =>
        {
            using var message = new HttpRequestMessage(new HttpMethod(request.Method), request.Url);
            foreach (var (name, value) in request.Headers) message.Headers.TryAddWithoutValidation(name, value);
            if (request.Body != null)
            {
                message.Content = new ByteArrayContent(request.Body);
                message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(request.ContentType);
            }
            else if (request.Method == "POST") message.Content = new ByteArrayContent([]);
            using var answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel);
            request.Answer = await ReadAll(answer, request, cancel);
            request.Status = (int)answer.StatusCode;
            if (request.Status >= 400) request.Error = $"HTTP/{answer.Version} {request.Status} {answer.ReasonPhrase}";
        }, cancel);
    }

    static async Task<byte[]> ReadAll(HttpResponseMessage answer, WebRequest request, CancellationToken cancel)
    {
        using var all = new MemoryStream();
        await using var stream = await answer.Content.ReadAsStreamAsync(cancel);
        var buffer = new byte[64 * 1024];
        int read;
        while ((read = await stream.ReadAsync(buffer, cancel)) > 0)
        {
            all.Write(buffer, 0, read);
            if (answer.Content.Headers.ContentLength is > 0 and var length) request.Progress = Math.Min(1, (float)all.Length / length);
        }
        return all.ToArray();
    }

    internal static void Reset()
    {
        Sender = SendForReal;
        Running = 0;
    }
}
