namespace CopperKettle.Backend;

using System.Text.Json;

/// The platform's pages: what they show and what their buttons do.
sealed class Pages(Accounts accounts, Tokens tokens)
{
    public async Task<Answer> Act(Request request)
    {
        using var body = JsonFields.Parse(await request.Text(65_536));
        var state = body.RootElement.GetProperty("state");
        if (body.RootElement.Text("action") != "guest")
            return Answer.Json("""{"title":"Welcome!","items":[{"kind":"button","text":"Play as guest","action":"guest","style":"primary"}],"messages":[]}""");
        var (access, refresh) = tokens.Issue(accounts.Guest(state.Text("deviceId")));
        return Answer.Json($$"""{"title":"","items":[],"messages":["userlogin?accessToken={{access}}&refreshToken={{refresh}}"]}""");
    }
}
