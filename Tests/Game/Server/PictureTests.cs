namespace CopperKettle.Tests.Server;

using CopperKettle.Backend;
using NSCopperKettle.Base;
using NSServer;

public class PictureTests
{
    static readonly byte[] dot = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==");

    sealed class Ear : IObserver
    {
        public readonly List<RawImage> Shown = [];
        [ObserverMethod] void OnDownloadTexure(RawImage image) => Shown.Add(image);
    }

    [Fact]
    public void An_element_shows_the_picture_it_asked_for_last()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer());
        var (ear, hold) = (new Ear(), new System.Threading.Tasks.TaskCompletionSource());
        var send = Web.Sender;
        Web.Sender = async (request, cancel) =>
        {
            if (!request.Url.Contains("News/"))
            {
                await send(request, cancel);
                return;
            }
            if (request.Url.EndsWith("slow.png")) await hold.Task;
            if (request.Url.StartsWith("file")) await send(request, cancel);
            else request.Receive(200, request.Url.EndsWith("torn.png") ? dot[..9] : dot);
        };
        ServerController.Instance.Attach(ear);
        RawImage Element() => Scenes.Persistent.Add(new SceneObject("Picture", rect: true)).Add<RawImage>();
        var (first, second) = (Element(), Element());

        first.LoadTexture("News/quick.png");
        game.Until(() => first.Texture != null, "the picture");
        first.LoadTexture("News/slow.png");
        first.LoadTexture("News/quick.png");
        hold.SetResult();
        second.LoadTexture("News/slow.png");
        game.Until(() => second.Texture != null, "the other picture");
        game.Until(() => Web.Running == 0, "the end of all requests");
        game.Run(0.2);
        Assert.Equal(("News/quick.png", "News/slow.png"), (first.Texture!.Name, second.Texture!.Name));
        Assert.Equal([first, second], ear.Shown);

        var third = Element();
        third.LoadTexture("News/quick.png");
        game.Until(() => third.Texture != null, "the kept picture");
        var kept = Assert.Single(Directory.GetFiles(App.DataFolder, "quick.png", SearchOption.AllDirectories));

        File.WriteAllBytes(kept, dot[..9]);
        var fourth = Element();
        fourth.LoadTexture("News/quick.png");
        game.Until(() => fourth.Texture != null, "the picture that was damaged here");
        third.LoadTexture("News/torn.png");
        game.Until(() => game.Complaints.Count > 1, "a word about the damaged one");
        third.LoadTexture("../server.json");
        game.Run(0.2);
        Assert.Equal(("News/quick.png", 3), (third.Texture!.Name, game.Complaints.Count));
        Assert.Contains("lies outside", game.Complaints[2]);
    }
}
