namespace CopperKettle.Backend;

using System.Net;
using Microsoft.Data.Sqlite;

/// <summary>Takes every request: who may ask, what is asked, and what becomes of a failure.</summary>
sealed class Router(Faults faults)
{
    readonly Dictionary<string, Func<Request, Task<Answer>>> routes = [];
    readonly List<(string Prefix, Func<string, Answer> Answer)> folders = [];

    public void Get(string path, Func<Request, Task<Answer>> answer) => routes.Add($"GET {path}", answer);

    public void Post(string path, Func<Request, Task<Answer>> answer) => routes.Add($"POST {path}", answer);

    /// <summary>Everything below a path, handed over as the part behind it.</summary>
    public void Folder(string prefix, Func<string, Answer> answer) => folders.Add((prefix, answer));

    public async Task Handle(HttpContext context)
    {
        // The platform's check address arrives with two slashes in front.
        var path = "/" + (context.Request.Path.Value ?? "").TrimStart('/');
        var hits = faults.Take(context.Request.Method, path);
        var answer = await Respond(context, path, hits);
        if (answer is null)
        {
            context.Abort();
            return;
        }
        context.Response.StatusCode = answer.Status;
        context.Response.ContentType = answer.Type;
        context.Response.ContentLength = answer.Body.Length;
        if (hits.Find(rule => rule.Delay > TimeSpan.Zero) is { } slow) await Trickle(context, answer.Body, slow.Delay);
        else await context.Response.Body.WriteAsync(answer.Body, context.RequestAborted);
    }

    /// <summary>A slow line: the answer arrives little by little, so that progress can be seen.</summary>
    static async Task Trickle(HttpContext context, ReadOnlyMemory<byte> body, TimeSpan time)
    {
        const int steps = 20;
        for (var step = 0; step < steps; step++)
        {
            await Task.Delay(time / steps, context.RequestAborted);
            await context.Response.Body.WriteAsync(body[(body.Length * step / steps)..(body.Length * (step + 1) / steps)], context.RequestAborted);
            await context.Response.Body.FlushAsync(context.RequestAborted);
        }
    }

    async Task<Answer?> Respond(HttpContext context, string path, List<Faults.Rule> hits)
    {
        try
        {
            if (!IsFromThisComputer(context)) return Answer.Plain("forbidden", 403);
            if (hits.Find(rule => rule.Status > 0) is { } failure) return Answer.Plain(failure.Text, failure.Status);
            var answer = await Find(context.Request.Method, path)(new Request(context));
            return hits.Exists(rule => rule.Drop) ? null : answer;
        }
        catch (Refusal refusal)
        {
            return Answer.Plain(refusal.Message, refusal.Status);
        }
        catch (BadHttpRequestException error)
        {
            return Answer.Plain("bad request", error.StatusCode);
        }
        catch (Exception) when (context.RequestAborted.IsCancellationRequested)
        {
            return null;
        }
        catch (SqliteException error) when (error.SqliteErrorCode == Database.Full)
        {
            // The game knows this text: it tells the player at once.
            return Answer.Plain("disk full", 507);
        }
        catch (Exception error)
        {
            ServerLog.Warning($"{context.Request.Method} {path} failed: {error}");
            return Answer.Plain("server error", 500);
        }
    }

    Func<Request, Task<Answer>> Find(string method, string path)
    {
        if (routes.TryGetValue($"{method} {path}", out var answer)) return answer;
        foreach (var folder in folders)
            if (method == "GET" && path.StartsWith(folder.Prefix, StringComparison.Ordinal))
                return _ => Task.FromResult(folder.Answer(path[folder.Prefix.Length..]));
        throw new Refusal(404, "not found");
    }

    /// <summary>Web pages in the player's browser can reach this port too. They can't hide their origin, nor the name they called us by.</summary>
    static bool IsFromThisComputer(HttpContext context)
    {
        var host = context.Request.Host;
        return context.Connection.RemoteIpAddress is { } from && IPAddress.IsLoopback(from)
            && host.Port == context.Connection.LocalPort && host.Host is "127.0.0.1" or "localhost"
            && context.Request.Headers.Origin.Count == 0;
    }
}
