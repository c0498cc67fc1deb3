namespace NSCopperKettle.Start;

using NSCopperKettle.View;
using NSMap.View;

/// <summary>
/// The scene "Main", composed of what each feature brings. The order is also the order in which events are heard: the floor
/// before its furniture, furniture before the hubs that open windows, rules before views.
/// </summary>
static class MainScene
{
    static readonly FeatureScene[] features =
    [
        MapScene.Main,
        MapCharacterScene.Main,
        MapObjectScene.Main,
        TrunkScene.Main,
        ResourceBinsScene.Main,
        RacksScene.Main,
        CounterScene.Main,
        DecorationScene.Main,
        ExpansionScene.Main,
        ShopCustomizationScene.Main,
        SoundScene.Main,
        UIScene.Main,
        CurrenciesScene.Main,
        PlayerLevelScene.Main,
        BuildingScene.Main,
        WorkerScene.Main,
        CraftScene.Main,
        InGameResourcesScene.Main,
        InventoryScene.Main,
        CustomerScene.Main,
        QuestScene.Main,
        QuilletScene.Main,
        DiaryScene.Main,
        ChatScene.Main,
        DateEventScene.Main,
        GalleryScene.Main,
        CharacterProposalScene.Main,
        IAPScene.Main,
        ChainOfferScene.Main,
        GachaScene.Main,
        ShardsExchangeScene.Main,
        TappingEventScene.Main,
        GameEventScene.Main,
        GameTaskScene.Main,
        AchievementScene.Main,
        DailyLoginRewardsScene.Main,
        SeasonPassScene.Main,
        NewsScene.Main,
        DailyScene.Main,
        TutorialScene.Main,
    ];

    /// <summary>Reads its templates ahead, one with each step, and then draws the people of the characters panel.</summary>
    public static System.Collections.IEnumerator Prepare()
    {
        foreach (var (_, template) in CoreScene.Main.Views.Concat(features.SelectMany(f => f.Views)))
        {
            Templates.Get(template);
            yield return null;
        }
        foreach (var person in People.All)
        {
            CharacterCard.Prepare(person.Name);
            yield return null;
        }
    }

    public static Scene Build()
    {
        var scene = new Scene("Main");
        var tables = scene.Add(new SceneObject("Tables"));
        var controllers = scene.Add(new SceneObject("Controllers"));
        foreach (var type in features.SelectMany(f => f.Tables)) new SceneObject(type.Name, tables).Add(type);
        foreach (var type in CoreScene.Main.Controllers.Concat(features.SelectMany(f => f.Controllers)))
            new SceneObject(type.Name, controllers).Add(type);
        ScreenLayers.Add(scene, CoreScene.Main.Views.Concat(features.SelectMany(f => f.Views)));
        // Last: furniture is shown when all others know of it.
        foreach (var root in MapRoot.Build(features.SelectMany(f => f.OnMap))) scene.Add(root);
        return scene;
    }
}
