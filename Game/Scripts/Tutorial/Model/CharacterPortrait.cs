namespace NSTutorial.Model;

/// <summary>How somebody looks who speaks over the shop.</summary>
public sealed class CharacterPortrait
{
    public string speaker = "";
    public Color nameColor = Color.White;
}
