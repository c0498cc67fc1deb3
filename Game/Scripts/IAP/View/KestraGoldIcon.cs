namespace NSIAP.View;

using NSCopperKettle.Base;
using NSServer;
using NSVantora.Model;

/// <summary>The coin beside a price, for whoever pays in coins.</summary>
public sealed class KestraGoldIcon : View
{
    [Authored, Optional] Sprite? vcoinIcon;

    protected override void WhenStarted()
    {
        if (Server.Player is not { } player) return;
        if (player.Currency != VantoraConfig.CurrencyName)
        {
            Object.SetActive(player.IsKestraCurrency);
            return;
        }
        if (vcoinIcon == null) Log.Warning($"[Vantora] {Object.Name}: the VCoin icon is not assigned.");
        else Require<Image>().Sprite = vcoinIcon;
        Object.SetActive(vcoinIcon != null);
    }
}
