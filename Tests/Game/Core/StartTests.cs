/*
 * Follows a new player from the choice of language to the open shop, and checks what the first
 * start does only once. Here the game starts without a prepared player, so the profile is made
 * from nothing. Ear first listens to SceneController and, when Main has loaded, attaches itself to
 * GameController as well. A restart or a second opening then shows whether the new game was kept
 * or has to begin again.
 */
namespace CopperKettle.Tests.Core;

using System.Text.Json;
using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSSound.View;

public class StartTests
{
    [Fact]
    public void A_new_player_chooses_a_language_and_opens_the_shop()
    {
        using var game = HeadlessGame.Start();
        // Loading takes an unknown number of frames, so each step waits for its screen; the text
        // names what was awaited.
        game.Until(() => game.IsShown("LanguagesPanel/content"), "the choice of language");
        game.Run(1);
        game.Tap("LanguagesPanel/de");
        game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the start button");
        // The German label shows that the choice took effect without a restart.
        Assert.Equal("Laden öffnen", game.Text("LoadingProgress/startGameButton"));
        game.Tap("LoadingProgress/startGameButton");
        game.Until(() => SceneController.Instance.IsMain, "the shop");
        game.Run(1);
        game.AssertNoComplaints();
    }

    sealed class Ear : IObserver
    {
        public readonly List<string> Heard = [];

        /// <summary>
        /// The events of the start follow the loading of Main, so attaching here is early enough to
        /// hear them all.
        /// </summary>
        [ObserverMethod]
        void OnSceneLoaded(Scene scene)
        {
            if (scene.Name == "Main") GameController.Instance.Attach(this);
        }

        [ObserverMethod] void OnNewGameStart() => Heard.Add("new game");
        [ObserverMethod] void OnInitializeControllers() => Heard.Add("controllers");

        [ObserverMethod]
        void OnGameStarted()
        {
            Heard.Add("started");
            // Asks for a sound in the middle of the start, which must stay silent; the test looks
            // for its clip afterwards.
            SoundController.Instance.PlaySound("QuestSucces");
        }

        [ObserverMethod] void OnInitializeTuorial() => Heard.Add("tutorial");
    }

    [Fact]
    public void The_shop_opens_in_order_without_a_sound_and_is_furnished_once()
    {
        using var game = HeadlessGame.Start();
        var ear = new Ear();
        SceneController.Instance.Attach(ear);
        game.OpenShop();
        Assert.Equal(["new game", "controllers", "started", "tutorial"], ear.Heard);
        // Inactive items are included, so a sound that had begun and was switched off again would
        // be found too.
        Assert.DoesNotContain(Scenes.All<SoundItem>(includeInactive: true), item => item.AudioClip?.Name == "QuestSucces");
        var data = Profile.Instance.ProfileData!;
        // Energy starts at the cap of the first rack and the other currencies at 0. The joined
        // text also fixes their order in the save.
        Assert.Equal(
            $"Energy {data.Racks.InShop[0].EnergyCap}, Gold 0, Crystal 0, Research Scroll 0, ShardDust 0",
            string.Join(", ", JsonDocument.Parse(Json.Write(data.Currencies)).RootElement.GetProperty("currencies").EnumerateArray()
                .Select(held => $"{held.GetProperty("id")} {held.GetProperty("value")}")));

        ear.Heard.Clear();
        ProfileController.Instance.RequestSave();
        game.Run(0.2);
        // The same Ear hears the second start without being attached again, so SceneController
        // keeps its observers through a restart.
        GameController.Instance.RestartGame();
        game.Run(0.1);
        game.OpenShop();
        // No new game is announced this time, so the shop is not furnished twice.
        Assert.Equal(["controllers", "started", "tutorial"], ear.Heard);
    }

    sealed class Fault : IObserver
    {
        [ObserverMethod] void OnNewGameStart() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void A_new_game_that_broke_off_isnt_kept_and_begins_anew_next_time()
    {
        using var game = HeadlessGame.Start();
        Scenes.Loaded += scene =>
        {
            if (scene.Name == "Main") GameController.Instance.Attach(new Fault());
        };
        game.OpenShop();
        // The failure is logged once and does not come out of OpenShop.
        Assert.Contains("broken", Assert.Single(game.Complaints));
        game.CloseAndPlayOn();
        var ear = new Ear();
        // After CloseAndPlayOn a new Ear is attached, before opening, so that it sees Main load.
        SceneController.Instance.Attach(ear);
        game.OpenShop();
        Assert.Equal("new game", ear.Heard[0]);
        // A single rack shows that nothing from the broken attempt was added to the new one.
        Assert.Single(Profile.Instance.ProfileData!.Racks.InShop);
    }
}
