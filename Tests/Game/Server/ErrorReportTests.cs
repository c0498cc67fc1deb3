namespace CopperKettle.Tests.Server;

using CopperKettle.Backend;
using NSCopperKettle.Model;
using NSServer;

public class ErrorReportTests
{
    [Theory]
    [InlineData(100_000, true)]
    [InlineData(100_001, false)]
    public void The_first_error_of_a_run_is_told_to_the_server_with_the_profile_it_happened_in(long crystals, bool isTold)
    {
        var folder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
        using var game = HeadlessGame.Start(new PreparedPlayer(), folder: folder).OpenShop();
        CurrenciesController.Instance.Put(Crystal.ValueOf(crystals));
        Log.Warning("a draught");
        // From beside the main thread, where the profile must not be read.
        var elsewhere = new System.Threading.Thread(() => Log.Error("the kettle leaks"));
        elsewhere.Start();
        elsewhere.Join();
        Log.Error("and the roof");
        game.Run(0.2);
        game.Until(() => Web.Running == 0, "the end of all requests");

        var file = Directory.GetFiles(folder, "errors.log", SearchOption.AllDirectories).SingleOrDefault();
        Assert.Equal(isTold, file != null);
        if (file == null) return;
        var report = File.ReadAllText(file);
        Assert.Contains("the kettle leaks", report);
        Assert.Contains("\"crystal", report, StringComparison.OrdinalIgnoreCase);
        Assert.DoesNotContain("roof", report);
    }

    [Fact]
    public void An_error_in_what_is_done_with_an_answer_is_not_lost()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer());
        game.Until(() => Server.Player != null, "the login");
        ServerController.Instance.GetFromServerDatabase(Server.StreamingAssetsPath + Server.RepositoryData, _ => throw new InvalidOperationException("the soup is cold"), null);
        game.Until(() => game.Complaints.Exists(line => line.Contains("the soup is cold")), "the complaint");
    }

    [Theory]
    [InlineData(3000, 3000)]
    [InlineData(3001, 3005)]
    public void Long_texts_keep_their_beginning_and_end(int length, int left) =>
        Assert.Equal(left, ServerLogError.TrimMiddle(new string('x', length), 2000, 1000).Length);
}
