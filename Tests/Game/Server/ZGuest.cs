#pragma warning disable IDE0055, IDE0011, IDE0007
namespace CopperKettle.Tests.Server;

using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSDecoration;
using NSDecoration.Save;
using Vantora.Pages;

public class ZGuest
{
    [Fact]
    public void Make()
    {
        Directory.CreateDirectory("/tmp/w11/guest"); Directory.CreateDirectory("/tmp/w11/guest0");
        using var game = HeadlessGame.Start(player: null, folder: "/tmp/w11/guest0");
        game.Until(() => Scenes.Find<PageView>()?.Name == "log-in", "the log-in page");
        game.Find<PageView>().Press("guest");
        game.OpenShop();
        var tutorial = Profile.Instance.ProfileData!.TutorialHolder;
        foreach (var step in tutorial.Tutorials.ToArray()) tutorial.Completed(step);
        tutorial.FinishTutorial(); tutorial.ReleaseAll();
        var d = DecorationRepository.Instance.GetAll();
        for (var i = 0; i < 6; i++) Profile.Instance.ProfileData!.Decorations.AddToShop(new DecorationInstance(d[i % d.Length], new Tile(2 + i % 3 * 3, 7 + i / 3 * 3)));
        CurrenciesController.Instance.Put(Gold.ValueOf(77777));
        game.CloseAndPlayOn(); game.OpenShop();
        CurrenciesController.Instance.Put(Gold.ValueOf(1));
        game.CloseAndPlayOn();
        foreach (var f in Directory.GetFiles("/tmp/w11/guest0")) File.Copy(f, Path.Combine("/tmp/w11/guest", Path.GetFileName(f)), true);
    }
}
