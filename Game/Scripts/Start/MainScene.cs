namespace NSCopperKettle.Start;

using System.Numerics;
using System.Threading.Tasks;
using NSCopperKettle.View;
using NSMap.View;

/// <summary>
/// The scene "Main", composed of what each feature brings. The order is also the order in which events are heard: the floor
/// before its furniture, furniture before the hubs that open windows, rules before views.
/// </summary>
static class MainScene
{
    static readonly Feature[] features =
    [
        MapFeature.Main,
        MapCharacterFeature.Main,
        MapObjectFeature.Main,
        ResourceBinsFeature.Main,
        RacksFeature.Main,
        TrunkFeature.Main,
        CounterFeature.Main,
        DecorationFeature.Main,
        ExpansionFeature.Main,
        ShopCustomizationFeature.Main,
        SoundFeature.Main,
        UIFeature.Main,
        CurrenciesFeature.Main,
        PlayerLevelFeature.Main,
        BuildingFeature.Main,
        WorkerFeature.Main,
        CraftFeature.Main,
        InGameResourcesFeature.Main,
        InventoryFeature.Main,
        ConsumablesFeature.Main,
        CustomerFeature.Main,
        TownOrderFeature.Main,
        QuestFeature.Main,
        QuilletFeature.Main,
        FlirtFeature.Main,
        DiaryFeature.Main,
        ChatFeature.Main,
        DateEventFeature.Main,
        GalleryFeature.Main,
        CharacterProposalFeature.Main,
        IAPFeature.Main,
        ChainOfferFeature.Main,
        ShopPromotionsFeature.Main,
        GachaFeature.Main,
        ShardsExchangeFeature.Main,
        CardFlipEventFeature.Main,
        WheelRollEventFeature.Main,
        TappingEventFeature.Main,
        GameEventFeature.Main,
        GameTaskFeature.Main,
        AchievementFeature.Main,
        DailyLoginRewardsFeature.Main,
        SeasonPassFeature.Main,
        NewsFeature.Main,
        CodeRewardFeature.Main,
        PreregistrationFeature.Main,
        DailyFeature.Main,
        TutorialFeature.Main,
    ];

    static IEnumerable<Feature> All => features.Prepend(CoreFeature.Main);

    /// <summary>Reads its templates ahead, one with each step, and then draws the people of the characters panel.</summary>
    public static System.Collections.IEnumerator Prepare()
    {
        foreach (var (_, template) in All.SelectMany(f => f.Views))
        {
            Templates.Get(template);
            yield return null;
        }
        foreach (var person in People.All)
        {
            CharacterCard.Prepare(person.Name);
            yield return null;
        }
        Task.Run(() =>
        {
            foreach (var (place, size) in places) Sprites.Find(place)?.Prepare(size);
        });
    }

    /// <summary>So large that their screens would open late: the quests', the heroines', and two of the wishes.</summary>
    static readonly (string Name, Vector2 Size)[] places =
        [("quest-sea", new(1920, 1080)), ("tavern", new(1920, 1080)), ("wish-room", new(1920, 1080)), ("crystal-shelf", new(1640, 592))];

    public static Scene Build()
    {
        var scene = new Scene("Main");
        var tables = scene.Add(new SceneObject("Tables"));
        var controllers = scene.Add(new SceneObject("Controllers"));
        foreach (var type in features.SelectMany(f => f.Tables)) new SceneObject(type.Name, tables).Add(type);
        foreach (var type in All.SelectMany(f => f.Controllers))
            new SceneObject(type.Name, controllers).Add(type);
        controllers.Find(nameof(GameController))!.Require<GameController>().UnlockOnNewGameStart = profile =>
        {
            foreach (var feature in All) feature.NewGame?.Invoke(profile);
        };
        ScreenLayers.Add(scene, All.SelectMany(f => f.Views));
        // Last: furniture is shown when all others know of it.
        foreach (var root in MapRoot.Build(features.SelectMany(f => f.OnMap))) scene.Add(root);
        return scene;
    }
}
