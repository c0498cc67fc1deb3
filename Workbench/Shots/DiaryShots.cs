/*
 * Builds named shots of the diary in its various states. Most go through In, which opens the shop,
 * has Meet fill the profile with gold, heroines and gifts, lets the game run, closes open windows
 * and enters the diary before the shot's own steps. Those steps then act either through taps on
 * the screen or directly on the diary's data. Both kinds of change reach the same controller
 * singletons, so the order of steps decides what the picture shows.
 */
namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCustomer;
using NSDiary;
using NSDiary.Save;
using NSQuest;

/// <summary>The diary: whom one knows, what they like, and what they tell.</summary>
static class DiaryShots
{
    static DiaryController Diary => DiaryController.Instance;

    /// <summary>Some friends, and something to give to them.</summary>
    public static void Meet(params string[] heroines)
    {
        // Gold comes first and the shards before BuyHero, so that the purchases below have both to
        // draw on.
        CurrenciesController.Instance.Put(Gold.ValueOf(100_000));
        foreach (var id in heroines)
        {
            QuestController.Instance.ClaimHeroShardReward(id, id, 120, false);
            QuestController.Instance.BuyHero(CustomersRepository.Instance.GetByID(id)!);
        }
        // The amounts differ so that the gift cards show a single gift as well as small stacks.
        foreach (var (gift, amount) in new[] { ("Flowers", 4), ("Tea", 9), ("Chocolates", 1) })
            Diary.ClaimGiftReward(GiftInstanceStack.NewInstance(new GiftInstance(GiftRepository.Instance.GetByID(gift)!), amount));
    }

    static Shot In(string name, Action<HeadlessGame> steps) => new(name, game =>
    {
        game.OpenShop();
        Meet("Colette", "Emma", "Blair", "Maren");
        game.Run(12);
        // Windows that came up during the 12 seconds are closed first, so that the tap on the
        // bottom menu is not meant for a covered button.
        Shots.CloseAll(game);
        game.Tap("BottomMenu/diary");
        steps(game);
        game.Run(1.5);
    });

    static void Open(HeadlessGame game, string id)
    {
        // The heroine must already have an instance, so call this after Meet or for someone the
        // diary knows.
        Diary.OpenGirlWindow(Diary.Girls.GetGirlInstance(id)!);
        game.Run(1);
    }

    public static readonly Shot[] All =
    [
        In("diary", game =>
        {
            // Affinity and favourite are set after the diary has opened, and the tap on the tab
            // follows them.
            Diary.Girls.GetGirlInstance("Maren")!.AddAffinity(310);
            Diary.SetFavoriteGirl("Blair", true);
            game.Tap("DiaryPanel/goldTab");
        }),
        In("diary-workers", game => game.Tap("DiaryPanel/workersTab")),
        In("diary-heroine", game => Open(game, "Colette")),
        In("diary-gift", game =>
        {
            Open(game, "Colette");
            game.Tap(Scenes.All<NSDiary.View.GiftCard>().First().Object);
            // Two taps on plus raise the amount by two steps, which shows the window with a choice
            // made but nothing given.
            game.Tap("giftingWindow/plus");
            game.Tap("giftingWindow/plus");
        }),
        In("diary-given", game =>
        {
            Open(game, "Colette");
            game.Tap(Scenes.All<NSDiary.View.GiftCard>().First().Object);
            game.Tap("giftingWindow/max");
            game.Tap("giftingWindow/give");
            // With the 1.5 seconds that In adds, the picture is taken 2 seconds after giving.
            game.Run(0.5);
        }),
        new("diary-hearts", game =>
        {
            // Set up without In, whose closing 1.5 seconds would be too long here: the picture is
            // wanted 0.55 seconds after giving. It also meets one heroine and opens her window
            // without going through the bottom menu.
            game.OpenShop();
            Meet("Colette");
            game.Run(12);
            Shots.CloseAll(game);
            Open(game, "Colette");
            game.Tap(Scenes.All<NSDiary.View.GiftCard>().First().Object);
            game.Tap("giftingWindow/max");
            game.Tap("giftingWindow/give");
            game.Run(0.55);
        }),
        In("diary-stories", game =>
        {
            Open(game, "Colette");
            game.Tap("GirlWindow/storiesButton");
        }),
        In("diary-missing", game =>
        {
            Open(game, "Colette");
            game.Tap("GirlWindow/storiesButton");
            game.Tap(Scenes.All<NSDiary.View.StoryCard>().Last().Object);
        }),
        In("diary-complete", game =>
        {
            // Added before her window opens, so the window is built with the new affinity.
            Diary.Girls.GetGirlInstance("Maren")!.AddAffinity(500);
            Open(game, "Maren");
        }),
        In("diary-about", game =>
        {
            Open(game, "Colette");
            game.Tap("GirlWindow/infoButton");
        }),
    ];
}
