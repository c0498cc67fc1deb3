namespace CopperKettle.Tests.Server;

using CopperKettle.Backend;
using NSCopperKettle.Model;
using NSServer.Repository;

public class AddressTests
{
    [Fact]
    public void A_development_build_has_addresses_of_its_own()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer());
        var urls = Scenes.Persistent.Add(new SceneObject("Urls")).Add<UrlRepository>();
        foreach (var (id, value) in ((string, string)[])[("news", "a"), ("news_dev", "b"), ("help", "c"), ("help_dev", "")]) urls.Add(new KeyStringPair(id, value));
        Assert.Equal(("a", "b", "c", ""), (urls.GetUrl("news"), urls.GetUrl("news", true), urls.GetUrl("help", true), urls.GetUrl("")));
        game.AssertNoComplaints();
        Assert.Equal("", urls.GetUrl("moon"));
        Assert.Contains("[UrlRepository] URL key 'moon' not found!", Assert.Single(game.Complaints));
    }
}
