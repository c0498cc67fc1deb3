/*
 * Finds the content folder by climbing from the test binaries until theme.json turns up, then
 * indexes the sprites and loads the theme, once, before first use; Use makes that theme current.
 */
namespace Hollix.Tests;

/// <summary>The game's theme and drawings, read from the project's content.</summary>
static class Kit
{
    static readonly Theme theme;

    public static string Content { get; }

    static Kit()
    {
        var at = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(at, "Content/Theme/theme.json"))) at = Path.GetDirectoryName(at)!;
        Content = Path.Combine(at, "Content");
        Sprites.Index(Content);
        theme = Theme.Load(Path.Combine(Content, "Theme/theme.json"));
    }

    public static void Use() => Theme.Current = theme;
}
