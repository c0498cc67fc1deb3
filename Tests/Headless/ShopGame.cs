namespace CopperKettle.Tests;

using NSCopperKettle.Model;

/// <summary>Somebody who knows the shop, but has nothing yet.</summary>
public abstract class ShopGame : IDisposable
{
    protected readonly HeadlessGame Game = HeadlessGame.Start("taught");

    protected ShopGame() => Game.OpenShop();

    /// <summary>Nothing may have gone wrong on the way.</summary>
    public void Dispose()
    {
        var complaints = Game.Complaints.ToArray();
        Game.Dispose();
        Assert.True(complaints.Length == 0, string.Join("\n", complaints));
    }

    protected static CurrenciesController Wallet => CurrenciesController.Instance;
    protected static UIController Hub => UIController.Instance;

    /// <summary>With no flying reward in the air.</summary>
    protected void Give(params Currency[] amounts)
    {
        foreach (var amount in amounts) Wallet.Put(amount);
        Game.Run(5);
    }
}
