namespace Vantora.Pages;

using Hollix;

/// <summary>The one page that the platform can't send.</summary>
static class OutOfReachPage
{
    public static PageDocument In(string language)
    {
        // A player who hasn't chosen a language yet reads the computer's.
        var texts = Read(language is "" or "none" ? App.SystemLanguage : language) ?? Read("en")!;
        return new PageDocument
        {
            name = "out-of-reach", icon = "offline", iconSize = 144, title = texts["title"], submit = "retry",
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

    static Dictionary<string, string>? Read(string language)
    {
        using var file = typeof(OutOfReachPage).Assembly.GetManifestResourceStream($"Page.{language}.json");
        return file == null ? null : System.Text.Json.JsonSerializer.Deserialize<Dictionary<string, string>>(file);
    }
}
