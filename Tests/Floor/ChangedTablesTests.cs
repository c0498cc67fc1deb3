namespace CopperKettle.Tests.Floor;

using System.Text.Json.Nodes;
using CopperKettle.Backend;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSDecoration;
using NSDecoration.Save;
using NSExpansion;
using NSMapObject.Save;
using NSMapObject.View;
using NSQuest;
using NSRack;
using NSRack.Save;

/// <summary>Tables change with a new version, and players have what the old ones had.</summary>
public class ChangedTablesTests
{
    static ProfileData Data => Profile.Instance.ProfileData!;

    /// <summary>Kinds of furniture with one piece of each, upgraded, on a shop that grew.</summary>
    static HeadlessGame Start()
    {
        var game = HeadlessGame.Start("rich").OpenShop();
        Data.Decorations.AddToShop(new DecorationInstance(DecorationRepository.Instance.GetByID("Rug")!, new Tile(2, 7)));
        foreach (var piece in (MapObjectLevelInstance[])[Data.Racks.InShop[0], Data.Trunks.InShop[0], Data.ResourceBins.InShop[0]])
            for (var i = 0; i < 3; i++) piece.LevelUp();
        for (var i = 0; i < 3; i++) ExpansionController.Instance.ClaimExpansion();
        return game;
    }

    static string FileOf(string table) => Path.Combine(App.DataFolder, table);

    /// <summary>The next start reads this instead.</summary>
    static void Change(string table, Action<JsonArray> change)
    {
        var rows = RowsOf(table);
        change(rows);
        Write(table, rows.Root.ToJsonString());
    }

    static JsonArray RowsOf(string table) => JsonNode.Parse(NSServer.Server.GetData(table))!["repository"]!.AsArray();

