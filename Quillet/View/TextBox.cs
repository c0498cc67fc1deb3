namespace Quillet.View;

using System.Numerics;

/// <summary>What is being said, letter by letter, with a breath at each full stop.</summary>
public sealed class TextBox : Component
{
    /// <summary>Between it and the edges of a narrow screen.</summary>
    const float Margin = 24;

    [Authored] SceneObject ribbon, arrow;
    [Authored] Label nameText, text;
    Story story = null!;
    StoryLine? line;
    float ready;
    Vector2? usual;

    internal void Begin(Story told)
    {
        story = told;
        told.Localization.Changed += ShowText;
    }

    /// <summary>Where there is no room for its width it is higher instead.</summary>
    internal void Fit(float room)
    {
        usual ??= Rect.SizeDelta;
        var width = Math.Min(usual.Value.X, room - 2 * Margin);
        Rect.SizeDelta = new Vector2(width, usual.Value.Y * usual.Value.X / width);
    }

    public bool IsWriting => text.Letters < text.Text.Length;

    public void Hide() => Object.SetActive(false);

    public async Task Write(StoryLine said, StoryToken token)
    {
        line = said;
        Object.SetActive(true);
        arrow.SetActive(false);
        ribbon.SetActive(said.Who.Length > 0);
        if (said.Who.Length > 0) Templates.BindText(nameText, said.Who == Say.Player ? "MC_Name" : said.Who, []);
        ShowText();
        (text.Letters, ready) = (0, 0);
        await token.Until(() => WriteOn(token.CompletesAtOnce));
        text.Letters = text.Text.Length;
        token.ForgetTap();
    }

    /// <summary>True at the end of the line.</summary>
    bool WriteOn(bool all)
    {
        if (all) return true;
        ready += FrameTime.Delta;
        while (ready > 0 && IsWriting)
        {
            ready -= 1 / story.Settings.lettersPerSecond + SilenceAfter(text.Letters);
            text.Letters++;
        }
        return !IsWriting;
    }

    /// <summary>Only inside a line; a closing quotation mark belongs to its sentence.</summary>
    float SilenceAfter(int letter)
    {
        var words = text.Text;
        if (letter + 1 >= words.Length || words[letter + 1] != ' ') return 0;
        if (letter > 0 && words[letter] is '”' or '“') letter--;
        return words[letter] switch
        {
            '.' or '!' or '?' or '…' or ':' => story.Settings.breath,
            ',' or ';' or '–' or '—' => story.Settings.shortBreath,
            _ => 0,
        };
    }

    /// <summary>In the language of now, whole if it was.</summary>
    void ShowText()
    {
        if (line == null) return;
        story.Localization.Show(text, line.Text);
        text.Letters = text.Text.Length;
    }

    public async Task WaitForReader(StoryToken token)
    {
        arrow.SetActive(true);
        var shown = FrameTime.UnscaledNow;
        await token.Until(() => token.IsTapped || (token.IsSkipping && FrameTime.UnscaledNow - shown >= story.Settings.skippedSeconds));
        arrow.SetActive(false);
    }
}
