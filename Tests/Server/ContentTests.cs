namespace CopperKettle.Backend.Tests;

using System.IO.Compression;
using System.Net;
using System.Text;
using System.Text.Json;

public class ContentTests
{
    const string Season = """
        {"repository":[
            {"id":"always"},
            {"id":"Pass_{month}","startDate":"{start}","endDate":"{end-12h}","shown":"{start:d MMM}","offers":[{"id":"Pass_{month}_1"}],"speech":"Hi {G_PlayerName}"},
            {"id":"Banner","periods":[{"id":"{month}","endDate":"{end}"}],"offers":["x","Pass_{month}"]},
            {"id":"Week_{week}","startDate":"{start+1d}","$turn":"1/2"},
        ]}
        """;

    [Theory]
    [InlineData("2026-03-18T12:00:00", "2026_03", "2026-03-01T00:00:00", "2026-03-31T12:00:00", "1 Mar")]
    [InlineData("2026-12-31T23:59:59", "2026_12", "2026-12-01T00:00:00", "2026-12-31T12:00:00", "1 Dec")]
    [InlineData("2028-02-01T00:00:00", "2028_02", "2028-02-01T00:00:00", "2028-02-29T12:00:00", "1 Feb")]
    public async Task Dated_rows_run_whatever_the_date(string now, string month, string start, string end, string shown)
    {
        await using var house = new House();
        house.Write("Season/Tables/Season.json", Season);
        house.Clock.Now = DateTimeOffset.Parse(now + "Z");
        var rows = Rows((await Bundle(house))["Season/Season.json"]);

        Assert.Equal("always", rows[0].GetProperty("id").GetString());
        var months = rows.Where(row => Id(row).StartsWith("Pass_")).ToArray();
        Assert.Equal(16, months.Length);
        Assert.Equal($$"""{"id":"Pass_{{month}}","startDate":"{{start}}","endDate":"{{end}}","shown":"{{shown}}","offers":[{"id":"Pass_{{month}}_1"}],"speech":"Hi {G_PlayerName}"}""",
            months[3].GetRawText());
        // Each ends where the next begins.
        Assert.Equal(months.Skip(1).Select(row => Date(row, "startDate")), months.SkipLast(1).Select(row => Date(row, "endDate").AddHours(12)));
        // A row that stays can have periods that change.
        var banner = Assert.Single(rows, row => Id(row) == "Banner");
        Assert.Equal(months.Select(row => Id(row)[5..]), banner.GetProperty("periods").EnumerateArray().Select(Id));
        Assert.Equal(["x", .. months.Select(Id)], banner.GetProperty("offers").EnumerateArray().Select(offer => offer.GetString()));
        var weeks = rows.Where(row => Id(row).StartsWith("Week_")).ToArray();
        Assert.InRange(weeks.Length, 28, 29);
        Assert.All(weeks, row => Assert.Equal(DayOfWeek.Tuesday, Date(row, "startDate").DayOfWeek));
    }

    [Fact]
    public async Task An_id_keeps_its_dates_when_the_month_has_passed()
    {
        await using var house = new House();
        house.Write("Season/Tables/Season.json", Season);
        var before = Rows((await Bundle(house))["Season/Season.json"]).ToDictionary(Id, row => row.GetRawText());
        house.Clock.Now = house.Clock.Now.AddMonths(1);
        var after = Rows((await Bundle(house))["Season/Season.json"]).ToDictionary(Id, row => row.GetRawText());
        Assert.Contains("Pass_2026_06", after.Keys);
        before.Remove("Banner");
        Assert.All(before.Keys.Intersect(after.Keys), id => Assert.Equal(before[id], after[id]));
        Assert.Equal(15, before.Keys.Intersect(after.Keys).Count(id => id.StartsWith("Pass_")));
    }

    [Fact]
    public async Task A_broken_file_is_named_with_its_line_and_leaves_only_itself_out()
    {
        await using var house = new House();
        house.Write("Quest/Tables/Quest.json", "{\"repository\":[\n{\"id\":\"a\"},\n{\"id\":}\n]}");
        house.Write("Quest/Tables/Skill.json", "{\"repository\":[\n\n{\"id\":\"x\",\"startDate\":\"{start}\"}]}");
        house.Write("Quest/Tables/Island.json", """{"repository":[{"id":"¦ and ‡"}]}""");
        house.Write("Quest/Texts/en.json", "{\n\"go\":\"Go\",\n\"Pass_{month}\":\"Pass of {start:MMMM}\"}");
        house.Write("Shop/Texts/en.json", "{\n\n\"go\":\"Leave\"}");
        house.Write("Quest/Texts/de.json", """{"Pass_{month}":"Pass für {start:MMMM}"}""");

        var content = new ContentSnapshot(house.Content, house.Clock.Now.UtcDateTime);
        Assert.Equal(["Quest/Tables/Quest.json:3", "Quest/Tables/Skill.json:3", "Shop/Texts/en.json:3"],
            content.Problems.Select(problem => $"{problem.File}:{problem.Line}"));
        Assert.Contains("Quest/Texts/en.json:2", content.Problems[2].Text);

        var bundle = await Bundle(house);
        Assert.Equal(["Offers/Offer.json", "Quest/Island.json"], bundle.Keys.Order());
        Assert.Equal("¦ and ‡", Id(Rows(bundle["Quest/Island.json"])[0]));
        var texts = Rows(await house.Get("StreamingAssets/Localization/Localization_de.json")).ToDictionary(Id, row => row.GetProperty("value").GetString());
        Assert.Equal("Pass für März", texts["Pass_2026_03"]);
        Assert.Equal("Go", texts["go"]);
    }

    [Theory]
    [InlineData("repository_1.2.4.data", 404)]
    [InlineData("Localization/Localization_xx.json", 404)]
    [InlineData("News/fair.png", 200)]
    [InlineData("News/News.json", 200)]
    [InlineData("News/secret.json", 404)]
    [InlineData("News/..%2f..%2f..%2fdata%2fserver.png", 404)]
    [InlineData("News/%2e%2e/%2e%2e/%2e%2e/data/server.png", 404)]
    [InlineData("News/..%5c..%5cserver.png", 404)]
    [InlineData("..%2f..%2fdata/server.png", 404)]
    public async Task Only_content_is_served(string path, int status)
    {
        await using var house = new House();
        house.Write("News/Pictures/fair.png", "picture");
        house.Write("News/Tables/News.json", """{"repository":[]}""");
        house.Write("News/secret.json", "{}");
        File.WriteAllText(Path.Combine(house.Data, "server.png"), "private");
        Assert.Equal((HttpStatusCode)status, (await house.Web.GetAsync(house.Address + "StreamingAssets/" + path)).StatusCode);
    }

    static async Task<Dictionary<string, string>> Bundle(House house)
    {
        var packed = Convert.FromBase64String(await house.Get("StreamingAssets/repository_1.2.3.data"));
        using var text = new StreamReader(new ZLibStream(new MemoryStream(packed), CompressionMode.Decompress), Encoding.UTF8);
        return (await text.ReadToEndAsync()).Split('¦').Select(entry => entry.Split('‡')).ToDictionary(parts => parts[0], parts => parts[1]);
    }

    static JsonElement[] Rows(string table) => [.. JsonDocument.Parse(table).RootElement.GetProperty("repository").EnumerateArray()];

    static string Id(JsonElement row) => row.GetProperty("id").GetString()!;

    static DateTime Date(JsonElement row, string name) => row.GetProperty(name).GetDateTime();
}
