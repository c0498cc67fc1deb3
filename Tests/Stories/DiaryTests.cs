namespace CopperKettle.Tests.Stories;

using NSBuilding;
using NSCopperKettle.Model;
using NSCustomer;
using NSDiary;
using NSDiary.Save;
using NSDiary.View;
using NSGacha;
using NSGallery;
using NSGallery.View;
using NSQuest;

public sealed class DiaryTests : StoryGame
{
    static DiaryController Diary => DiaryController.Instance;

    /// <summary>All who can be met, by what their pages ask for.</summary>
    internal static void MeetEverybody()
    {
        CurrenciesController.Instance.Put(Gold.ValueOf(10_000_000));
        foreach (var girl in GirlRepository.Instance.GetAll())
        {
            if (girl.prerequisites.Exists(condition => condition.GetID() == nameof(BuyQuestHero)))
            {
                QuestController.Instance.ClaimHeroShardReward(girl.GetID(), girl.GetID(), 500, false);
                QuestController.Instance.BuyHero(CustomersRepository.Instance.GetByID(girl.GetID())!);
            }
            foreach (var building in girl.prerequisites.Where(condition => condition.GetID() == nameof(BuildingLevel)).Select(condition => condition.Value.Split('|')[0]))
                if (!BuildingController.Instance.Buildings.IsBuildingUnlocked(building))
                    BuildingController.Instance.BuyBuilding(BuildingRepository.Instance.GetByID(building)!, Gold.ValueOf(0));
        }
    }

    static void Receive(string gift, int amount) => Diary.ClaimGiftReward(GiftInstanceStack.NewInstance(new GiftInstance(GiftRepository.Instance.GetByID(gift)!), amount));

    /// <summary>Everybody introduces herself first.</summary>
    internal static void CloseMessages(HeadlessGame game)
    {
        for (var quiet = 0; quiet < 15; quiet++, game.Run(1))
        {
            if (Keys.TopWindow == null) continue;
            quiet = 0;
            game.Press(Key.Escape);
        }
    }

    [Fact]
    public void The_page_of_a_stranger_leads_to_the_wishes_for_her()
    {
        var heroine = GachaController.Instance.GachaHolder.Banners.Select(banner => banner.Banner!.FeaturedCustomerId).OfType<string>().First();
        Game.Tap("BottomMenu/diary");
        bool IsHers(GirlCard card) => card.Object.All<Label>(includeInactive: false).Any(label => label.Text == heroine);
        foreach (var tab in (string[])["silverTab", "goldTab", "exoticTab"])
            if (!Scenes.All<GirlCard>().Any(IsHers)) Game.Tap($"DiaryPanel/{tab}");
        Game.Tap(Scenes.All<GirlCard>().First(IsHers).Object);
        Assert.Contains(heroine, Game.Text("GachaPanel/bannerCard/title"));
    }

    [Fact]
    public void Everybody_can_be_met_given_gifts_and_followed_to_the_last_story()
    {
        MeetEverybody();
        CloseMessages(Game);
        foreach (var gift in GiftRepository.Instance.GetAll()) Receive(gift.GetID(), 400);
        Game.Tap("BottomMenu/diary");
        var met = new List<string>();
        foreach (var tab in new[] { "silverTab", "goldTab", "exoticTab", "workersTab" })
        {
            Game.Tap($"DiaryPanel/{tab}");
            foreach (var card in Scenes.All<GirlCard>().ToArray())
            {
                Game.Tap(card.Object);
                met.Add(Game.Text("GirlWindow/girlName"));
                for (var rounds = 0; Game.IsShown("GirlWindow/gifts"); rounds++)
                {
                    Assert.True(rounds < 10, $"{met[^1]} never has enough.");
                    Game.Tap(Scenes.All<GiftCard>().First().Object);
                    for (var i = 0; i < 4; i++) Game.Tap("giftingWindow/plus");
                    Game.Tap("giftingWindow/give");
                    if (Game.IsShown("giftingWindow/give")) Game.Press(Key.Escape);
                    Game.Run(3);
                }
                ReadLastStory(met[^1]);
                Game.Press(Key.Escape);
            }
        }
        Assert.Equal(GirlRepository.Instance.GetAll().Select(girl => girl.GetID()).Order(), met.Order());
        Game.Tap("DiaryPanel/gallery");
        var stories = GirlRepository.Instance.GetAll().SelectMany(girl => girl.Stories).Select(story => story.GetID());
        Assert.Equal(GalleryItemRepository.Instance.GetAll(item => stories.Contains(item.GetID())).Length, Scenes.All<GalleryItemCard>().Count());
        Game.AssertNoComplaints();
    }

    void ReadLastStory(string heroine)
    {
        Assert.True(Game.IsShown("GirlWindow/storyWindow"), heroine);
        Heard.Clear();
        Game.Tap(Scenes.All<StoryCard>().Last().Object.Find("read")!);
        Game.Until(() => IsTold, $"the last story of {heroine}");
        Game.SkipStory();
        Assert.Contains($"end {heroine}_3", Heard);
        Assert.DoesNotContain($"{heroine}_3", Diary.Girls.UnreadStories);
    }

