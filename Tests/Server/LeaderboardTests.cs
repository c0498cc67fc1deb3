namespace CopperKettle.Backend.Tests;

using System.Text.Json;

public class LeaderboardTests
{
    const string Board = "Wheel_2026_12";

    [Fact]
    public async Task Rivals_grow_during_the_event_and_stand_still_afterwards()
    {
        await using var house = new House();
        house.Write("Wheel/Tables/Wheel.json", """
            {"repository":[{"id":"Wheel","startDay":"Friday","startTime":"00:05","endDay":"Monday","endTime":"00:00","rivalScore":900}]}
            """);
        var game = await house.Guest();
        async Task<(string Id, string Name, long Score)[]> At(string time)
        {
            house.Clock.Now = DateTimeOffset.Parse(time + "Z");
            return [.. JsonDocument.Parse((await game.Get($"api/leaderboard/get-player-group?leaderboardId={Board}&playerId={game.Id}&count=30")).Text).RootElement
                .EnumerateArray().Select(row => (row.GetProperty("playerId").GetString()!, row.GetProperty("name").GetString()!, row.GetProperty("score").GetInt64()))];
        }

        var before = await At("2026-03-19T12:00:00");
        Assert.All(before, row => Assert.Equal(0, row.Score));
        var saturday = await At("2026-03-21T12:00:00");
        Assert.Equal(saturday, await At("2026-03-21T12:00:00"));
        var end = await At("2026-03-23T00:00:00");
        Assert.Equal(end, await At("2026-04-02T00:00:00"));
        Assert.InRange(end[0].Score, 700, 900);
        Assert.True(saturday.Sum(row => row.Score) is var half && half > 0 && half < end.Sum(row => row.Score));
        Assert.Equal(30, end.DistinctBy(row => row.Id).DistinctBy(row => row.Name).Count());

        await game.Post("api/leaderboard/update-score", new { leaderboardId = Board, playerId = game.Id, name = "Käthe", score = 950 });
        Assert.Equal((game.Id, "Käthe", 950), (await At("2026-04-02T00:00:00"))[0]);
        await game.Post("api/leaderboard/update-score", new { leaderboardId = Board, playerId = game.Id, name = "Käthe", score = 1 });
        Assert.Contains((game.Id, "Käthe", 1), await At("2026-04-02T00:00:00"));
    }

    [Theory]
    [InlineData("Wheel_2026_12", "2026-03-16")]
    [InlineData("Wheel_2026_1", "2025-12-29")]
    [InlineData("Wheel_2024_53", "2024-12-30")]
    [InlineData("Wheel_2027_53", "2026-12-28")]
    public void A_board_s_name_tells_its_week(string board, string monday) =>
        Assert.Equal(DateTime.Parse(monday), WeeklyEvent.Behind(board, new ContentSnapshot("nowhere", default)).Week);
}
