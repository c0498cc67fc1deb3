namespace CopperKettle.Backend;

using System.Text;
using Microsoft.Extensions.Primitives;

/// <summary>One request, with every value bounded before anything looks at it.</summary>
sealed class Request(HttpContext context)
{
    const int LongestValue = 4096;

    public string Query(string name) => Bounded(context.Request.Query[name]);

    public string Header(string name) => Bounded(context.Request.Headers[name]);

    /// <summary>The token behind "Authorization: Bearer".</summary>
    public string Bearer => Header("Authorization") is var value && value.StartsWith("Bearer ", StringComparison.Ordinal) ? value[7..] : "";

    public async Task<string> Text(int limit)
    {
        using var body = await Body(limit);
        return Encoding.UTF8.GetString(body.Filled);
    }

    /// <summary>A body that announces too much is refused without reading it; one that doesn't say stops at the limit.</summary>
    public async Task<Loan> Body(int limit)
    {
        if (context.Request.ContentLength > limit) throw TooLarge();
        var body = new Loan();
        try
        {
            var reader = context.Request.BodyReader;
            while (true)
            {
                var read = await reader.ReadAsync(context.RequestAborted);
                if (body.Length + read.Buffer.Length > limit) throw TooLarge();
                body.Add(read.Buffer);
                reader.AdvanceTo(read.Buffer.End);
                if (read.IsCompleted) return body;
            }
        }
        catch
        {
            body.Dispose();
            throw;
        }
    }

    static Refusal TooLarge() => new(StatusCodes.Status413PayloadTooLarge, "too large");

    static string Bounded(StringValues values) =>
        values is [{ } value] ? value.Length <= LongestValue ? value : throw new Refusal(400, "bad request") : "";
}
