namespace NSCopperKettle.View;

/// <summary>Every button of the game: it clicks after it did what it does.</summary>
public sealed class SoundButton : Button
{
    protected override void WhenClicked() => SoundController.Instance?.PlayClick();
}
