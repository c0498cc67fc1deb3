namespace CopperKettle.Hosting;

using CopperKettle.Backend;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Save;

/// <summary>Players who are further than a new one, made by the game itself: "new", "rich" and "late".</summary>
public static class Profiles
{
    static readonly Dictionary<string, string> made = [];

    /// <param name="date">When they played; their timers run from then.</param>
    public static PreparedPlayer Make(string name, string language = "en", DateTime? date = null)
    {
        if (name == "new") return new PreparedPlayer();
        var key = $"{name} {language} {date}";
        if (!made.TryGetValue(key, out var profile)) made[key] = profile = Play(name, language, date);
        return new PreparedPlayer { Name = "Ada", Coins = 1000, Profile = profile };
    }

    static string Play(string name, string language, DateTime? date)
    {
        var isLate = name switch { "late" => true, "rich" => false, _ => throw new ArgumentException($"There is no profile '{name}': new, rich, late.") };
        using var game = HeadlessGame.Start(date: date).OpenShop(language);
        var wallet = CurrenciesController.Instance;
        wallet.Put(Gold.ValueOf(isLate ? 480_000 : 12_480));
        wallet.Put(Crystal.ValueOf(isLate ? 5_200 : 236));
        PlayerLevelController.Instance.Level.AddExperience(isLate ? 400_000 : 700);
        game.Run(0.5);
        return Json.Write(Profile.Instance.ProfileData!);
    }
}
