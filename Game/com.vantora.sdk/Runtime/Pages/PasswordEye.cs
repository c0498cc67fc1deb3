namespace Vantora.Pages;

using Hollix;

/// <summary>Lies in a password's input and shows what was typed. The caret stays in the input, and the keyboard passes the eye by.</summary>
sealed class PasswordEye : Component, IPointerClick
{
    const float Room = 40;

    InputField Input => Object.Parent!.Require<InputField>();

    protected override void WhenStarted() => Input.Taken = Room;

    void IPointerClick.PointerClicked(PointerEvent e)
    {
        Input.Secret = !Input.Secret;
        Require<Image>().Sprite = Sprites.Find(Input.Secret ? "platform-show" : "platform-hide");
    }
}
