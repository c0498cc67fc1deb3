namespace CopperKettle.Trying;

using CopperKettle.Backend;
using Hollix;
using NSChainOffer;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft;
using NSCraft.Save;
using NSCustomer;
using NSDailyLogin;
using NSNews;
using NSShopPromotions;
using NSTutorial;
using NSTutorial.Model;

/// <summary>
/// Players who are further than a new one, made by the game itself: "new", "taught" (what the first day teaches), "rich" and "late",
/// and one at the beginning of each step of the first hour, under its name.
/// </summary>
public static class Profiles
{
    static readonly Dictionary<string, string> made = [];
    static readonly Lazy<OrderedDictionary<string, string>> firstHour = new(PlayFirstHour);

    public static IReadOnlyList<string> Steps => firstHour.Value.Keys;

    /// <param name="date">When they played; their timers run from then.</param>
    public static PreparedPlayer Make(string name, string language = "en", DateTime? date = null)
    {
        if (name == "new") return new PreparedPlayer();
        if (TutorialStep.IsMain(name)) return new PreparedPlayer { Profile = firstHour.Value[name] };
        var key = $"{name} {language} {date}";
        if (!made.TryGetValue(key, out var profile)) made[key] = profile = Play(name, language, date);
        return new PreparedPlayer { Name = "Ada", Coins = 1000, Profile = profile };
    }

    static string Play(string name, string language, DateTime? date)
    {
        if (name is not ("taught" or "rich" or "late")) throw new ArgumentException($"There is no profile '{name}': new, taught, rich, late.");
        using var game = HeadlessGame.Start(date: date, language: language).OpenShop();
        Teach(Profile.Instance.ProfileData!);
        if (name != "taught") Enrich(isLate: name == "late");
        ReadMorningPost(Profile.Instance.ProfileData!);
        game.Run(0.5);
        return Json.Write(Profile.Instance.ProfileData!);
    }

    static OrderedDictionary<string, string> PlayFirstHour()
    {
        OrderedDictionary<string, string> begun = [];
        using var game = HeadlessGame.Start().OpenShop();
        for (var player = new Newcomer(game); !TutorialController.Instance.TutorialHolder.IsFinished; player.Play())
            if (!begun.ContainsKey(Move.StepNow)) begun[Move.StepNow] = Json.Write(Profile.Instance.ProfileData!);
        return begun;
    }

    /// <summary>Without the hour that it takes.</summary>
    static void Teach(ProfileData profile)
    {
        var tutorial = profile.TutorialHolder;
        foreach (var step in tutorial.Tutorials.ToArray()) tutorial.Completed(step);
        tutorial.FinishTutorial();
        tutorial.ReleaseAll();
        profile.TownOrderHolder.TutorialCompleted();
        foreach (var blueprint in BlueprintRepository.Instance.GetAll(row => row.id is "Sword_1_1" or "Armor_1_1")) profile.Craft.AddNewBlueprintHolder(blueprint);
        foreach (var heroine in (string[])["Colette", "Emma", "Blair", "Virid"]) Furniture_07_BuyRack.GrantTutorialHero(heroine);
        CustomerController.Instance.Customers.IntroCompleted(Quests_02_HireVirid.ViridId);
    }

    /// <summary>Today's news and gift open by themselves; these players have had them.</summary>
    static void ReadMorningPost(ProfileData profile)
    {
        NewsController.Instance.Reinstance();
        profile.PreregistrationHolder.Claim();
        profile.PreregistrationHolder.ClaimActivation("Opening Party");
        foreach (var news in NewsController.Instance.NewsHolder.News) news.NewsSeen();
        foreach (var promotion in ShopPromotionsRepository.Instance.GetAll()) profile.ShopPromotionsHolder.DontShowPromotion(promotion.GetID());
        foreach (var chain in ChainOfferRepository.Instance.GetAll()) profile.ChainOfferHolder.ToggleExcludedForDay(chain.GetID());
        var gifts = DailyLoginRewardsController.Instance.DailyLoginRewardsHolder;
        if (DailyLoginRewardsRepository.Instance.GetActiveDailyRewards() is { } calendar) gifts.ClaimDailyLoginReward(calendar, calendar.Rewards[0]);
    }

    static void Enrich(bool isLate)
    {
        var wallet = CurrenciesController.Instance;
        wallet.Put(Gold.ValueOf(isLate ? 480_000 : 12_480));
        wallet.Put(Crystal.ValueOf(isLate ? 5_200 : 236));
        PlayerLevelController.Instance.Level.AddExperience(isLate ? 400_000 : 700);
        if (isLate) Train(Profile.Instance.ProfileData!);
    }

    /// <summary>Three heroines with a blade or staff each, before the boss of the first place. The fourth waits to be hired.</summary>
    static void Train(ProfileData profile)
    {
        foreach (var id in (string[])["Colette", "Emma", "Blair"])
        {
            var heroine = profile.Quests.QuestHeroes.GetQuestHero(id)!;
            var house = profile.Buildings.GetBuildingByHeroType(heroine.Customer.Type);
            while (house is { Level: < 5, NextLevel: { } next })
            {
                house.Invest((int)next.NeededToLevel - house.Ticks);
                house.LevelUp();
            }
            profile.Quests.QuestHeroes.BuyQuestHero(heroine);
            while (heroine.Level.LevelNumber < 10) heroine.AddExperince((int)(heroine.NextLevel.NeededToLevel - heroine.Experience));
            var place = heroine.Customer.Slots[0];
            var weapon = BlueprintRepository.Instance.GetFirst(row => row.Tier == 2 && row.Type == place.List[0].List[0])!;
            heroine.Equip(new KeyCraftedItemPair(place.GetID(), new CraftedItem(weapon.GetID(), CraftedItem.BasicQuality)));
        }
        var oak = profile.Quests.GetQuestInstance("Oak of Ages")!;
        while (oak.Level < oak.Quest.QuestLevelsCount) oak.AddLevel();
        while (!oak.IsBossFightReady) oak.AddRun();
    }
}
