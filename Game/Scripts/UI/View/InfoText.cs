namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>One short line over the screen.</summary>
public sealed class InfoText : MonoSingleton<InfoText>
{
    public void ShowInfoText(string text, float seconds) { }
}
