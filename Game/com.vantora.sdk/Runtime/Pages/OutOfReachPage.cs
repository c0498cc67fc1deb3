/*
 * Builds the page for a platform that doesn't answer from texts embedded in the assembly, so it
 * needs no request. It is an ordinary PageDocument, drawn by PageView like the platform's own; its
 * actions "close" and "retry" are the two that DesktopWebView.Press handles without posting them.
 */
namespace Vantora.Pages;

using System.Text.Json;
using Hollix;

/// <summary>The one page that the platform can't send.</summary>
static class OutOfReachPage
{
    public static PageDocument In(Language language)
    {
        // A player who hasn't chosen a language yet reads the computer's.
        var texts = Read(language == Language.none ? App.SystemLanguage : language.ToString()) ?? Read("en")!;
        return new PageDocument
        {
            name = "out-of-reach",
            icon = "offline",
            iconSize = 144,
            title = texts["title"],
            submit = "retry",
            items =
            [
                new PageItem { kind = "text", text = texts["text"] },
                new PageItem
                {
                    kind = "row",
                    items =
                    [
                        new PageItem { kind = "button", text = texts["close"], action = "close", style = "quiet", width = 200 },
                        new PageItem { kind = "button", text = texts["retry"], action = "retry", style = "primary" },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// Null when no text file is embedded for the language, on which In falls back to "en". That
    /// file has to exist, and a file that is found needs the keys title, text, close and retry, as
    /// a missing one throws.
    /// </summary>
    static Dictionary<string, string>? Read(string language)
    {
        using var file = typeof(OutOfReachPage).Assembly.GetManifestResourceStream($"Page.{language}.json");
        return file == null ? null : JsonSerializer.Deserialize<Dictionary<string, string>>(file);
    }
}
