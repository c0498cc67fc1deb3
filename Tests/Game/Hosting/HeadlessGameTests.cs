namespace CopperKettle.Tests.Hosting;

using Hollix;
using NSCopperKettle.Model;

public class HeadlessGameTests
{
    [Fact]
    public void What_a_player_earned_is_there_after_closing_the_window()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        CurrenciesController.Instance.Put(Gold.ValueOf(77));
        game.CloseAndPlayOn(later: TimeSpan.FromHours(3));
        game.OpenShop();
        Assert.Equal(12_557, CurrenciesController.Instance.GetValue("Gold"));
        Assert.Equal(HeadlessGame.Today.AddHours(3).Hour, TimerController.Instance.DateTimeNow.Hour);
        game.AssertNoComplaints();
    }

    [Fact]
    public void What_lies_under_a_window_cant_be_tapped()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        game.Tap("TopMenu/menu");
        game.Run(seconds: 0.5);
        Assert.Contains("Music", game.Text());
        Assert.Contains("lies over it", Assert.Throws<InvalidOperationException>(() => game.Tap("BottomMenu/craft")).Message);
        Assert.Contains("no 'Nothing'", Assert.Throws<InvalidOperationException>(() => game.Tap("Nothing")).Message);
        game.Press(Key.Escape);
        game.Run(seconds: 0.5);
        game.Tap("BottomMenu/craft");
    }
}
