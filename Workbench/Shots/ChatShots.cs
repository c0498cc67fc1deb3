namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSChat;
using NSChat.View;
using NSTutorial;

/// <summary>Letters, and what the player answers.</summary>
static class ChatShots
{
    static Shot In(string name, bool isKnown, Action<HeadlessGame> steps) => new(name, game =>
    {
        game.OpenShop();
        DiaryShots.Meet("Colette", "Maren");
        if (isKnown) ChatController.Instance.ChatHolder.TutorialCompleted();
        TutorialController.Instance.TutorialLibraryHolder.MarkRead("Chat");
        game.Run(12);
        Shots.CloseAll(game);
        game.Tap("BottomMenu/chat");
        steps(game);
        game.Run(1);
    });

    /// <summary>With the last one offered.</summary>
    static void Answer(HeadlessGame game, int times)
    {
        for (; times > 0; times--)
        {
            game.Until(() => Scenes.All<PlayersChoiceView>().Any(), "something to answer");
            game.Run(0.2);
            game.Tap(Scenes.All<PlayersChoiceView>().Last().Object.First<Button>()!.Object);
        }
    }

    public static readonly Shot[] All =
    [
        In("chat-first", isKnown: false, game => game.Run(3)),
        In("chat", isKnown: true, game =>
        {
            Answer(game, 1);
            game.Run(4.2);
        }),
        In("chat-writes", isKnown: true, game => Answer(game, 1)),
        In("chat-for-sale", isKnown: true, game =>
        {
            Answer(game, 3);
            game.Run(3);
            game.Tap(Scenes.All<GirlTextView>().Last().Object.Find("chooseEmoji")!);
        }),
        In("chat-picture", isKnown: true, game =>
        {
            Answer(game, 4);
            game.Run(2);
            game.Tap("ChatPanel/closePicture");
        }),
        new("chat-button", game => game.OpenShop().Run(2), "taught"),
        In("chat-locked", isKnown: true, game => game.Tap(Scenes.All<StoryCard>().Last().Object)),
        In("chat-energy", isKnown: true, game =>
        {
            Answer(game, 3);
            game.Tap("ChatPanel/refill");
        }),
        In("chat-full", isKnown: true, game =>
        {
            game.Run(8);
            game.Tap("ChatPanel/refill");
        }),
        In("chat-missing", isKnown: true, game =>
        {
            ChatController.Instance.ChatHolder.TakeEnergy(10);
            ChatController.Instance.ChatEnergyUpdated(0);
            Answer(game, 1);
        }),
    ];
}
