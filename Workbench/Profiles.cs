namespace CopperKettle.Workbench;

using CopperKettle.Backend;
using CopperKettle.Hosting;
using Hollix;
using NSCopperKettle.Model;
using NSCopperKettle.Save;

/// <summary>Players who are further than a new one, made by the game itself.</summary>
static class Profiles
{
    static readonly Dictionary<string, string> made = [];

    public static PreparedPlayer Make(string name, string language = "en")
    {
        if (name == "new") return new PreparedPlayer();
        if (!made.TryGetValue(name + language, out var profile)) made[name + language] = profile = Play(name, language);
        return new PreparedPlayer { Name = "Ada", Coins = 1000, Profile = profile };
    }

    static string Play(string name, string language)
    {
        using var game = HeadlessGame.Start(new PreparedPlayer());
        game.OpenShop(language);
        var wallet = NSCopperKettle.CurrenciesController.Instance;
        wallet.Put(Gold.ValueOf(name == "late" ? 480_000 : 12_480));
        wallet.Put(Crystal.ValueOf(name == "late" ? 5_200 : 236));
        NSCopperKettle.PlayerLevelController.Instance.Level.AddExperience(name == "late" ? 400_000 : 700);
        game.Run(0.5);
        return Json.Write(Profile.Instance.ProfileData!);
    }
}
