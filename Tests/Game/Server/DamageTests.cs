namespace CopperKettle.Tests.Server;

using CopperKettle.Backend;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSDecoration;
using NSDecoration.Save;
using Vantora.Pages;

/// <summary>Somebody who has furnished a shop for months must never see an empty one, whatever happens to one of their files.</summary>
public sealed class DamageTests(DamageTests.FurnishedGuest guest) : IClassFixture<DamageTests.FurnishedGuest>
{
    const int Block = 4096, Pieces = 1000;
    /// <summary>Without these the player would notice something.</summary>
    static readonly string[] important = ["server.db", "server.json", "preferences.json", "sdk-session.key"];

    readonly Random random = new(1);

    /// <summary>The folder of a guest who played twice, as it lies there after closing and after a crash.</summary>
    public sealed class FurnishedGuest : IDisposable
    {
        public string Closed { get; } = NewFolder();
        public string Crashed { get; } = NewFolder();

        public FurnishedGuest()
        {
            var folder = NewFolder();
            using var game = HeadlessGame.Start(player: null, folder: folder);
            game.OpenShop();
            var decorations = DecorationRepository.Instance.GetAll();
            for (var i = 0; i < Pieces; i++) Profile.Instance.ProfileData!.Decorations.AddToOutOfShop(new DecorationInstance(decorations[i % decorations.Length], new Tile(i, 0)));
            game.CloseAndPlayOn();
            Copy(folder, Closed);
            // A server that ends tidies up behind the one that was still running.
            var server = LocalServer.Start(new() { DataFolder = Closed, ContentFolder = GameHost.ContentFolder, Port = 0 });
            Task.Run(async () => await server.DisposeAsync()).Wait();
            game.OpenShop();
            CurrenciesController.Instance.Put(Gold.ValueOf(1));
            NSServer.Server.Instance.SavePlayerProfile();
            game.Until(() => GameHost.IsSaved, "the end of saving");
            Copy(folder, Crashed);
        }

        public void Dispose()
        {
            Directory.Delete(Closed, recursive: true);
            Directory.Delete(Crashed, recursive: true);
        }
    }

    static string NewFolder() => Directory.CreateTempSubdirectory("copper-kettle-").FullName;

