namespace Quillet.View;

/// <summary>What is being said, letter by letter, with a breath at each full stop.</summary>
public sealed class TextBox : Component
{
    /// <summary>While the reader skips, a line is seen for so long.</summary>
    const float SkippedSeconds = 0.09f;

    [Authored] float lettersPerSecond = 48, breath = 0.32f, shortBreath = 0.12f;
    [Authored] SceneObject ribbon, arrow;
    [Authored] Label nameText, text;
    Story story = null!;
    StoryLine? line;
    float ready;

    internal void Begin(Story told)
    {
        story = told;
        told.Localization.Changed += ShowText;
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
            var letter = text.Text[text.Letters++];
            var isInside = IsWriting && text.Text[text.Letters] is ' ' or '”' or '“';
            ready -= 1 / lettersPerSecond + (!isInside ? 0 : letter switch { '.' or '!' or '?' or '…' or ':' => breath, ',' or ';' or '–' or '—' => shortBreath, _ => 0 });
        }
        return !IsWriting;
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
        await token.Until(() => token.IsTapped || (token.IsSkipping && FrameTime.UnscaledNow - shown >= SkippedSeconds));
        arrow.SetActive(false);
    }
}
