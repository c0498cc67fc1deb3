namespace Vantora.Tests.Core;

using Vantora.Core;

public class StorageTests
{
    [Fact]
    public void Awkward_texts_survive_a_restart()
    {
        using var host = new SdkHost();
        var storage = new DefaultStorageProvider(host);
        storage.SetString("a=b\n", "1=2\r\nü");
        storage.SetString("empty", null);
        storage.Save();

        var again = new DefaultStorageProvider(host);
        Assert.Equal("1=2\r\nü", again.GetString("a=b\n", null));
        Assert.True(again.Exists("empty"));
        Assert.Null(again.GetString("missing", null));
    }

    [Fact]
    public void The_session_is_never_stored_in_the_clear()
    {
        using var host = new SdkHost();
        SealedStorageProvider Open() => SealedStorageProvider.ForTokens(new DefaultStorageProvider(host), host.PersistentDataPath);
        var storage = Open();
        storage.SetString(TokenService.PREF_REFRESH_TOKEN, "secret");
        storage.SetString("other", "plain");
        storage.Save();

        var file = Path.Combine(host.PersistentDataPath, "sdk-storage.txt");
        Assert.Contains("plain", File.ReadAllText(file));
        Assert.DoesNotContain("secret", File.ReadAllText(file));
        foreach (var written in Directory.GetFiles(host.PersistentDataPath))
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(written));
        Assert.Equal("secret", Open().GetString(TokenService.PREF_REFRESH_TOKEN, ""));

        File.WriteAllBytes(Path.Combine(host.PersistentDataPath, "sdk-session.key"), new byte[32]);
        Assert.Equal("", Open().GetString(TokenService.PREF_REFRESH_TOKEN, ""));
        Assert.Equal("plain", Open().GetString("other", ""));
    }
}
