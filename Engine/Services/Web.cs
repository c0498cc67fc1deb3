namespace Hollix;

/// <summary>Sends requests. Tests put their own sender in its place.</summary>
public static class Web
{
    static readonly HttpClient client = new(new SocketsHttpHandler { ConnectTimeout = TimeSpan.FromSeconds(10), AllowAutoRedirect = false })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Requests under way. Each engine has its own counter, so that late answers to an earlier one don't count here.</summary>
    sealed class Counter
    {
        public int Running;
    }

    /// <summary>Where a request really goes. Its host may know that a server has moved.</summary>
    public static Func<Uri, CancellationToken, Task<Uri>>? Route { get; set; }

    static Counter counter = new();

    /// <summary>Written by hand: <see cref="Uri"/> takes the "%20" in a folder's name for a space.</summary>
    public static string AddressOf(string file) =>
        new Uri($"file://{(file.StartsWith('/') ? "" : "/")}{file.Replace("%", "%25").Replace("#", "%23").Replace("?", "%3F")}").AbsoluteUri;

    /// <summary>Fills the request with <see cref="WebRequest.Receive(int, byte[], string)"/>; an error it throws is "no answer".</summary>
    public static Func<WebRequest, CancellationToken, Task> Sender { get; set; } = SendForReal;

    public static int Running => counter.Running;

    /// <summary>Awaited on the main thread, goes on there.</summary>
    public static async Task<WebRequest> Send(WebRequest request, TimeSpan? limit = null)
    {
        var mine = counter;
        mine.Running++;
        using var time = new CancellationTokenSource(limit ?? Timeout.InfiniteTimeSpan);
        try
        {
            await Sender(request, time.Token);
        }
        catch (OperationCanceledException)
        {
            request.Fail("The server took too long.");
        }
        catch (Exception error)
        {
            request.Fail(error.Message);
        }
        finally
        {
            mine.Running--;
            request.Finish();
        }
        return request;
    }

    /// <summary>Sends a first request beside the main thread, whose answer isn't needed: it takes much longer than those that follow.</summary>
    public static void Approach(string address) => Task.Run(async () =>
    {
        try
        {
            await client.GetByteArrayAsync(address);
        }
        catch (HttpRequestException)
        {
            // The next request meets the same error and reports it.
        }
    });

    static Task SendForReal(WebRequest request, CancellationToken cancel) => Task.Run(async () =>
    {
        var address = new Uri(request.Url);
        if (Route != null) address = await Route(address, cancel);
        if (address.IsFile)
        {
            request.Receive(200, await File.ReadAllBytesAsync(address.LocalPath, cancel));
            return;
        }
        using var message = new HttpRequestMessage(new HttpMethod(request.Method), address);
        foreach (var (name, value) in request.Headers) message.Headers.TryAddWithoutValidation(name, value);
        if (request.Body != null || request.Method == "POST") message.Content = new ByteArrayContent(request.Body ?? []);
        if (request.Body != null) message.Content!.Headers.TryAddWithoutValidation("Content-Type", request.ContentType);
        using var answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel);
        request.Receive((int)answer.StatusCode, await ReadAll(answer, request, cancel), answer.ReasonPhrase ?? "");
    }, cancel);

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
        Route = null;
        counter = new Counter();
    }
}
