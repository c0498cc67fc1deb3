namespace NSCopperKettle.View;

/// <summary>Every switch of the game: it clicks like a button.</summary>
public sealed class SoundToggle : Toggle
{
    protected override void WhenSwitched() => SoundController.Instance?.PlayClick();
}
