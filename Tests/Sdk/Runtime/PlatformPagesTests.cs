namespace Vantora.Tests.Runtime;

public sealed class PlatformPagesTests
{
    [Fact]
    public void A_guest_is_in_with_one_press_and_the_next_time_without_a_question()
    {
        using var game = new PlatformGame();
        Assert.True(game.Initialize().IsSuccess);
        var guest = game.LogIn("guest");
        Assert.True(guest.IsSuccess, guest.Message);
        Assert.Null(game.Page);

        game.Start();
        Assert.True(game.Initialize().IsSuccess);
        Assert.Equal(guest.Value.UserId, game.LogIn().Value.UserId);
    }
}
