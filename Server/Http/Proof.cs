namespace CopperKettle.Backend;

using System.Security.Cryptography;
using System.Text;

/// <summary>Lets a second window make sure that the server on its port belongs to the same player, before it sends it anything.</summary>
sealed class Proof(ServerSettings settings)
{
    public const string Path = "/server/proof";
    static readonly HttpClient client = new() { Timeout = TimeSpan.FromSeconds(2) };

    public Task<Answer> Answer(Request request) => Task.FromResult(Backend.Answer.Plain(For(request.Query("question"))));

    /// <summary>None when nobody is there any more: whoever had the port may be closing down. Who listens and says nothing is a stranger.</summary>
    public async Task<bool?> IsOurs(int port)
    {
        var question = Guid.NewGuid().ToString("N");
        try
        {
            using var answer = await client.GetAsync($"http://127.0.0.1:{port}{Path}?question={question}");
            return await answer.Content.ReadAsStringAsync() == For(question);
        }
        catch (HttpRequestException)
        {
            return null;
        }
        catch (TaskCanceledException)
        {
            return false;
        }
    }

    string For(string question) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Convert.FromHexString(settings.SigningKey), Encoding.UTF8.GetBytes("proof " + question)));
}
