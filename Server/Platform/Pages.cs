namespace CopperKettle.Backend;

using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using static CopperKettle.Backend.Page;

/// <summary>The platform's pages: which one a player sees, and what its buttons do.</summary>
sealed class Pages(Accounts accounts, Tokens tokens, Faults faults)
{
    /// <summary>66 coins are worth one dollar in the shop's price list.</summary>
    static readonly (int Coins, int Pictured)[] packs = [(66, 1), (330, 3), (660, 5), (3300, 9)];

    /// <summary>The game looks here whether the platform is there, then draws the pages itself.</summary>
    public static Task<Answer> Address(Request request) => Task.FromResult(Answer.Plain("This page is shown inside the game."));

    public async Task<Answer> Act(Request request)
    {
        if (!request.Header("Content-Type").StartsWith("application/json", StringComparison.Ordinal)) throw new Refusal(415, "only application/json");
        using var body = JsonFields.Parse(await request.Text(65_536));
        var visit = new Visit(body.RootElement, accounts, tokens);
        return Answer.Json((await Next(visit)).ToJsonString(JsonFields.Plain));
    }

    async Task<JsonObject> Next(Visit visit)
    {
        try
        {
            return visit.Action == "close" ? Done("close")
                : visit.User == null ? await Outside(visit)
                : await Inside(visit, visit.User);
        }
        catch (SqliteException error) when (error.SqliteErrorCode == Database.Full)
        {
            var text = visit.Texts;
            return Document("disk-full", text["diskFullTitle"], [Text(text["diskFull"]), Button(text["tryAgain"], "open", "primary", 400)], "info", submit: "open");
        }
    }

    async Task<JsonObject> Outside(Visit visit)
    {
        var (user, problem) = visit.Action switch
        {
            "guest" => (accounts.Guest(visit.Device), ""),
            "open" => (faults.Visitor > 0 ? faults.Visitor : accounts.FirstGuest(visit.Device), ""),
            "login" => (await accounts.LogIn(visit.Name, visit.Password), visit.Name == "" ? "noName" : visit.Password == "" ? "noPassword" : "wrongLogin"),
            "register" => await accounts.Register(visit.Name, visit.Password),
            _ => (0, "logInAgain"),
        };
        return user > 0 ? Done(visit.Login("userlogin", user)) : LogInPage(visit, problem);
    }

    async Task<JsonObject> Inside(Visit visit, User user)
    {
        var text = visit.Texts;
        switch (visit.Action)
        {
            case "logout":
                return Document("log-out", text[user.IsGuest ? "logOutTitle" : "memberLogOutTitle"],
                [
                    Text(text[user.IsGuest ? "logOutText" : "memberLogOutText"]),
                    Row(Button(text["logOut"], "logout-now", "quiet"), Button(text["stay"], "open", "primary")),
                ], "account", submit: "open");
            case "logout-now":
                return Done("logout");
            case "bind" when user.IsGuest:
                var (member, problem) = await accounts.Register(visit.Name, visit.Password, user, visit.GameAccount);
                return member > 0 ? Done(visit.Login("bindgame", member)) : GuestPage(visit, user, problem);
            case "bind":
                // Registered already: only the answer was lost.
                return Done(visit.Login("bindgame", user.Id));
            case var buy when buy.StartsWith("buy:", StringComparison.Ordinal) && !user.IsGuest:
                return Buy(visit, user, buy[4..]);
        }
        if (user.IsGuest) return GuestPage(visit, user, "");
        return visit.Action == "topup" || visit.IsPayment ? TopUpPage(visit, user, "") : MemberPage(visit, user);
    }

    JsonObject Buy(Visit visit, User user, string pack)
    {
        var coins = packs.FirstOrDefault(known => $"{known.Coins}" == pack).Coins;
        if (coins == 0) throw JsonFields.Malformed();
        var order = accounts.TopUp(user.Id, coins);
        if (order == 0) return TopUpPage(visit, user, "purseFull");
        var text = visit.Texts;
        return Document("thank-you", text["thanks"],
        [
            Text(text["thanksText", text.Number(coins), text.Number(accounts.Find(user.Id)!.Coins)]),
            Button(text["backToShop"], "close", "primary", 400),
        ], "vcoin", 144, "close").Saying($"topupcompleted?orderId={order}&shouldRefreshProfile=true");
    }

