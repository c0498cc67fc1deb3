namespace NSTutorial.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSTutorial.Model;

/// <summary>Somebody speaks, over the shop. Everything else makes room.</summary>
public sealed class TutorialDialoguePanel : UIView
{
    static readonly string[] hudElementsToHide = ["Hud", "Counters"];

    static readonly Color listening = Color.Lerp(Color.White, Theme.Current.Colour("plum"), 0.26f);

    [Authored] SceneObject content, namePlate;
    [Authored] OpacityGroup talk;
    [Authored] Label nameText, bodyText;
    [Authored] TutorialInputIndicator inputIndicator;
    [Authored] Figure portrait;
    [Authored] List<CharacterPortrait> portraits = [];
    SpokenText name = null!, body = null!;
    Vector2 portraitPlace;
    Vector3 portraitSize;

    protected override void WhenCreated()
    {
        (portraitPlace, portraitSize) = (portrait.Rect.AnchoredPosition, portrait.Transform.LocalScale);
        (name, body) = (new SpokenText(nameText), new SpokenText(bodyText));
        DialogueController.Instance.Attach(this);
    }

    protected override void WhenEnabled() => Keys.Unused += PressKey;
    protected override void WhenDisabled() => Keys.Unused -= PressKey;

    void OnTapAdvance()
    {
        if (talk.Alpha == 1) DialogueController.Instance.Advance();
    }

    /// <summary>What filled the screen before goes first. Whoever told a story there would be seen twice.</summary>
    protected override void AfterFrame()
    {
        if (!Entrance.IsScreenLeaving) talk.Alpha = 1;
    }

    /// <summary>As in stories.</summary>
    bool PressKey(Key key)
    {
        if (!content.ActiveSelf || key is not (Key.Enter or Key.Space)) return false;
        OnTapAdvance();
        return true;
    }

    [ObserverMethod] void OnShowDialoguePanel() => ShowContent(true);

    [ObserverMethod]
    void OnHideDialoguePanel()
    {
        ShowContent(false);
        inputIndicator.Hide();
    }

    void ShowContent(bool shown)
    {
        content.SetActive(shown);
        if (Entrance.IsScreenLeaving) talk.Alpha = 0;
        foreach (var name in hudElementsToHide) Scenes.FindObject(name)?.SetActive(!shown);
    }

    [ObserverMethod]
    void OnShowDialogueLine(string speaker, string expression, string text, TutorialDialogueLine line)
    {
        body.Show(text);
        inputIndicator.Show();
        var displayed = DialogueController.Instance.GetSpeakerDisplayName(speaker);
        namePlate.SetActive(displayed.Length > 0);
        name.Show(displayed);
        nameText.Color = portraits.Find(one => one.speaker.Equals(speaker, StringComparison.OrdinalIgnoreCase))?.nameColor ?? Color.White;
        // Whoever has no portrait speaks beside the one who is there.
        var hasPortrait = People.Exists(speaker);
        portrait.TweenColor(hasPortrait ? Color.White : listening, 0.2f);
        if (hasPortrait) ShowPortrait(speaker, expression, line);
    }

    void ShowPortrait(string speaker, string expression, TutorialDialogueLine line)
    {
        portrait.Object.SetActive(true);
        portrait.Person = speaker;
        if (expression.Length > 0)
        {
            if (portrait.HasAnimation(expression)) portrait.Play(expression, loop: true);
            else Log.Warning($"[TutorialDialoguePanel] Speaker '{speaker}' has no animation named '{expression}' (names are case-sensitive).");
        }
        portrait.Rect.AnchoredPosition = new Vector2(
            line.HasPortraitXOverride ? line.portraitX : portraitPlace.X, line.HasPortraitYOverride ? line.portraitY : portraitPlace.Y);
        portrait.Transform.LocalScale = line.HasPortraitScaleOverride ? new Vector3(line.portraitScale) : portraitSize;
    }
}
