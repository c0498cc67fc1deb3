namespace CopperKettle.Tests.Sound;

using NSCustomer;
using NSCustomer.Save;
using NSCustomer.View;
using NSQuillet;
using NSSound.View;

public class SoundTests : ShopGame
{
    static SoundItem[] Items => [.. Scenes.All<SoundItem>(includeInactive: true).Where(item => item.AudioClip != null)];
    static string Heard => string.Join(' ', Items.Where(item => item.Object.Active).Select(item => item.AudioClip!.Name).Order());
    internal static string Music => string.Join(' ', Scenes.All<AudioSource>().Where(source => source is { Music: true, IsPlaying: true }).Select(source => source.Clip!.Name));

    [Fact]
    public void A_sound_never_overlaps_itself_and_its_player_is_free_again_after_it()
    {
        Game.Run(5);
        var players = Items.Length;
        var clip = Sounds.Find("QuestSucces")!;
        SoundController.Instance.PlaySound("QuestSucces");
        Game.Run(clip.Length - 0.2);
        SoundController.Instance.PlaySound("QuestSucces");
        SoundController.Instance.PlaySound("StartQuest");
        Game.Run(0.3);
        Assert.Equal("QuestSucces StartQuest", Heard);
        Game.Run(5);
        Assert.Equal("", Heard);
        SoundController.Instance.PlaySound("SellItem");
        Assert.InRange(Items.Length, 2, Math.Max(2, players));
    }

    [Fact]
    public void Buttons_windows_counters_and_a_new_level_are_heard()
    {
        Game.Run(5);
        Game.Tap("TopMenu/menu");
        Assert.Contains("GeneralButton", Heard);
        Assert.Contains("PopupOpen", Heard);
        Game.Press(Key.Escape);
        Game.Run(5);
        PlayerLevelController.Instance.AddExperience(1_000);
        Game.Run(0.2);
        Assert.Contains("LevelUp", Heard);
        Assert.Contains("XpBarFill", Heard);
    }

    [Theory]
    [InlineData("TopMenu/menu", true)]
    [InlineData("BottomMenu/craft", true)]
    [InlineData("BottomMenu/quests", false)]
    [InlineData("BottomMenu/gacha", false)]
    [InlineData("Emma_1", false)]
    [InlineData("BottomMenu/buildings", false)]
    public void Customers_are_heard_wherever_the_shop_is_and_nowhere_else(string place, bool areHeard)
    {
        if (place.Contains('/')) Game.Tap(place);
        else QuilletController.Instance.StartStory(place, isCancelable: false);
        Game.Run(1);
        CustomerController.Instance.SendNewCustomer(new CustomerInstance(CustomersRepository.Instance.GetByID("Emma")!));
        Game.Until(() => Scenes.All<CustomerView>().Any(), "her figure");
        Game.Find<CustomerView>().SpawnAtShopEntrance();
        Game.Run(0.2);
        Assert.Equal(areHeard, Heard.Contains("CustomerEnters"));
    }

    [Theory]
    [InlineData(0, -80)]
    [InlineData(0.5, -20.77)]
    [InlineData(1, 0)]
    public void Music_follows_its_setting_as_the_ear_does(float volume, float level)
    {
        ProfileController.Instance.ChangeMusicVolume(volume);
        Assert.Equal(level, Mixer.Get(Mixer.MasterVolume), 0.01f);
    }

    [Fact]
    public void Music_rests_while_a_story_plays()
    {
        Assert.NotEqual("", Music);
        SoundController.Instance.PauseMusic();
        Assert.Equal("", Music);
        QuilletController.Instance.NotifyAll("OnStoryLoadFailed", "any");
        Assert.NotEqual("", Music);
    }
}

public class MorningTests
{
    [Fact]
    public void A_new_shop_is_silent_until_its_first_story_is_told()
    {
        using var game = HeadlessGame.Start();
        game.Until(() => game.IsShown("LanguagesPanel/content"), "the languages");
        game.Tap("LanguagesPanel/en");
        game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the start button");
        game.Tap("LoadingProgress/startGameButton");
        game.Until(() => QuilletController.Instance.IsPlaying, "her story");
        Assert.Equal("", SoundTests.Music);
    }

    [Theory]
    [InlineData(8, "shop-morning")]
    [InlineData(15, "shop-theme")]
    public void The_morning_has_music_of_its_own_until_somebody_comes(int hour, string heard)
    {
        var date = new DateTime(2035, 5, 16, hour, 0, 0, DateTimeKind.Local).ToUniversalTime();
        using var game = HeadlessGame.Start("taught", date: date).OpenShop();
        Assert.Equal(heard, SoundTests.Music);
        game.Tap("BottomMenu/quests");
        game.Tap("QuestPanel/shop");
        Assert.Equal(heard, SoundTests.Music);
        CustomerController.Instance.SendNewCustomer(new CustomerInstance(CustomersRepository.Instance.GetByID("Emma")!));
        Assert.Equal("shop-theme", SoundTests.Music);
    }
}
