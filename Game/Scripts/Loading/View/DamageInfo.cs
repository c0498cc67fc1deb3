namespace NSLoading.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSLocalization.View;
using NSServer;

/// <summary>Something of the player's was damaged when the program started: what, what became of it, and where the damaged file lies.</summary>
public sealed class DamageInfo : UIView
{
    /// <summary>Keys of texts with a value, a paragraph each. Set by the host before the first scene; told once.</summary>
    public static List<(string Key, object Value)> News { get; } = [];

    [Authored] SceneObject content;
    [Authored] Label infoText;

    protected override void WhenCreated() => ServerController.Instance.Attach(this);

    /// <summary>Not before: now the texts are in the player's language, and the shop is known to be there.</summary>
    [ObserverMethod]
    void OnReadyToStartGame()
    {
        if (News.Count == 0) return;
        // Two files with settings are one piece of news.
        var paragraphs = News.Distinct().ToArray();
        News.Clear();
        infoText.SetLocalize(() => string.Join("\n\n", paragraphs.Select(text => LocalizationRepository.GetText(KeyOf(text), Written(text.Value)))));
        content.SetActive(true);
    }

    /// <summary>Who lost the settings may have come into another shop than before: then nothing is as it was.</summary>
    static string KeyOf((string Key, object Value) text) =>
        text is ("SettingsRenewed", string { Length: > 0 } player) && player != Server.Player?.GetID() ? "SettingsRenewedOtherShop" : text.Key;

    static string Written(object value)
    {
        if (value is not DateTime time) return $"{value}";
        var culture = FontPackages.Instance.Culture;
        return $"{time.ToLocalTime().ToString("M", culture)}, {time.ToLocalTime():HH:mm}";
    }

    void OnTapClose() => content.SetActive(false);
}
