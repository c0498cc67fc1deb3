namespace NSVantora.View;

using NSLocalization.View;

/// <summary>Puts the platform's main languages first in every language list.</summary>
public static class VantoraLanguageOrder
{
    public static readonly string[] FirstLanguages = ["en", "zh-CN", "zh-TW", "ja", "ko"];

    public static void Register() => Scenes.Loaded += scene =>
    {
        foreach (var list in scene.Roots.SelectMany(root => root.All<LanguageCard>()).GroupBy(card => card.Object.Parent)) Order([.. list]);
    };

    static void Order(LanguageCard[] cards)
    {
        var place = cards.Min(card => card.Object.SiblingIndex);
        foreach (var code in FirstLanguages)
            if (Array.Find(cards, card => card.Object.Name == code) is { } first) first.Object.SiblingIndex = place++;
    }
}
