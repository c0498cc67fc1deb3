/*
 * Builds named shots of two events, a stage show and a road, on a date when both run. Stage and
 * Road each open the shop, wait for the event, change its saved instance directly, and then open
 * its panel so that it shows the prepared state. The shot's own steps follow, with a short run to
 * let the view settle. The shot named stage-help goes its own way, because it needs the
 * introduction that Stage marks as completed.
 */
namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSGameEvent;
using NSTappingEvent;
using NSTappingEvent.Save;

/// <summary>The events of the month: Ysra's Light Show and the Long Road.</summary>
static class EventShots
{
    /// <summary>A day on which both run.</summary>
    static readonly DateTime evening = new(HeadlessGame.Today.Year, HeadlessGame.Today.Month, 12, 10, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Read afresh at each use. It is null while no event is active, so use it after the shop has
    /// opened on the event's date.
    /// </summary>
    static TappingEventInstance Show => TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent!;

    /// <summary>
    /// acts is the pleasure level to reach before the panel opens. name is added to "stage", and
    /// "-energy" is also compared below to leave the stamina spent.
    /// </summary>
    static Shot Stage(string name, int acts, Action<HeadlessGame> steps) => new("stage" + name, game =>
    {
        game.OpenShop();
        game.Run(2);
        Show.TutorialCompleted();
        // A level is gained by spending stamina, so it is refilled and spent until the wanted
        // level is reached. With acts at 0 the loop does nothing.
        while (Show.PleasureLevel < acts)
        {
            Show.RefillStamina();
            Show.SpendAllStamina();
        }
        Show.AddIntimacy(58);
        Show.ClaimIntimacyLevel(Show.TappingEvent.GetIntimacyLevel(1));
        // The loop above ends with the stamina spent. It is filled again for ordinary shots, but
        // stays spent for "-energy" and once four acts are done.
        if (acts < 4 && name != "-energy") Show.RefillStamina();
        TappingEventController.Instance.OpenTappingEventPanel();
        game.Run(1.5);
        steps(game);
        game.Run(0.4);
    }, Date: evening);

    /// <summary>
    /// miles are the points earned and taken is how many rewards are already claimed, counted from
    /// the start of the road. With 1240 miles and taken at 9, the first nine stops are claimed.
    /// </summary>
    static Shot Road(string name, int miles, Action<HeadlessGame> steps, bool hasTicket = false, int taken = 1) => new("road" + name, game =>
    {
        game.OpenShop();
        game.Run(2);
        var road = GameEventController.Instance.GameEventHolder.GameEventInstance!;
        road.AddPoints(miles);
        // The ticket is bought before the claims, so that the rewards below are claimed by a
        // player who holds it.
        if (hasTicket) road.BuyPremium();
        foreach (var stop in road.GameEvent.Rewards.Take(taken)) road.ClaimReward(stop);
        GameEventController.Instance.OpenGameEventPanel();
        game.Run(1);
        steps(game);
        game.Run(0.6);
    }, Date: evening);

    static void Clap(HeadlessGame game, int times)
    {
        for (var i = 0; i < times; i++)
        {
            game.Tap("TappingEventPanel/cheerArea");
            game.Run(0.1);
        }
    }

    public static readonly Shot[] All =
    [
        Stage("", 2, game => Clap(game, 5)),
        Stage("-first", 0, _ => { }),
        new("stage-help", game =>
        {
            game.OpenShop();
            game.Run(2);
            TappingEventController.Instance.OpenTappingEventPanel();
            // The story takes a moment to appear. Without this wait the loop below could find no
            // story and end at once.
            game.Until(() => game.IsShown("StoryScreen"));
            while (game.IsShown("StoryScreen"))
            {
                game.Press(Key.Space);
                game.Run(0.4);
                // Space moves the text on, and where an active choice is offered the first one is
                // tapped, so the story can run to its end.
                if (Scenes.All<Quillet.View.ChoiceButton>().FirstOrDefault(choice => choice.Object.Active) is { } answer) game.Tap(answer.Object);
            }
            game.Run(2);
        }, Date: evening),
        Stage("-energy", 2, game => game.Tap("TappingEventPanel/refillStaminaButton")),
        Stage("-friendship", 2, game => game.Tap("TappingEventPanel/toFriendship")),
        Stage("-rewards", 2, game =>
        {
            // Marks the first level's reward as collected, so the list shows a collected one
            // beside others.
            Show.PleasureLevelRewardCollected(Show.TappingEvent.PleasureLevels[0]);
            game.Tap("TappingEventPanel/toRewards");
        }),
        Stage("-store", 2, game =>
        {
            game.Tap("TappingEventPanel/toStore");
            // Pictures arrive some time after the store opens, so wait until the active ones have
            // their textures.
            game.Until(() => Scenes.All<RawImage>().Where(picture => picture.Object.Active && picture.Object.Name == "picture").All(picture => picture.Texture != null));
        }),
        Stage("-done", 4, _ => { }),
        Road("", 380, _ => { }),
        Road("-ticket", 380, _ => { }, hasTicket: true),
        Road("-end", 1240, _ => { }, hasTicket: true, taken: 9),
        Road("-arrived", 1500, _ => { }, hasTicket: true, taken: 15),
        Road("-missions", 380, game =>
        {
            // Zip stops at the shorter side, so at most three tasks advance: one fully, one by
            // half, one by a quarter. The cast drops fractions, so tasks of 10 steps would get 10,
            // 5 and 2.
            foreach (var (task, part) in GameEventController.Instance.GameEventHolder.GameEventInstance!.WeeklyTasks[0].Tasks.Zip([1, 0.5, 0.25]))
                task.GameTaskInstance!.StepCompletedAction!((int)(task.GameTaskInstance.StepsNeeded * part));
            game.Tap("GameEventPanel/missions");
        }),
    ];
}
