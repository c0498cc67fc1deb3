/*
 * Fills one row of the log from a spoken line and switches it on last, when name, text and marker
 * are set.
 */
namespace Quillet.View;

public sealed class LogRow : Component
{
    [Authored] Label nameText, text;
    [Authored] SceneObject answer, line;

    internal void Show(StoryLine said, StoryLocalization localization, string ink)
    {
        nameText.Color = Theme.Current.Colour(ink);
        // Without a speaker nothing is bound, and the label keeps its text.
        if (said.Who.Length > 0) Templates.BindText(nameText, said.Who == Say.Player ? "MC_Name" : said.Who, []);
        if (said.Who.Length == 0) Theme.Current.Style(text, Theme.Current.Texts["note"]);
        localization.Show(text, said.Text);
        answer.SetActive(said.IsAnswer);
        line.SetActive(!said.IsAnswer);
        Object.SetActive(true);
    }
}
