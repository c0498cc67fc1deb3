namespace NSQuillet.View;

/// <summary>Ends the story on the screen; a quiz has no other end.</summary>
public sealed class QuilletCloseButton : Component
{
    void OnTapClose() => QuilletController.Instance.CloseQuillet();
}
