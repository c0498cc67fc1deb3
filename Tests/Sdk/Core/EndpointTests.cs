namespace Vantora.Tests.Core;

using Vantora.Core;

public class EndpointTests
{
    private const string Moved = "http://moved/";

    [Fact]
    public async Task An_override_needs_no_search()
    {
        var log = new List<string>();
        using var host = new SdkHost(options =>
        {
            options.EndpointOverride = " http://h:1/ ";
            options.LoggerProvider = new LoggerProvider("SDK", (_, line) => log.Add(line));
        });
        Assert.True((await host.Core.InitializeAsync()).isSuccess);
        Assert.Contains(log, line => line.EndsWith("message=Startup environment: Sandbox."));
        Assert.Empty(host.Platform.Requests);
        await host.Core.OpenTopUpPageAsync();
        Assert.Equal("http://h:1/payment", host.Pages.Url);
    }

    [Fact]
    public async Task The_platform_can_move_and_move_back()
    {
        using var host = new SdkHost();
        Task<StringResult> Resolve() => Resolver(host).GetLatestEndpointAsync();

        host.Platform.Answers["/conf/v2/config"] = FakePlatform.Ok($$"""{"config":["{{Moved}}conf"],"login":["{{Moved}}"]}""");
        Assert.Equal(Moved, (await Resolve()).result);

        // The next start begins at the new address.
        host.Platform.Requests.Clear();
        host.Platform.Answers["/conf"] = FakePlatform.Refused("0");
        Assert.Equal(Moved, (await Resolve()).result);
        Assert.Equal([$"GET {Moved}conf", $"GET {Moved}/api/v2/checkLoginUrl"], host.Platform.Requests);

        // Nobody answers at the saved addresses any more: the built-in ones still lead on.
        host.Platform.Answers.Clear();
        host.Platform.Answers["/conf"] = FakePlatform.Refused("0");
        host.Platform.DeadHost = "moved";
        Assert.Equal(FakePlatform.Address, (await Resolve()).result);
        host.Platform.Requests.Clear();
        Assert.Equal(FakePlatform.Address, (await Resolve()).result);
        Assert.DoesNotContain(host.Platform.Requests, request => request.Contains("moved"));
    }

    [Fact]
    public async Task Without_an_answer_the_start_fails_and_can_be_tried_again()
    {
        using var host = new SdkHost();
        host.Platform.DeadHost = "platform";
        var search = await Resolver(host).GetLatestEndpointAsync();
        Assert.Equal((false, "", "no answer"), (search.isSuccess, search.result, search.errorMessage));
        Assert.False((await host.Core.InitializeAsync()).isSuccess);
        Assert.Equal(ErrorCode.Init_Required, host.Core.IsLoggedIn.errorCode);

        host.Platform.DeadHost = null;
        Assert.True((await host.Core.InitializeAsync()).isSuccess);
    }

    [Theory]
    [InlineData("other--8", """{"config":["http://a/"],"login":["http://a/"]}""")]
    [InlineData("Wd7#kPz2", """{"config":["http://a/"],"login":[]}""")]
    [InlineData("Wd7#kPz2", """{"config":["http://a/"],"login":["/a"]}""")]
    [InlineData("Wd7#kPz2", "no settings")]
    public async Task Saved_settings_that_make_no_sense_are_dropped(string key, string text)
    {
        using var host = new SdkHost();
        var file = new EncryptedJsonFile(Path.Combine(host.PersistentDataPath, "VANTORA_SDK_DOMAIN_V2"), key, "Hx3!mQv9", new LogList());
        file.Encrypt(text);
        host.Platform.Answers["/conf/v2/config"] = FakePlatform.Refused("500");
        host.Platform.Answers["/api/v2/checkLoginUrl"] = FakePlatform.Refused("500");

        Assert.False((await Resolver(host).GetLatestEndpointAsync()).isSuccess);
        Assert.False(file.IsExist);
    }

    [Fact]
    public void The_cache_holds_bare_cipher_bytes()
    {
        using var host = new SdkHost();
        var file = new EncryptedJsonFile(Path.Combine(host.PersistentDataPath, "new", "cache"), "Wd7#kPz2", "Hx3!mQv9", null);
        Assert.Null(file.Decrypt());
        file.Encrypt("");
        Assert.Equal(8, File.ReadAllBytes(file.Path).Length);
        file.Encrypt("""{"login":["ü"]}""");
        Assert.Equal("""{"login":["ü"]}""", file.Decrypt());
    }

    [Theory]
    [InlineData("http://h/", "", "http://h/")]
    [InlineData("http://h/", "/a/b", "http://h/a/b")]
    [InlineData("http://h", "a", "http://h/a")]
    [InlineData("", "a", "/a")]
    [InlineData("", "/a", "/a")]
    [InlineData("", null, "")]
    public void Addresses_join_with_one_slash(string endpoint, string? path, string url) =>
        Assert.Equal(url, new EndpointResolver(null, null, default, null, null, null, null, endpoint).BuildUrl(path));

    private static EndpointResolver Resolver(SdkHost host) => new(
        null, null, default, host.Platform, host, host, new DefaultJsonSerializer(), "", host.Options.EndpointSettings);
}
