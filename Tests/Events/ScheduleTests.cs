namespace CopperKettle.Tests.Events;

using NSCardFlipEvent;
using NSFairs.Model;
using NSWheelRollEvent;

public sealed class ScheduleTests
{
    [Theory]
    [InlineData("2026-12-28", "Lantern Night")]
    [InlineData("2026-12-29", "Lantern Night")]
    [InlineData("2026-12-30", "Pie Contest")]
    [InlineData("2026-12-31", "Pie Contest")]
    [InlineData("2027-01-01", "Captains Wheel", "Captains Wheel_2027_53")]
    [InlineData("2027-01-02", "Captains Wheel", "Captains Wheel_2027_53")]
    [InlineData("2027-01-03", "Captains Wheel", "Captains Wheel_2027_53")]
    public void Every_day_has_one_fair(string date, string fair, string? board = null)
    {
        using var game = HeadlessGame.Start("taught", date: DateTime.Parse(date, System.Globalization.CultureInfo.InvariantCulture).AddHours(12)).OpenShop();
        var (cards, wheel) = (CardFlipEventController.Instance.CardFlipEventHolder, WheelRollEventController.Instance.WheelRollEventHolder);
        string?[] running = [cards.CardFlipEventInstance?.GetID(), cards.CardFlipFreeEventInstance?.GetID(), wheel.WheelRollEventInstance?.GetID()];
        Assert.Equal([fair], running.OfType<string>());
        if (board != null) Assert.Equal(board, wheel.WheelRollEventInstance!.LeaderboardId);
        Assert.True(game.IsShown("Goose/buyButton"));
        game.AssertNoComplaints();
    }

    [Fact]
    public void Nobody_is_invited_before_the_first_hour_is_over()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        Assert.Null(CardFlipEventController.Instance.CardFlipEventHolder.CardFlipFreeEventInstance);
        Assert.False(game.IsShown("Goose/buyButton"));
    }

    [Fact]
    public void The_goose_stays_for_who_reaches_for_it()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        game.Run(3);
        var button = game.Object("Goose/buyButton");
        var place = HeadlessGame.PlaceOf(button);
        Pointer.Move(place);
        game.Run(40);
        Assert.Equal(place, HeadlessGame.PlaceOf(button));
        Pointer.Move(default);
        game.Run(40);
        Assert.NotEqual(place, HeadlessGame.PlaceOf(button));
    }

    [Fact]
    public void The_goose_stands_upright_when_the_shop_has_been_arranged()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var body = game.Object("Goose/Body").Transform;
        game.Until(() => MathF.Abs(body.LocalRotation.Z) > 0.03f, "a step");
        game.Tap("BottomMenu/design");
        game.Press(Key.Escape);
        game.Run(1);
        Assert.True(game.IsShown("Goose"));
        Assert.Equal(0, body.LocalRotation.Z);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(4, false)]
    public void The_goose_leads_to_the_fair_unless_it_is_annoyed(int taps, bool leads)
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        game.Run(3);
        for (var i = 0; i < taps; i++) game.Tap("Goose/Body");
        game.Run(1);
        Assert.Equal(leads, game.IsShown("CardFlipFreeEventPanel/home"));
    }

    [Fact]
    public void The_goose_leads_nobody_away_from_the_menu()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        game.Run(3);
        game.Tap("Goose/Body");
        game.Press(Key.Escape);
        game.Run(1);
        Assert.True(game.IsShown("MainMenu/saveButton"));
        Assert.False(game.IsShown("CardFlipFreeEventPanel/home"));
    }

    [Fact]
    public void The_chances_shown_add_up()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var row = CardFlipFreeEventRepository.Instance.GetFirst()!;
        Assert.Equal((0, 1, 2), (row.GetCurrentTable(3), row.GetCurrentTable(4), row.GetCurrentTable(11)));
        var prizes = PrizeChance.Of([.. row.stepRewards.Select(step => step.List)], row.ballRewards);
        for (var step = 0; step < row.TotalSteps; step++) Assert.Equal(1, prizes.Sum(prize => prize.Chances[step]), 3);
        // One speaks of "Crystals, 1 to 3".
        Assert.Equal(3, prizes.Single(prize => prize.Reward is NSReward.Model.CrystalReward).Reward.GetRewardAmount());
        Assert.Equal(0.2f, prizes.Single(prize => prize.Reward is NSReward.Model.CardFlipEventDeathCard).Chances[11], 3);
    }
}
