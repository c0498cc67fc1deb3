namespace Vantora.Analytics;

using System.Globalization;

public interface IAnalyticsLanguageDetector
{
    /// <summary>A language tag, or the empty text when none is known.</summary>
    string GetCurrentLanguage();
}

public sealed class CurrentCultureLanguageDetector(Func<CultureInfo?>? cultureProvider) : IAnalyticsLanguageDetector
{
    static readonly Func<CultureInfo?> CurrentCulture = () => CultureInfo.CurrentCulture;

    readonly Func<CultureInfo?> _cultureProvider = cultureProvider ?? CurrentCulture;

    public CurrentCultureLanguageDetector() : this(null)
    {
    }

    public string GetCurrentLanguage()
    {
        try
        {
            // The invariant culture's name is the empty text.
            return _cultureProvider()?.Name ?? "";
        }
        catch (Exception)
        {
            // An event without its language is worth more than no event.
            return "";
        }
    }
}
