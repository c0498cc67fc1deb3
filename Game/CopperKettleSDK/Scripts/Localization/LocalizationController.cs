namespace NSCopperKettle;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSLocalization.Model;
using NSLocalization.View;
using NSServer;

/// <summary>Loads a language: its font package, then its texts. Also writes how long things take.</summary>
public sealed class LocalizationController : MonoController<LocalizationController>
{
    const long LocalizationFileBytes = 1048576;

    string timeFormatDaysHours = "@arg1D @arg2h", timeFormatHoursMinutes = "@arg1h @arg2m", timeFormatMinutesSeconds = "@arg1m @arg2s",
        timeFormatSeconds = "s";

    public string? LoadingLanguage { get; private set; }
    public float LoadingProgress { get; private set; }
    public bool IsLoadingLanguage => LoadingLanguage != null;

    public void OpenLanguagePanel() => NotifyAll("OnOpenLanguagePanel");
    public void SetLocalization(string language) => LoadLanguage(language, false);

    public void ChangeLanguage(string language)
    {
        if (!IsLoadingLanguage) LoadLanguage(language, true);
    }

    public void LoadLanguage(string language, bool isPlayerChoice) => _ = Load(language, isPlayerChoice);

    async System.Threading.Tasks.Task Load(string language, bool isPlayerChoice)
    {
        var packages = FontPackages.Instance;
        if (!packages.AllLanguages.Contains(language)) language = packages.AllLanguages[0];
        LoadingLanguage = language;
        LoadingProgress = 0;
        NotifyAll("OnLanguageLoadStarted", language);
        long fontBytes = 0;
        var package = await packages.LoadFontPackage(language, download =>
        {
            fontBytes = download.TotalBytes;
            LoadingProgress = (float)download.DownloadedBytes / (fontBytes + LocalizationFileBytes);
        });
        if (package == null && isPlayerChoice)
        {
            FailLanguageLoad(language);
            return;
        }
        package ??= packages.DefaultFontPackage;
        var fontShare = (float)fontBytes / (fontBytes + LocalizationFileBytes);
        LoadingProgress = fontShare;
        ServerController.Instance.DownloadStreamingAssetsTextFile(
            $"Localization/Localization_{language}.json",
            text => LoadLocalization(language, package, text, isPlayerChoice),
            _ => FailLanguageLoad(language),
            progress => LoadingProgress = fontShare + Math.Clamp(progress, 0, 1) * (1 - fontShare));
    }

    void LoadLocalization(string language, TextFontPackage fontPackage, string text, bool isPlayerChoice)
    {
        // The texts come first: a table that can't be read must not count as a loaded language.
        try
        {
            if (text.Length == 0) throw new FormatException("The text table is empty.");
            LocalizationRepository.Instance.LoadFromJsonString(text);
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or FormatException)
        {
            Log.Warning($"[LocalizationController] {language}: {error.Message}");
            FailLanguageLoad(language);
            return;
        }
        if (isPlayerChoice) Profile.Instance.ProfileData?.SettingsHolder.SetLocalization(language);
        var previous = FontPackages.Instance.Localization;
        FontPackages.Instance.SetFontPackage(language, fontPackage);
        timeFormatDaysHours = GetTimeFormat("TimeFormatDH", "@arg1D @arg2h");
        timeFormatHoursMinutes = GetTimeFormat("TimeFormatHM", "@arg1h @arg2m");
        timeFormatMinutesSeconds = GetTimeFormat("TimeFormatMS", "@arg1m @arg2s");
        timeFormatSeconds = GetTimeFormat("TimeFormatS", "s");
        LoadingLanguage = null;
        NotifyAll("OnChangeLocalization", FontPackages.Instance.FontPackage);
        FontPackages.Instance.ReleaseUnusedPackage(previous);
    }

    void FailLanguageLoad(string language)
    {
        Log.Warning($"Language '{language}' failed to download.");
        FontPackages.Instance.ReleaseUnusedPackage(language);
        LoadingLanguage = null;
        NotifyAll("OnLanguageLoadFailed", language);
    }

    /// <summary>A running countdown: it never shows zero.</summary>
    public string LocalizeTime(TimeSpan duration) => LocalizeStaticTime(duration + TimeSpan.FromSeconds(1));

    public string LocalizeStaticTime(TimeSpan duration)
    {
        if (duration < TimeSpan.Zero) duration = TimeSpan.Zero;
        if (duration.Days > 0) return FormatTime(timeFormatDaysHours, Plain(duration.Days), Two(duration.Hours));
        if (duration.Hours > 0) return FormatTime(timeFormatHoursMinutes, Plain(duration.Hours), Two(duration.Minutes));
        if (duration.Minutes > 0) return FormatTime(timeFormatMinutesSeconds, Plain(duration.Minutes), Two(duration.Seconds));
        return Two((int)duration.TotalSeconds) + timeFormatSeconds;
    }

    static string Plain(int number) => number.ToString(CultureInfo.InvariantCulture);
    static string Two(int number) => number.ToString("00", CultureInfo.InvariantCulture);

    public static string FormatTime(string format, string first, string second) => LocalizationRepository.Fill(format, first, second);

    static string GetTimeFormat(string key, string defaultFormat)
    {
        var text = LocalizationRepository.GetText(key);
        return text.Length > 0 && text != key ? text : defaultFormat;
    }
}