    static void Write(string table, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(FileOf(table))!);
        File.WriteAllText(FileOf(table), text);
    }

    /// <summary>"Rack/Rack.json" and so on.</summary>
    static IEnumerable<string> Tables => Directory.GetFiles(App.ContentFolder, "*.json", SearchOption.AllDirectories)
        .Select(file => file.Split(Path.DirectorySeparatorChar)).Where(path => path[^2] == "Tables").Select(path => $"{path[^3]}/{path[^1]}");

    /// <summary>Without these there is no floor, no room, or nobody who comes in.</summary>
    static readonly string[] needed = ["Customer/CustomerSystem.json", "Expansion/Expansion.json", "ShopCustomization/ShopCustomization.json"];

    static string[] Seen => [.. Scenes.All<MapObjectView>().Select(view => $"{view.Instance.PrefabId} {view.Instance.OriginTile}").Order()];

    [Theory]
    [InlineData("Decoration/Decoration.json", "Rug")]
    [InlineData("Rack/Rack.json", "Weapon Rack")]
    [InlineData("Trunk/Trunk.json", "Trunk")]
    [InlineData("ResourceBin/ResourceBin.json", "Iron Bin")]
    public void A_piece_without_a_row_is_left_out_and_returns_with_it(string table, string row)
    {
        using var game = Start();
        game.CloseAndPlayOn();
        game.OpenShop();
        var before = Seen;
        Change(table, rows => rows.First(other => (string?)other!["id"] == row)!["id"] = "Renamed");

        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal(before.Where(piece => !piece.StartsWith(row)), Seen);
        Assert.Contains(row, Assert.Single(game.Complaints));
        game.Complaints.Clear();

        File.Delete(FileOf(table));
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal(before, Seen);
        game.AssertNoComplaints();
    }

    [Fact]
    public void Energy_isn_t_lost_while_a_rack_is_missing()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        long Energy() => CurrenciesController.Instance.GetValue(NSCopperKettle.Model.Energy.Id);
        CurrenciesController.Instance.Take(NSCopperKettle.Model.Energy.ValueOf(10));
        var before = Energy();
        Change("Rack/Rack.json", rows => rows.First(row => (string?)row!["id"] == "Weapon Rack")!["id"] = "Renamed");
        game.CloseAndPlayOn();
        game.OpenShop();
        CurrenciesController.Instance.Put(NSCopperKettle.Model.Energy.ValueOf(4));

        Directory.Delete(Path.GetDirectoryName(FileOf("Rack/Rack.json"))!, recursive: true);
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal(before + 4, Energy());
    }

    [Theory]
    [InlineData("Craft/Blueprint.json", "Sword_1_1")]
    [InlineData("GameTask/GameTask.json", "Road_Start_Sell_1")]
    public void A_saved_thing_without_a_row_closes_no_shop_and_returns_with_it(string table, string row)
    {
        using var game = HeadlessGame.Start("late").OpenShop();
        game.CloseAndPlayOn();
        game.OpenShop();
        static string[] Saved() => [.. Data.Craft.Blueprints.Select(known => known.GetID()), .. Data.GameEventHolder.GameEventInstance!.WeeklyTasks.SelectMany(week => week.Tasks).Select(task => task.GetID())];
        var before = Saved();
        Assert.Contains(row, before);
        Change(table, rows => rows.First(other => (string?)other!["id"] == row)!["id"] = "Renamed");
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.NotEmpty(Seen);
        Assert.Equal(before.Where(other => other != row), Saved());

        File.Delete(FileOf(table));
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal(before, Saved());
    }

    /// <summary>A place, a mission, a heroine, a recipe: whatever the save of somebody in the middle of everything names.</summary>
    [Fact]
    public void What_leaves_a_table_locks_nobody_out()
    {
        var duringTheWheel = HeadlessGame.Today.AddDays(3);
        string saved;
        using (var game = HeadlessGame.Start("late", date: duringTheWheel).OpenShop())
        {
            new Shopkeeper(game).Visit(TimeSpan.FromMinutes(3));
            var (quests, heroines) = (QuestController.Instance, Data.Quests.QuestHeroes.InShop);
            foreach (var heroine in heroines.Take(2)) quests.StartQuest(Data.Quests.QuestInstances[0], [heroine], null);
            Data.Quests.QuestRuns[0].Timer!.Complete();
            quests.ClaimQuestRun(Data.Quests.QuestRuns[0]);
            saved = Json.Write(Data);
        }
        bool IsNamed(JsonNode? row) => saved.Contains($"\"{row!["id"]}\"");
        foreach (var table in Tables.Except(needed).Where(table => RowsOf(table).Any(IsNamed)))
        {
            App.DataFolder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
            Change(table, rows =>
            {
                foreach (var row in rows.Where(IsNamed)) row!["id"] = $"Gone {row["id"]}";
            });
            using var game = HeadlessGame.Start(new PreparedPlayer { Profile = saved }, folder: App.DataFolder, date: duringTheWheel).OpenShop();
            Assert.True(Seen.Length > 0, table);
            Assert.False(game.IsShown("LoadingErrorWindow/content"), table);
        }
    }

    [Fact]
    public void A_shop_that_grew_further_than_the_tables_go_opens_as_large_as_they_allow()
    {
        using var game = Start();
        Data.Racks.AddToShop(new RackInstance(RackRepository.Instance.GetByID("Robe Rack")!, new Tile(13, 3)));
        Change("Expansion/Expansion.json", rows => rows.RemoveRange(1, rows.Count - 1));
        Change("Rack/Rack.json", rows =>
        {
            foreach (var row in rows) row!["stages"] = new JsonArray(row["stages"]![0]!.DeepClone());
            foreach (var row in rows) row!["stages"]![0]!["list"] = new JsonArray(row["stages"]![0]!["list"]![0]!.DeepClone());
        });
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal((0, true), (Data.ExpansionHolder.ExpansionCount, Data.ExpansionHolder.IsMaxExpansion));
        Assert.Equal((0, true), (Data.Racks.InShop.Single().Level, Data.Racks.InShop.Single().IsMaxLevel));
        Assert.Equal("Robe Rack", Data.Racks.OutOfShop.Single().MapObjectId);
        FloorBooks.CheckFloor();
        game.AssertNoComplaints();

        Directory.Delete(Path.GetDirectoryName(FileOf("Rack/Rack.json"))!, recursive: true);
        Directory.Delete(Path.GetDirectoryName(FileOf("Expansion/Expansion.json"))!, recursive: true);
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal((3, 3), (Data.ExpansionHolder.ExpansionCount, Data.Racks.InShop.Single().Level));
    }

    /// <summary>Whichever table is broken, the player has a shop, or is told that there is none and comes into it when it is mended.</summary>
    [Fact]
    public void No_broken_table_ends_in_an_empty_room()
    {
        using var game = Start();
        var closed = new List<string>();
        foreach (var table in Tables)
        {
            Write(table, "{ broken");
            game.CloseAndPlayOn();
            game.OpenShop();
            File.Delete(FileOf(table));
            Assert.NotEqual(game.IsShown("LoadingErrorWindow/content"), Seen.Length > 0);
            if (!game.IsShown("LoadingErrorWindow/content")) continue;
            closed.Add(table);
            game.Tap(game.Object("LoadingErrorWindow").All<Button>().First().Object);
            game.OpenShop();
            Assert.Equal((3, 5), (Data.ExpansionHolder.ExpansionCount, Seen.Length));
        }
        Assert.Equal(needed, closed.Order(StringComparer.Ordinal));
    }
}