    static JsonObject LogInPage(Visit visit, string problem)
    {
        var text = visit.Texts;
        if (visit.Owners.Count > 0 && !visit.IsGuestNewer) return ReturnPage(visit, problem);
        return Document("log-in", text["welcome"],
        [
            visit.Owners.Count > 0 ? Text(WhoseShops(visit)) : visit.HasGuestShop ? Text(text["welcomeBackText"]) : null,
            Button(text["playAsGuest"], "guest", "hero"),
            Rule(text[visit.HasGuestShop ? "orNewShop" : "orAccount"]),
            .. Credentials(visit, problem),
            Row(Button(text["createAccount"], "register", "quiet"), Button(text["logIn"], "login", "second")),
            .. KeptHere(text),
        ], submit: "login");
    }

    /// <summary>A member's shop is here, whatever the game has forgotten. A large "Play as guest" would open another one.</summary>
    static JsonObject ReturnPage(Visit visit, string problem)
    {
        var text = visit.Texts;
        return Document("log-in", text["welcomeBack"],
        [
            Text(WhoseShops(visit)),
            .. Credentials(visit, problem),
            Button(text["logIn"], "login", "primary"),
            Rule(text["orNewShop"]),
            Row(Button(text["createAccount"], "register", "quiet"), Button(text["playAsGuest"], "guest", "quiet")),
            .. KeptHere(text),
        ], submit: "login");
    }

    /// <summary>Three find room. Whoever is left out isn't alone: "others" are at least two.</summary>
    static string WhoseShops(Visit visit)
    {
        var text = visit.Texts;
        string[] owners = visit.HasGuestShop ? [text["aGuest"], .. visit.Owners] : [.. visit.Owners];
        if (owners.Length > 3) owners = [.. owners[..2], text["others"]];
        return owners is [var only] ? text["shopOfText", only] : text["shopsText", string.Join(", ", owners[..^1]), owners[^1]];
    }

    static JsonObject[] KeptHere(PageTexts text) => [Text(text["keptHere"], "note"), Text(text["keepPassword"], "note")];

    /// <summary>A problem stands below the input it is about: there the player goes on typing.</summary>
    static JsonObject?[] Credentials(Visit visit, string problem)
    {
        var text = visit.Texts;
        var known = visit.Name == "" && problem != "noName" ? visit.Owners.FirstOrDefault("") : visit.Name;
        var (name, password) = (Input("name", text["name"], known), Input("password", text["password"], secret: true));
        return problem is "noName" or "badName" or "nameTaken" ? [name, Problem(text, problem), password] : [name, password, Problem(text, problem)];
    }

    static JsonObject GuestPage(Visit visit, User user, string problem)
    {
        var text = visit.Texts;
        return Document("guest", text["guestTitle"],
        [
            Text(text[visit.IsPayment ? "registerToBuy" : "guestText"]),
            Text(text["guestNumber", user.Id], "note"),
            .. Credentials(visit, problem),
            Text(text["keepPassword"], "note"),
            Button(text["registerAndLink"], "bind", "primary"),
            Button(text["logOut"], "logout", "quiet", 256),
        ], "account", submit: "bind");
    }

    static JsonObject MemberPage(Visit visit, User user)
    {
        var text = visit.Texts;
        return Document("member", user.Name,
        [
            Text(text["memberNumber", user.Id], "note"),
            Card("vcoin", 1, text["coins", text.Number(user.Coins)], text["yourBalance"], Button(text["getCoins"], "topup", "primary")),
            Button(text["logOut"], "logout", "quiet", 256),
        ], "account");
    }

    static JsonObject TopUpPage(Visit visit, User user, string problem)
    {
        var text = visit.Texts;
        return Document("top-up", text["getCoins"],
        [
            Text(text["youHave", text.Number(user.Coins)], icon: "vcoin"),
            Packs(packs.Select(pack => Card("vcoin", pack.Pictured, text.Number(pack.Coins), "", Button(text["get"], $"buy:{pack.Coins}", "primary")))),
            Problem(text, problem),
            Text(text["practice"], "strong", "info"),
        ]);
    }

    static JsonObject? Problem(PageTexts text, string key) => key == "" ? null : Text(text[key], "problem");
}