    /// <summary>20 are missing to her last story, and a tin of tea brings 15.</summary>
    [Fact]
    public void Nobody_takes_more_gifts_than_bring_her_closer()
    {
        MeetEverybody();
        CloseMessages(Game);
        var maren = Diary.Girls.GetGirlInstance("Maren")!;
        maren.AddAffinity(180);
        Diary.OpenGirlWindow(maren);
        Game.Run(0.5);
        // A purchase that was on its way.
        Receive("Tea", 9);
        var tea = Scenes.All<GiftCard>().First(card => card.Gift.GetID() == "Tea").Object;
        Game.Tap(tea);
        Game.Tap("giftingWindow/max");
        Game.Tap("giftingWindow/give");
        Assert.False(Game.IsShown("giftingWindow"));
        // The hearts still fly.
        Game.Run(0.4);
        Game.Tap(tea);
        Assert.False(Game.IsShown("giftingWindow"));
        Assert.Equal(7, Diary.Gifts.GetAllStacks().Single(stack => stack.Item.GetID() == "Tea").Amount);
    }

    [Fact]
    public void Gifts_open_stories_at_once_and_only_what_is_liked_is_taken()
    {
        var ember = Diary.Girls.GetGirlInstance("Ember")!;
        Receive("Tea", 4);
        Receive("Scarf", 1);
        Assert.DoesNotContain("Ember_1", Diary.Girls.UnreadStories);
        Diary.GiveGiftsToGirl(ember, Diary.Gifts.GetAllStacks().Find(stack => stack.Item.GetID() == "Tea")!.Item, 3);
        Assert.Equal(45, ember.Affinity);
        Assert.Contains("Ember_1", Diary.Girls.UnreadStories);
        Diary.GiveGiftsToGirl(ember, Diary.Gifts.GetAllStacks().Find(stack => stack.Item.GetID() == "Scarf")!.Item, 1);
        Assert.Equal(45, ember.Affinity);
        Assert.Equal(2, Diary.Gifts.Count());
        Game.CloseAndPlayOn();
        Game.OpenShop();
        Assert.Equal(45, Diary.Girls.GetGirlInstance("Ember")!.Affinity);
        Assert.Contains("Ember_1", Diary.Girls.UnreadStories);
    }

    [Fact]
    public void The_marks_lead_to_every_new_story_and_go_when_it_is_read()
    {
        static bool IsMarked(Component card, string dot) => card.Object.Find($"{dot}/mark") is { Active: true };
        Assert.True(Game.IsShown("BottomMenu/diary/dot/mark"));
        var unread = Diary.Girls.UnreadStoriesCount;
        Game.Tap("BottomMenu/diary");
        foreach (var tab in new[] { "silver", "gold", "exotic", "workers" })
        {
            if (!Game.IsShown($"DiaryPanel/{tab}Dot/mark")) continue;
            Game.Tap($"DiaryPanel/{tab}Tab");
            while (Scenes.All<GirlCard>().FirstOrDefault(card => IsMarked(card, "notification")) is { } girl)
            {
                Game.Tap(girl.Object);
                Game.Tap("GirlWindow/storiesButton");
                Game.Tap(Scenes.All<StoryCard>().First(card => IsMarked(card, "notifaction")).Object.Find("read")!);
                Game.Until(() => IsTold, "the new story");
                Game.SkipStory();
                Game.Press(Key.Escape);
                Assert.Equal(--unread, Diary.Girls.UnreadStoriesCount);
            }
            Assert.False(Game.IsShown($"DiaryPanel/{tab}Dot/mark"));
        }
        Game.CloseWindows();
        Assert.False(Game.IsShown("BottomMenu/diary/dot/mark"));
    }

    /// <summary>Favourites first, then who is closest; of two the one met later.</summary>
    [Fact]
    public void The_diary_puts_first_who_matters_most()
    {
        MeetEverybody();
        CloseMessages(Game);
        foreach (var (id, affinity) in new[] { ("Ember", 10), ("Posy", 50), ("Bram", 50), ("Marlo", 5) }) Diary.Girls.GetGirlInstance(id)!.AddAffinity(affinity);
        Diary.SetFavoriteGirl("Ember", true);
        Diary.SetFavoriteGirl("Marlo", true);
        Game.Tap("BottomMenu/diary");
        Game.Tap("DiaryPanel/workersTab");
        Assert.Equal(["Ember", "Marlo", "Bram", "Posy", "Virid"], Names());
        // Marlo's star comes under the pointer, and isn't meant.
        Game.DoubleTap("girlCard/favoriteTogle");
        Assert.Equal(["Marlo", "Bram", "Posy", "Ember", "Virid"], Names());

        static string[] Names() => [.. Scenes.All<GirlCard>().Select(card => card.Object.Find("girlName")!.Require<Label>().Text)];
    }
}
