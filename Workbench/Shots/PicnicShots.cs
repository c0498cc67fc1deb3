namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSDateEvent;
using NSDateEvent.Save;
using NSDateEvent.View;
using Quillet.View;

/// <summary>A picnic with everything that belongs to it.</summary>
static class PicnicShots
{
    static DateEventController Picnic => DateEventController.Instance;
    static DateEventInstance Guests => Picnic.DateEventHolder.ActiveDateEvent!;

    static Shot In(string name, Action<HeadlessGame> steps) => new(name, game =>
    {
        game.OpenShop();
        Guests.IntroCompleted();
        Guests.AddLevelPoints(175);
        Picnic.ClaimDateEventGift("Honeycomb", 2);
        Picnic.ClaimDateEventGift("Picnic Bowl", 1);
        Picnic.AddDateEventTimeTokens(23);
        Picnic.ClaimDateEventTokens();
        game.Skip(TimeSpan.FromMinutes(40));
        Shots.CloseAll(game);
        game.Tap("PlayColumn/picnic");
        game.Run(1);
        steps(game);
        game.Run(1);
    });

    public static readonly Shot[] All =
    [
        In("picnic", _ => { }),
        In("picnic-kitchen", game => game.Tap("DateEventPanel/kettle")),
        In("picnic-gifts", game => game.Tap("DateEventPanel/gifts")),
        In("picnic-given", game =>
        {
            game.Tap("DateEventPanel/gifts");
            game.Tap(Scenes.All<GiftCard>().First().Object);
            game.Press(Key.Escape);
        }),
        In("picnic-rewards", game => game.Tap("DateEventPanel/rewards")),
        In("picnic-store", game => game.Tap("DateEventPanel/store")),
        In("picnic-quiz", game =>
        {
            game.Tap("DateEventPanel/date");
            game.Until(() => Scenes.All<ChoiceButton>().Any(), "the question");
            game.Run(6);
        }),
    ];
}
