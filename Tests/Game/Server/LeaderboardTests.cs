namespace CopperKettle.Tests.Server;

using Hollix;

public class LeaderboardTests
{
    [Theory]
    [InlineData("""[{"name":"Ada","score":3000000000},{"name":"Ben"}]""", 30, "Ada 3000000000, Ben 0")]
    [InlineData("[]", 30, "")]
    [InlineData("<html>", 30, "failed")]
    [InlineData("[]", 0, "failed")]
    public void A_list_that_cant_be_read_is_a_failure_and_no_empty_list(string answer, int count, string heard)
    {
        using var game = HeadlessGame.Start().OpenShop();
        Web.Sender = async (request, _) =>
        {
            await MainThread.NextFrame();
            request.Receive(200, System.Text.Encoding.UTF8.GetBytes(answer));
        };
        var told = "nothing";
        NSServer.Server.Instance.GetPlayersLeaderboard(
            "Wheel_2035_20", count, players => told = string.Join(", ", players.Select(p => $"{p.name} {p.score}")), _ => told = "failed");
        game.Run(0.2);
        Assert.Equal(heard, told);
    }
}
