namespace Hollix.Tests;

using System.Net;
using System.Text;
using WebRequest = Hollix.WebRequest;

public sealed class ServiceTests : IDisposable
{
    readonly Engine engine = new();
    readonly string folder = Directory.CreateTempSubdirectory("hollix-").FullName;

    public ServiceTests()
    {
        Log.Output = null;
        App.DataFolder = folder;
    }

    public void Dispose()
    {
        engine.Dispose();
        App.DataFolder = "";
        Directory.Delete(folder, recursive: true);
    }

    T Finish<T>(Task<T> task)
    {
        for (var i = 0; i < 5000 && !task.IsCompleted; i++)
        {
            engine.Step(0.01);
            Thread.Sleep(1);
        }
        Assert.True(task.IsCompleted);
        return task.Result;
    }

    /// <summary>Answers one request after the other with what it heard.</summary>
    static (HttpListener Server, string Address) Echo()
    {
        for (var port = 20000 + Environment.ProcessId % 20000; ; port++)
        {
            var server = new HttpListener();
            server.Prefixes.Add($"http://127.0.0.1:{port}/");
            try
            {
                server.Start();
            }
            catch (HttpListenerException)
            {
                continue;
            }
            _ = Task.Run(async () =>
            {
                while (server.IsListening)
                {
                    var call = await server.GetContextAsync();
                    using var reader = new StreamReader(call.Request.InputStream, Encoding.UTF8);
                    var text = $"{call.Request.HttpMethod} {call.Request.ContentType} {call.Request.Headers["X-Game"]} {await reader.ReadToEndAsync()}";
                    call.Response.StatusCode = call.Request.Url!.AbsolutePath == "/missing" ? 404 : 200;
                    call.Response.Close(Encoding.UTF8.GetBytes(text), false);
                }
            });
            return (server, $"http://127.0.0.1:{port}/");
        }
    }

    [Fact]
    public void A_request_arrives_as_it_was_written_and_a_refusal_keeps_its_body()
    {
        var (server, address) = Echo();
        using var _ = server;
        var post = new WebRequest { Method = "POST", Url = address, Body = "Käse"u8.ToArray(), ContentType = "application/json; charset=utf-8" };
        post.Headers["X-Game"] = "yes";
        Finish(Web.Send(post));
        Assert.Equal(("POST application/json; charset=utf-8 yes Käse", 200, 1f), (post.Text, post.Status, post.Progress));
        var missing = Finish(Web.Send(new WebRequest { Url = address + "missing" }));
        Assert.Equal((404, "HTTP/1.1 404 Not Found", false, false), (missing.Status, missing.Error, missing.Succeeded, missing.IsConnectionError));
        Assert.StartsWith("GET", missing.Text);
        Assert.Equal(0, Web.Running);
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("no address")]
    [InlineData("file:///no/such/file")]
    public void Without_an_answer_there_is_an_error_and_nothing_is_thrown(string address)
    {
        var request = Finish(Web.Send(new WebRequest { Url = address }));
        Assert.True(request.IsConnectionError && request.IsDone && request.Error.Length > 0);
    }

    [Fact]
    public void Answers_come_from_files_too()
    {
        var file = Path.Combine(folder, "a b 100%20 #1.txt");
        File.WriteAllText(file, "kettle");
        Assert.Equal("kettle", Finish(Web.Send(new WebRequest { Url = Web.AddressOf(file) })).Text);
    }

