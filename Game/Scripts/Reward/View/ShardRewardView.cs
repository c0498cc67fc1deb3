namespace NSReward.View;

using System.Globalization;
using NSAddressables;
using NSCopperKettle.Base;
using NSCustomer;
using NSReward.Model;

/// <summary>Shards of a heroine: she, her rarity, how many, and behind them what her rarity looks like.</summary>
public sealed class ShardRewardView : UIView
{
    [Authored] Image icon, iconRarity;
    [Authored] Label amountText;
    SceneObject? qualityPrefab;
    ShardReward? shown;

    public void Setup(ShardReward reward)
    {
        Show();
        shown = reward;
        qualityPrefab?.Destroy();
        qualityPrefab = null;
        var rarity = CustomersRepository.Instance.GetByID(reward.CustomerId)?.Rarity ?? "";
        iconRarity.LoadSprite(rarity);
        icon.LoadSprite(reward.CustomerId);
        amountText.Text = reward.GetRewardAmount().ToString(CultureInfo.InvariantCulture);
        AddressablesController.Instance.GetPrefab($"Gacha_{rarity}", template =>
        {
            if (!IsAlive || template == null || shown != reward || qualityPrefab != null) return;
            qualityPrefab = template.Copy(Object);
            qualityPrefab.MoveToFirst();
        });
    }
}
