namespace NSQuillet.View;

using System.Collections;
using Quillet;

/// <summary>Ends the story on the screen; a quiz has no other end.</summary>
public sealed class QuilletCloseButton : Component
{
    void OnTapClose() => Run(Close());

    /// <summary>An answer that was given counts, also while its colour is still seen.</summary>
    static IEnumerator Close()
    {
        if (Story.Current is { Screen.Choices.IsAnswered: true } story)
        {
            story.Player.Tap();
            yield return Wait.Until(() => !story.Screen.Choices.IsAnswered);
        }
        QuilletController.Instance.CloseQuillet();
    }
}