    [Fact]
    public void Preferences_outlive_the_program_and_a_broken_file()
    {
        var file = Path.Combine(folder, "preferences.json");
        Preferences.Set("name", "Ada \"the\" Käthe");
        Preferences.Set("gone", "x");
        Preferences.Delete("gone");
        Preferences.Reset();
        Assert.Equal(("Ada \"the\" Käthe", false, "none"), (Preferences.Get("name"), Preferences.Has("gone"), Preferences.Get("gone", "none")));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        File.WriteAllText(file, "{\"name\":null}");
        Preferences.Reset();
        Assert.Equal("none", Preferences.Get("name", "none"));
        File.WriteAllText(file, "{ broken");
        Preferences.Reset();
        Assert.False(Preferences.Has("name"));
        Preferences.Set("name", "new");
        Assert.Equal("{ broken", File.ReadAllText(file + ".unreadable"));
        Assert.Equal(["preferences.json", "preferences.json.unreadable"], Directory.GetFiles(folder).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void Preferences_wait_for_a_program_that_looks_at_their_file()
    {
        Preferences.Set("language", "de");
        Preferences.Reset();
        var look = new FileStream(Path.Combine(folder, "preferences.json"), FileMode.Open, FileAccess.Read, FileShare.None);
        using var end = new Timer(_ => look.Dispose(), null, dueTime: 50, Timeout.Infinite);
        Assert.Equal(("de", null), (Preferences.Get("language"), Preferences.KeptAs));
    }

    [Fact]
    public void Two_programs_leave_each_other_s_preferences_alone()
    {
        Preferences.Set("login", "old");
        Preferences.Set("volume", "1");
        // The other one logs out and writes a note.
        File.WriteAllText(Path.Combine(folder, "preferences.json"), """{"volume":"1","note":"hello"}""");
        Preferences.Set("volume", "2");
        Preferences.Reset();
        Assert.Equal(("", "2", "hello"), (Preferences.Get("login"), Preferences.Get("volume"), Preferences.Get("note")));
    }

    sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? text) => throw new IOException("No space left on device");
    }

    [Fact]
    public void A_log_that_can_t_be_written_stops_nobody()
    {
        var heard = 0;
        Log.Output = new FullDisk();
        Log.Written += _ => heard++;
        Log.Written += _ => throw new InvalidOperationException();
        Log.Info("a line");
        Assert.Equal(1, heard);
    }

    sealed class Parcel(long size) : IContentDownload
    {
        long missing = size;
        public long MissingBytes() => missing;

        public void Run(Action<long> progress)
        {
            progress(missing / 2);
            missing = 0;
        }
    }

    [Fact]
    public void Content_comes_in_a_later_frame_and_unknown_keys_lead_nowhere()
    {
        RemoteContent.Register<string>(key => key.EndsWith("_UI") ? () => "figure " + key : null);
        RemoteContent.Register("People", ["Ada_UI", "Bob_UI", "Bob_Sound"]);
        Assert.Equal(["Ada_UI", "Bob_UI"], RemoteContent.Find(typeof(string), "People", "Ada_UI", "Nobody"));
        Assert.False(RemoteContent.Has("Ada_UI", typeof(Sprite)));
        var (known, unknown) = (RemoteContent.Load("Ada_UI", typeof(string)), RemoteContent.Load("Ada", typeof(string)));
        Assert.False(known.IsDone);
        engine.Step(0.01);
        Assert.Equal((true, "figure Ada_UI"), (known.Succeeded, known.Result));
        Assert.True(unknown is { IsDone: true, Succeeded: false, Error.Length: > 0 });
        known.Release();
        Assert.Equal((false, null), (known.IsValid, known.Result));
    }

    ContentHandle Wait(ContentHandle handle)
    {
        for (var i = 0; i < 2000 && !handle.IsDone; i++)
        {
            engine.Step(0.01);
            Thread.Sleep(1);
        }
        Assert.True(handle.IsDone);
        return handle;
    }

    [Fact]
    public void A_label_is_downloaded_once_in_true_bytes()
    {
        RemoteContent.Register("A", new Parcel(300));
        RemoteContent.Register("B", new Parcel(50));
        Assert.Equal(350, Wait(RemoteContent.SizeOf("A", "B", "C")).TotalBytes);
        var download = Wait(RemoteContent.Download("A", "B"));
        Assert.Equal((true, 350L, 350L), (download.Succeeded, download.TotalBytes, download.DownloadedBytes));
        Assert.Equal(0, Wait(RemoteContent.SizeOf("A", "B")).TotalBytes);
    }

    [Fact]
    public void A_slow_connection_can_be_played_with_one_that_breaks()
    {
        RemoteContent.Simulation = ContentSimulation.Parse("2 1 fail");
        Assert.Equal(2_000_000, Wait(RemoteContent.SizeOf("Preload")).TotalBytes);
        var broken = Wait(RemoteContent.Download("Preload"));
        Assert.Equal((false, 1_000_000L), (broken.Succeeded, broken.DownloadedBytes));
        var download = RemoteContent.Download("Preload");
        for (var i = 0; i < 100; i++) engine.Step(0.01);
        Assert.InRange(download.DownloadedBytes, 900_000, 1_000_000);
        Assert.True(Wait(download).Succeeded);
        Assert.Equal(0, Wait(RemoteContent.SizeOf("Preload")).TotalBytes);
    }
}
