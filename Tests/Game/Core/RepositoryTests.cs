/*
 * Checks the tables that supply the game's content: pictures from atlases, rows from JSON files or
 * downloads, fonts and templates. Most tests open the shop headless and then add to or replace
 * single repositories, while the last needs only a bench. Switching a table off and on makes it
 * load again, which the tests use to feed it new text. How a failed load ends differs: the local
 * table with a wrong row stays empty, the downloaded one keeps its earlier rows.
 */
namespace CopperKettle.Tests.Core;

using CopperKettle.Backend;
using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSRack;

public class RepositoryTests
{
    static SpriteAtlas Atlas(string name, string picture)
    {
        var atlas = new SpriteAtlas(name);
        // Two by two pixels of four bytes make the 16 bytes, and the cut covers the whole texture.
        atlas.Cut(picture, Texture.FromPixels(name, 2, 2, new byte[16]), default, new(2, 2));
        return atlas;
    }

    [Fact]
    public void Pictures_of_an_atlas_on_its_way_come_later_and_the_last_wish_of_an_image_counts()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer()).OpenShop();
        // There is content for spring and summer only. Winter is listed below but cannot be
        // loaded, which leads to the complaints at the end.
        RemoteContent.Register<SpriteAtlas>(key => key is "spring" or "summer" ? () => Atlas(key, $"{key} hat") : null);
        Image[] images = [.. Enumerable.Range(0, 4).Select(_ => new SceneObject("image", game.Object("MainMenu"), rect: true).Add<Image>())];
        var scene = new SceneObject("pictures");
        Scenes.Current!.Add(scene);
        // The shop's own stands first; this one has atlases.
        SpriteRepository.Instance.Object.Destroy();
        var repository = scene.Add<SpriteRepository>();
        // Winter stands between the other two, so its failure must not keep summer from loading.
        repository.Add(new ListModelString { id = "all", list = ["spring", "winter", "summer"] });

        images[0].LoadSprite("Iron");
        images[1].LoadSprite("summer hat");
        images[2].LoadSprite("spring hat");
        // The later wish wins: when the spring atlas arrives, its hat must not replace Iron.
        images[2].LoadSprite("Iron");
        images[3].LoadSprite("winter hat");
        // Iron needs no atlas and is set at once, while the summer hat is still on its way.
        Assert.Equal(("Iron", null, "Iron"), (images[0].Sprite?.Name, images[1].Sprite?.Name, images[2].Sprite?.Name));
        game.Run(0.2);
        Assert.Equal(["Iron", "summer hat", "Iron", Sprites.Missing], images.Select(image => image.Sprite?.Name));
        // Each complaint is reduced to the name it is about; any other line stays as it is and
        // fails the comparison. The atlas is reported before the picture that needed it.
        Assert.Equal(["winter", "winter hat"], game.Complaints.Select(line => line.Contains("winter hat") ? "winter hat" : line.Contains("'winter'") ? "winter" : line));
    }

    [Fact]
    public void A_wrong_row_is_named_and_empties_no_other_table()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer()).OpenShop();
        // A file in the data folder is read for this table. Its second row has a list as id where
        // a text is expected.
        var changed = Path.Combine(App.DataFolder, "Building", "Building.json");
        Directory.CreateDirectory(Path.GetDirectoryName(changed)!);
        File.WriteAllText(changed, """{"repository":[{"id":"Forge"},{"id":["Mill"]}]}""");
        Component[] tables = [BuildingRepository.Instance, RackRepository.Instance];
        // Both tables are off before either comes back, so the one with the wrong row loads first
        // and the racks must still load after it.
        foreach (var table in tables) table.Enabled = false;
        foreach (var table in tables) table.Enabled = true;
        // Rows count from 0 in the message, so repository[1] is the second row.
        Assert.Contains("[BuildingRepository] Building/Building.json, line 1, $.repository[1].id", Assert.Single(game.Complaints));
        // The correct Forge row is not kept either: one wrong row leaves this table empty.
        Assert.Equal(0, BuildingRepository.Instance.GetCount());
        Assert.NotEqual(0, RackRepository.Instance.GetCount());
    }

    [Fact]
    public void Fonts_are_found_by_language_and_templates_by_name()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer()).OpenShop();
        var fonts = LocalizationToFontRepository.Instance;
        // The row names a font and the languages it serves, and the look-up goes the other way. A
        // language that no row lists gets Default.
        fonts.Add(new ListModelString { id = "Brush", list = ["zh", "ja"] });
        Assert.Equal(("Default", "Brush", "Default"), (fonts.GetFontKey("de"), fonts.GetFontKey("ja"), fonts.GetFontKey("fi")));

        var (templates, bubble) = (PrefabRepository.Instance, new SceneObject("Bubble", rect: true));
        var picture = bubble.Add<Image>();
        templates.Add(new KeyPrefabPair { id = "Bubble", value = bubble });
        Assert.Equal((bubble, null), (templates.GetPrefab("Bubble"), templates.GetPrefab("Cloud")));
        Assert.Equal((picture, null), (templates.GetPrefabComponent<Image>("Bubble"), templates.GetPrefabComponent<Image>("Cloud")));
    }

    sealed class Letter : Model
    {
        public string id = "", text = "";
        public override string GetID() => id;
    }

    sealed class Letters : ServerRepository<Letters, Letter>
    {
        protected override string JsonFile() => "Letters/Letters.json";
    }

    [Fact]
    public void A_downloaded_table_keeps_its_rows_until_the_new_ones_are_there()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer()).OpenShop();
        var answers = new Queue<string>(["""{"repository":[{"id":"a"},{"id":"b"}]}""", "{ broken", """{"repository":[{"id":"c"}]}"""]);
        // The wait for a frame keeps the table unready right after it is added. Requests for
        // anything else get an empty body, so they use up none of the queued answers.
        Web.Sender = async (request, _) =>
        {
            await MainThread.NextFrame();
            request.Receive(200, request.Url.EndsWith("Letters.json") ? System.Text.Encoding.UTF8.GetBytes(answers.Dequeue()) : []);
        };
        var letters = new SceneObject("letters", Scenes.Roots.First()).Add<Letters>();
        var announced = new List<string>();
        // Adding the component has already started the download; the callback is still in time
        // because the answer comes a frame later.
        letters.OnRepositoryReady = () => announced.Add($"{letters.Ready} {letters.GetCount()}");
        Assert.False(letters.Ready);
        // Each round receives one answer and then asks for the next by switching the table off and
        // on. The counts are 2, 2 and 1, as the broken second text leaves the first rows in place.
        for (var i = 0; i < 3; i++)
        {
            game.Run(0.1);
            Assert.Equal(i < 2 ? 2 : 1, letters.GetCount());
            letters.Enabled = false;
            if (i < 2) letters.Enabled = true;
        }
        // Three downloads give two announcements, since the broken one replaced nothing.
        Assert.Equal(["True 2", "True 1"], announced);
        Assert.Contains("Letters/Letters.json, line 1", Assert.Single(game.Complaints));
    }

    sealed class Notes : Repository<Notes, Letter>;

    /// <summary>
    /// The table starts with a and b. An empty or broken text leaves them; an object without rows,
    /// or with null for them, clears the table.
    /// </summary>
    [Theory]
    [InlineData("", "a b")]
    [InlineData("{}", "")]
    [InlineData("""{"repository":null}""", "")]
    [InlineData("""{"repository":[{"id":"c","unknown":1},{"id":"c"}]}""", "c c")]
    [InlineData("{ broken", "a b")]
    public void A_text_replaces_the_rows_only_when_it_is_a_table(string text, string ids)
    {
        using var bench = new Bench();
        var notes = bench.Root.Add<Notes>();
        // Add refuses an id already present, whereas a loaded text may hold c twice and keeps both
        // rows.
        Assert.Equal((true, true, false), (notes.Add(new Letter { id = "a" }), notes.Add(new Letter { id = "b" }), notes.Add(new Letter { id = "a" })));
        if (text == "{ broken") Assert.ThrowsAny<System.Text.Json.JsonException>(() => notes.LoadFromJsonString(text));
        else notes.LoadFromJsonString(text);
        Assert.Equal(ids, string.Join(' ', notes.GetAll().Select(row => row.id)));
        // Of two rows with the same id the first is found; in an empty table both sides are null.
        Assert.Same(notes.GetFirst(), notes.GetByID(ids.Split(' ')[0]));
        Assert.Equal((null, null, 0), (notes.GetAt(-1), notes.GetAt(notes.GetCount()), notes.GetRange(notes.GetCount(), 5).Length));
    }
}
