namespace CopperKettle.Tests.Content;

using System.Reflection;
using NSCopperKettle.Base;

public sealed class PlantedMistakeTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("copper-kettle-content-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("GameEvent/Tables/GameEvent.json", "\"DecorationReward\", \"value\": \"", "Rgu", "there is no Decoration \"Rgu")]
    [InlineData("Craft/Tables/Blueprint.json", "\"DiscoverBlueprint\", \"value\": \"", "Swrod", "there is no Blueprint \"Swrod")]
    [InlineData("Building/Tables/Building.json", "\"ShopLevel\", \"value\": \"", "x", "can't be built")]
    [InlineData("Quest/Tables/Quest.json", "\"component\": \"", "Un", "which no quest brings")]
    [InlineData("Craft/Tables/Blueprint.json", "\"gold\": ", "9", "a tier is worth")]
    [InlineData("Craft/Tables/Blueprint.json", "\"componentCost\": [", "{\"id\": \"Frost Shard\", \"value\": 1}", "what is learned can be made")]
    [InlineData("Craft/Tables/BlueprintQuality.json", "\"chance\": ", "1", "their chances make exactly 100")]
    [InlineData("Rack/Tables/Rack.json", "\"goldCost\": ", "7", "furniture has three stages of three levels")]
    [InlineData("TimeToCrystal/Tables/TimeToCrystal.json", "\"time\": ", "5", "rush prices begin at 0 seconds")]
    [InlineData("TimeToCrystal/Tables/TimeToCrystal.json", "\"crystal\": ", "-", "at least one crystal")]
    [InlineData("Quest/Tables/Quest.json", "\"component\": \"", "x", "a find goes into a recipe")]
    [InlineData("Building/Templates/BuildingsPanel.xml", "buildingsId=\"Herb Garden, Iron Mine, ", "x", "Resource.json:4: Leather: what makes a resource shares a plot")]
    [InlineData("Quest/Tables/Quest.json", "\"completionTime\": ", "-", "is less than 1")]
    [InlineData("Quest/Tables/QuestSystem.json", "\"successPercentages\": [0, 0.", "9", "better weather wins more often")]
    [InlineData("Offers/Tables/CollectionOffers.json", "\"girlImage\": \"", "x", "there is no figure, scene or picture \"x")]
    [InlineData("News/Tables/News.json", "\"imageUrl\": \"News/", "x", "there is no picture \"News/x")]
    [InlineData("Offers/Tables/CollectionOffers.json", "\"endDate\": \"", "x", "there is no date \"x")]
    [InlineData("Gacha/Tables/Banner.json", "\"rewardGroupWeight\": [{\"id\": \"", "x", "every group that can be drawn has rewards")]
    [InlineData("Customer/Tables/Customers.json", "\"list\": [\"", "x", "heroines wear kinds of goods")]
    [InlineData("Customer/Tables/Customers.json", "\"id\": \"", "x", "every heroine has a page in the diary")]
    [InlineData("Chat/Tables/Chat.json", "\"girlMessages\": [{\"id\": \"", "x", "there is no text \"x")]
    [InlineData("GameTask/Tables/GameTaskGroup.json", "\"parameters\": \"", "-", "is done before it begins")]
    [InlineData("GameTask/Tables/GameTaskGroup.json", "\"TokenReward\", \"value\": \"", "x", "is counted by a board or a season")]
    [InlineData("ShopPromotions/Tables/ShopPromotions.json", "\"shopCategory\": \"", "x", "leads to a page of the store")]
    [InlineData("Craft/Tables/Blueprint.json", "\"craftingTime\": ", "0.", "craftingTime: ")]
    [InlineData("Consumable/Tables/Consumable.json", "\"consumableType\": \"", "Un", "There is no kind '")]
    [InlineData("Quest/Tables/Quest.json", "\"goldReward\": {\"min\": ", "9", "is no range")]
    [InlineData("Rack/Tables/Rack.json", "\"list\": [\"", "x", "racks take kinds of goods")]
    [InlineData("Gallery/Tables/GalleryGroup.json", "\"list\": [\"", "x", "groups of the gallery")]
    [InlineData("SeasonPass/Tables/SeasonPass.json", "\"tokenId\": \"", "x", "a season counts a token that tasks give")]
    [InlineData("WheelRollEvent/Tables/WheelRollEvent.json", "\"bg\": \"", "x", "there is no picture \"wheel-field-x")]
    [InlineData("Worker/Tables/Worker.json", "\"buildingId\": \"Tailor", "x", "there is no Building \"Tailorx Shop")]
    [InlineData("Loading/Templates/NoConnectionInfo.xml", "<Part name=\"title", "x", "has no part 'titlexText'")]
    [InlineData("Loading/Templates/DamageInfo.xml", "<Part name=\"", "x", "has no part 'x")]
    [InlineData("TutorialDialogue/Tables/TutorialDialogue.json", "\"speaker\": \"", "x", "who says \"tut_01_shop_1\", is somebody")]
    [InlineData("TutorialDialogue/Tables/TutorialDialogue.json", "\"expression\": \"", "x", "has a face \"xHappy")]
    [InlineData("Tutorial/Tables/TutorialLibrary.json", "\"GoldReward\", \"value\": \"", "5|", "GoldReward is written \"amount\", not \"5|")]
    [InlineData("Story/Pictures.json", "\"background\": \"", "x", "there is no picture of a place \"x")]
    [InlineData("Figures/Parts/people.json", "\"outfit\": \"", "x", "wears what there isn't")]
    [InlineData("Theme/theme.json", "\"Green\": \"", "x", "'xleaf-text'")]
    [InlineData("Theme/theme.json", "\"ink\": ", "#", "is an invalid start of a value")]
    [InlineData("Shop/Art/music-box.svg", "</svg", "x", "does not match the end tag")]
    [InlineData("Quest/Texts/de.json", "\"ShardsCount\": \"", "@arg3 ", "but @arg1 @arg2 in Quest/Texts/en.json:")]
    [InlineData("Offers/Tables/ChainOffer.json", "\"startDate\": \"{start+", "9", "ends before it begins")]
    [InlineData("DateEvent/Tables/DateEvent.json", "\"level\": 1, \"neededToLevel\": ", "9", "each DateEventLevel needs more")]
    [InlineData("Gacha/Tables/Banner.json", "\"currencyId\": \"", "x", "there is no picture \"xGachaCrystal\"")]
    [InlineData("Currencies/Animations/CounterPop.xml", "<Track ", "x", "'xscale' can't be animated")]
    [InlineData("Decoration/Tables/Decoration.json", "\"width\": ", "20", "room in the first one")]
    [InlineData("Decoration/Tables/Decoration.json", "\"Rug\", \"merchantLevel\": ", "1", "the list of a new level names what opens")]
    [InlineData("Language/Templates/LanguagesPanel.xml", "name=\"d", "x", "no card offers 'de'")]
    [InlineData("Offers/Tables/Offer.json", "\"CurrencyReward\", \"value\": \"", "x", "CurrencyReward: there is no picture \"x")]
    [InlineData("Offers/Tables/Offer.json", "\"Tamsin's Taster\", \"price\": ", "9", "nobody pays for energy")]
    public void A_slip_of_the_pen_is_told_with_its_file_and_line(string file, string behind, string slip, string told)
    {
        var path = Plant(file);
        var text = File.ReadAllText(path);
        var at = text.IndexOf(behind) + behind.Length;
        Assert.True(at > behind.Length, $"{file} has no {behind}");
        File.WriteAllText(path, text.Insert(at, slip));
        Assert.Contains(ContentCheck.Run(folder), mistake => mistake.Contains(told) && (mistake.StartsWith($"{file}:") || told.Contains(".json") || told.Contains("quest brings")));
    }

    [Theory]
    [InlineData("DailyLoginRewards/Tables/DailyLoginRewards.json", "\"GiftReward\", \"value\": \"", "x")]
    [InlineData("Inventory/Templates/InventoryPanel.xml", "key=\"", "x")]
    public void It_is_told_once_and_where_it_stands(string file, string behind, string slip)
    {
        var path = Plant(file);
        var text = File.ReadAllText(path);
        var at = text.IndexOf(behind) + behind.Length;
        File.WriteAllText(path, text.Insert(at, slip));
        Assert.StartsWith($"{file}:{text[..at].Count(letter => letter == '\n') + 1}: ", Assert.Single(ContentCheck.Run(folder)));
    }

    [Fact]
    public void A_story_that_no_row_names_is_told()
    {
        var story = Plant("Story/Scripts/Maren_1.story");
        File.Copy(story, story.Replace("Maren_1", "Maren_9"));
        Assert.Contains("Story/Scripts/Maren_9.story: no table names it, so nobody tells it", ContentCheck.Run(folder));
    }

    /// <summary>The project's content, with a copy of one feature that can be spoiled.</summary>
    string Plant(string file)
    {
        // On Windows only administrators make links, so everything is copied.
        var feature = OperatingSystem.IsWindows() ? "" : file.Split('/')[0];
        foreach (var entry in new DirectoryInfo(GameHost.ContentFolder).GetFileSystemInfos())
            if (feature.Length > 0 && entry.Name != feature) File.CreateSymbolicLink(Path.Combine(folder, entry.Name), entry.FullName);
        foreach (var original in Directory.EnumerateFiles(Path.Combine(GameHost.ContentFolder, feature), "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(GameHost.ContentFolder, original));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(original, copy);
        }
        return Path.Combine(folder, file);
    }

    [Theory]
    [InlineData(nameof(Listener.OnSpoon), "waits for an event that nobody raises")]
    [InlineData("OnKettle", "expects (Int32, Int32), but gets (String)")]
    [InlineData("OnLid", "has the name of an event and no mark")]
    [InlineData("OnTea", "expects (Int32), but gets (String)")]
    [InlineData("OnSpout", "no mark")]
    [InlineData("OnOven", "to which its class never attaches")]
    public void An_event_that_nobody_would_hear_is_told(string handler, string told)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly;
        var code = ((Type[])[typeof(Teller), typeof(Kitchen), typeof(Listener)]).SelectMany(type => type.GetMethods(own));
        Assert.Contains(EventUse.Mistakes(code), mistake => mistake.Contains($".{handler} ") && mistake.Contains(told));
        Assert.DoesNotContain(EventUse.Mistakes(code), mistake => mistake.Contains("OnCup"));
    }

    sealed class Teller : MonoController<Teller>
    {
        public void Tell(string word)
        {
            NotifyAll("OnKettle", word);
            NotifyAll("OnLid");
            NotifyAll("OnTea", word);
            NotifyAll("OnCup", word, 3);
            NotifyAll("OnSpout", 3);
        }
    }

    sealed class Kitchen : MonoController<Kitchen>
    {
        public void Tell() => NotifyAll("OnOven");
    }

    class Elder : IObserver
    {
        [ObserverMethod] protected virtual void OnSpout(int drops) => _ = drops;
    }

    sealed class Listener : Elder
    {
        protected override void OnSpout(int drops) => _ = drops;
        public void Begin() => Teller.Instance.Attach(this);
        [ObserverMethod] internal void OnSpoon() { }
        [ObserverMethod] void OnOven() { }
        [ObserverMethod] void OnKettle(int a, int b) => _ = a + b;
        void OnLid() { }
        [ObserverMethod] void OnTea(int cups) => _ = cups;
        [ObserverMethod] void OnCup(string word, int count) => _ = (word, count);
    }
}
