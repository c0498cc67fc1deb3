/*
 * Checks what a restart within the running program drops and what it keeps, and three services of
 * the running shop: the log of failed handlers, the texts for durations, and the loading of shared
 * content. Loads are answered in later frames, so the tests run the game before they look at
 * results. Once a template has been loaded, a request for it is answered within the call.
 */
namespace CopperKettle.Tests.Core;

using CopperKettle.Backend;
using NSAddressables;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSLocalization.View;

public class RestartTests
{
    sealed class Ear : IObserver
    {
        [ObserverMethod] void OnShowMainScreen() => throw new InvalidOperationException("deaf");
    }

    [Fact]
    public void A_restart_begins_anew_and_keeps_what_lives_as_long_as_the_program()
    {
        using var game = HeadlessGame.Start(language: "de").OpenShop();
        var done = "";
        // This wait is still pending at the restart and must be dropped with it. The six seconds
        // run later are longer than either wait, yet only y is added.
        TaskController.Instance.WaitFor(5).Then(() => done += "x");
        var racks = Profile.Instance.ProfileData!.Racks.InShop;
        ProfileController.Instance.RequestSave();
        game.Run(0.2);
        // Saving goes on while the game runs, so its end is awaited before the restart.
        game.Until(() => GameHost.IsSaved, "the end of saving");
        GameController.Instance.RestartGame();
        game.Run(0.1);
        game.OpenShop();
        TaskController.Instance.WaitFor(1).Then(() => done += "y");
        game.Run(6);
        Assert.Equal("y", done);
        Assert.Equal(racks, Profile.Instance.ProfileData!.Racks.InShop);
        // Inactive objects are counted too, so a second copy that was merely switched off would
        // also fail here.
        Assert.Single(Scenes.All<NSServer.Server>(includeInactive: true));
        Assert.Single(Scenes.All<NSServer.ServerController>(includeInactive: true));
        Assert.Single(Scenes.All<Profile>(includeInactive: true));
        Assert.Equal(("de", "Weiter"), (FontPackages.Instance.Localization, LocalizationRepository.GetText("Continue")));
        Assert.DoesNotContain(game.Complaints, line => line.Contains("(singleton)"));
    }

    [Fact]
    public void A_handler_that_fails_is_logged_with_its_event_and_controller()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer()).OpenShop();
        UIController.Instance.Attach(new Ear());
        // Guard.Run catches the exception and logs it; the event, the controller and the
        // observer's class are added to its message.
        Guard.Run("test", "a window", UIController.Instance.ShowMainScreen);
        Assert.Contains("deaf (during OnShowMainScreen of UIController, heard by Ear)", Assert.Single(game.Complaints));
    }

    [Fact]
    public void Durations_are_written_in_two_units_and_templates_are_shared()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer()).OpenShop();
        var words = LocalizationController.Instance;
        // The two largest units are written, the second with two digits: 187 seconds are 3 × 60 +
        // 7, and 29 hours are one day and 5. Fractions are cut off, and a negative time reads as
        // zero.
        foreach (var (seconds, text) in ((double, string)[])[(0, "00s"), (-5, "00s"), (59.9, "59s"), (187, "3m 07s"), (29 * 3600, "1d 05h")])
            Assert.Equal(text, words.LocalizeStaticTime(TimeSpan.FromSeconds(seconds)));
        // Here zero reads as one second, unlike in LocalizeStaticTime.
        Assert.Equal("01s", words.LocalizeTime(TimeSpan.Zero));

        foreach (var ending in (string[])["_UI", "_ChibiUI", "_Chibi", "_Flirt"]) Assert.True(RemoteContent.Has("Colette" + ending, typeof(SceneObject)));
        var (content, heard) = (AddressablesController.Instance, new List<object?>());
        content.GetPrefab("Dot", heard.Add);
        content.GetPrefab("Dot", heard.Add);
        // Both requests fail, and each caller is told through its own callback; a question mark
        // would show that the wrong one was called.
        foreach (var failure in (string[])["failed", "failed too"]) content.GetPrefab("nothing", _ => heard.Add("?"), () => heard.Add(failure));
        Sprite? picture = null;
        // The method returns at its first await, so the picture is set only while the game runs.
        async void LoadPicture() => picture = await content.LoadAssetAsync<Sprite>("gold");
        LoadPicture();
        Assert.Empty(heard);
        game.Run(0.3);
        Assert.Same(Sprites.Find("gold"), picture);
        Assert.Same(heard.OfType<SceneObject>().First(), heard.OfType<SceneObject>().Last());
        Assert.Equal(["failed", "failed too"], heard.OfType<string>());
        // Two templates and two failures make 4.
        Assert.Equal(4, heard.Count);
        content.GetPrefab("Dot", heard.Add);
        Assert.Equal(5, heard.Count);
        // The template is shared by everyone who asks for its key, so the figure is made from a
        // copy before it is changed.
        content.GetPrefab("Colette_UI", template => heard.Add(template!.Copy(Scenes.Current!.Roots[^1])));
        game.Run(0.3);
        var portrait = (SceneObject)heard[^1]!;
        portrait.Require<Animator>().SetTrigger("Happy");
        Assert.Equal("Happy", portrait.Require<Figure>().Face);
        // Two failed requests for the same key leave a single complaint.
        Assert.Equal("AddressablesController: no prefab found for key 'nothing', skipping load.", Assert.Single(game.Complaints));
    }
}