    static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }

    [Theory]
    [InlineData("deleted")]
    [InlineData("emptied")]
    [InlineData("halved")]
    [InlineData("noise")]
    [InlineData("locked")]
    [InlineData("a folder")]
    public void Any_file_may_go(string damage)
    {
        foreach (var folder in new[] { guest.Closed, guest.Crashed })
            foreach (var file in Directory.GetFiles(folder).Select(path => Path.GetFileName(path)!))
                PlayOn(folder, file, $"{file} {damage}", mustTell: important.Contains(file) && (damage != "locked" || !(OperatingSystem.IsWindows() || Environment.IsPrivilegedProcess)), path =>
                {
                    var content = File.ReadAllBytes(path);
                    if (damage is "deleted" or "a folder") File.Delete(path);
                    if (damage == "a folder") Directory.CreateDirectory(Path.Combine(path, "something"));
                    if (damage == "emptied") File.WriteAllBytes(path, []);
                    if (damage == "halved") File.WriteAllBytes(path, content[..(content.Length / 2)]);
                    if (damage == "noise") File.WriteAllBytes(path, Noise(content.Length));
                    // As if it were somebody else's. Who may do everything reads it all the same.
                    if (damage == "locked" && !OperatingSystem.IsWindows()) File.SetUnixFileMode(path, UnixFileMode.None);
                });
    }

    /// <summary>A backup takes its time, and nothing is wrong with the file.</summary>
    [Theory]
    [InlineData("server.db")]
    [InlineData("server.json")]
    [InlineData("preferences.json")]
    [InlineData("sdk-session.key")]
    public void A_file_that_another_program_holds_for_a_second_is_waited_for(string file)
    {
        var folder = NewFolder();
        Copy(guest.Closed, folder);
        var content = File.ReadAllBytes(Path.Combine(folder, file));
        var held = new FileStream(Path.Combine(folder, file), FileMode.Open, FileAccess.ReadWrite, FileShare.None, bufferSize: 0);
        // Not every system keeps others from reading it.
        held.Write(new byte[content.Length]);
        using var end = new System.Threading.Timer(_ =>
        {
            held.Position = 0;
            held.Write(content);
            held.Dispose();
        }, null, dueTime: 1000, Timeout.Infinite);
        using var game = HeadlessGame.Start(player: null, folder: folder);
        game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the shop, without a question");
        Assert.False(game.IsShown("DamageInfo/content"));
        Assert.Equal(Pieces, Profile.Instance.ProfileData!.Decorations.OutOfShop.Count);
    }

    /// <summary>Started once by an administrator, or brought back from a backup. Who may do everything reads it all the same.</summary>
    [Fact]
    public void A_shop_that_belongs_to_somebody_else_is_not_replaced_by_a_new_one()
    {
        if (OperatingSystem.IsWindows() || Environment.IsPrivilegedProcess) return;
        var folder = NewFolder();
        Copy(guest.Closed, folder);
        string[] locked = [Path.Combine(folder, "server.db"), Path.Combine(folder, "server.copy.db")];
        foreach (var file in locked) File.SetUnixFileMode(file, UnixFileMode.None);
        Assert.Throws<UnauthorizedAccessException>(() => LocalServer.Start(new() { DataFolder = folder, ContentFolder = GameHost.ContentFolder, Port = 0 }));
        foreach (var file in locked) File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        PlayOn(folder, "server.json", "given back", mustTell: false, _ => { });
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Any_block_of_the_shop_may_go()
    {
        var blocks = new FileInfo(Path.Combine(guest.Closed, "server.db")).Length / Block;
        Assert.InRange(blocks, 20, 500);
        for (var block = 0; block < blocks; block++)
            PlayOn(guest.Closed, "server.db", $"block {block}", mustTell: true, path => Spoil(path, block));
    }

    /// <summary>A bad spot on the disk seldom comes alone.</summary>
    [Theory]
    [InlineData(0, 12)]
    [InlineData(5, 0)]
    [InlineData(12, 12)]
    [InlineData(18, 7)]
    public void The_shop_and_its_copy_may_lose_a_block_each(long inShop, long inCopy) =>
        PlayOn(guest.Closed, "server.db", $"blocks {inShop} and {inCopy}", mustTell: true, path =>
        {
            Spoil(path, inShop);
            Spoil(path.Replace("server.db", "server.copy.db"), inCopy);
        });

    void Spoil(string path, long block)
    {
        using var file = File.OpenWrite(path);
        file.Position = block * Block;
        file.Write(Noise(Block));
    }

    byte[] Noise(int length)
    {
        var noise = new byte[length];
        random.NextBytes(noise);
        return noise;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_the_shop_and_its_copy_are_gone_the_player_is_told(bool isDeleted)
    {
        var folder = NewFolder();
        Copy(guest.Closed, folder);
        foreach (var file in Directory.GetFiles(folder, "server.*db*"))
            if (isDeleted) File.Delete(file);
            else File.WriteAllBytes(file, []);
        using var game = HeadlessGame.Start(player: null, folder: folder);
        game.Until(() => game.IsShown("LanguagesPanel/content"), "a new game");
        game.Tap("LanguagesPanel/en");
        game.Until(() => game.IsShown("DamageInfo/content"), "the news");
        Assert.Contains("There was a shop on this computer", game.Text("DamageInfo"));
    }

    /// <summary>Whoever moves single files by hand still finds the shop that was on this computer.</summary>
    [Theory]
    [InlineData("server.copy.db")]
    [InlineData("preferences.json")]
    public void A_file_of_another_computer_takes_no_shop_away(string file)
    {
        var folder = NewFolder();
        using (var game = HeadlessGame.Start(player: null, folder: folder))
        {
            game.OpenShop();
            game.CloseAndPlayOn(later: TimeSpan.FromDays(1));
            game.OpenShop();
            game.CloseAndPlayOn();
            var foreign = File.ReadAllBytes(Path.Combine(folder, file));
            PlayOn(guest.Closed, file, $"somebody else's {file}", mustTell: false, path => File.WriteAllBytes(path, foreign));
        }
    }

    static void PlayOn(string original, string file, string what, bool mustTell, Action<string> damage)
    {
        var folder = NewFolder();
        Copy(original, folder);
        damage(Path.Combine(folder, file));
        using var game = HeadlessGame.Start(player: null, folder: folder);
        bool IsLoggedOut() => Scenes.Find<PageView>()?.Name == "log-in";
        game.Until(() => IsLoggedOut() || game.IsShown("LoadingProgress/startGameButton") || game.IsShown("LanguagesPanel/content"), $"{what}: the shop");
        var wasTold = IsLoggedOut() && game.Text().Contains("shop is still here");
        if (IsLoggedOut()) game.Find<PageView>().Press("guest");
        game.Until(() => game.IsShown("LoadingProgress/startGameButton") || game.IsShown("LanguagesPanel/content"), $"{what}: the shop");
        Assert.False(game.IsShown("LanguagesPanel/content"), $"{what}: a new shop");
        Assert.Equal(Pieces, Profile.Instance.ProfileData!.Decorations.OutOfShop.Count);
        Assert.True(!mustTell || wasTold || game.IsShown("DamageInfo/content"), $"{what}: nobody was told");
    }
}
