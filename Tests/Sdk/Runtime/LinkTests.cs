/*
 * Follows links on their way into the game. DeepLinkReceiver takes the launch link and those a
 * Java store keeps, and hands them to the bridge bound to it; on the desktop, HandOver offers a
 * link to a running game through a folder. JavaRuntime, App and DeepLinkReceiver are static, so
 * their setup comes before Initialize.
 */
namespace Vantora.Tests.Runtime;

using Hollix;
using Vantora.Interop;
using Vantora.Runtime;

public sealed class LinkTests
{
    [Fact]
    public void Links_wait_for_the_sdk_and_arrive_once_in_their_order()
    {
        using var engine = new RunningEngine();
        var kept = new Queue<string>(["app://second", "app://third"]);
        JavaRuntime.Register(JavaRuntime.PlayerClassName, new DesktopPlayer());
        JavaRuntime.Register(DeepLinkReceiver.StoreClass, new Store(kept));
        App.LaunchLink = "app://First/?order=a%20b";
        DeepLinkReceiver.Initialize();
        engine.Step(40);
        // Forty steps without a bound bridge have taken nothing from the store, so no link is lost
        // before somebody listens.
        Assert.Equal(2, kept.Count);

        var heard = new List<string>();
        using var bridge = new DeepLinkBridgeImpl();
        bridge.OnMessageReceived += (path, arguments) => heard.Add($"{path} {string.Join(' ', arguments ?? new Dictionary<string, string>())}".Trim());
        DeepLinkReceiver.Bind(bridge);
        engine.Step(40);
        App.OpenLink("app://fourth");
        App.LaunchLink = "";

        // The launch link comes before the stored ones; its First/ turns into first and a%20b into
        // a b.
        Assert.Equal(["first [order, a b]", "second", "third", "fourth"], heard);
        DeepLinkReceiver.Bind(null);
    }

    [Fact]
    public void A_link_that_no_game_takes_starts_one()
    {
        var folder = Directory.CreateTempSubdirectory("links-").FullName;
        Assert.False(DesktopDeepLinks.HandOver(["--report", "http://example.com"], folder));
        Assert.Empty(Directory.GetFileSystemEntries(folder));
        // False again, but this link stays in the folder, where the starting game consumes it.
        Assert.False(DesktopDeepLinks.HandOver(["vantora15768fbc://showbutton"], folder));
        Assert.Equal("vantora15768fbc://showbutton", new DesktopDeepLinks(DesktopDeepLinks.FolderIn(folder)).Call("consume", []));
        Directory.Delete(folder, recursive: true);
    }

    sealed class Store(Queue<string> kept) : IJavaStandIn
    {
        public object? Call(string method, object?[] args) => kept.TryDequeue(out var link) ? link : "";
    }
}
