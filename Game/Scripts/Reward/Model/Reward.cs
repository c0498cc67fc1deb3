namespace NSReward.Model;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>Something the player is given. Each kind stands in the folder of the feature that owns the thing.</summary>
public abstract class Reward(string args) : Property(args)
{
    /// <summary>Gives it without a window. A list that is paid at once is shown by whoever pays it.</summary>
    public virtual void ClaimWithoutInfo() { }
    /// <summary>Gives it and, for most kinds, shows it.</summary>
    public abstract void Claim();
    public abstract string GetSpriteId();
    public abstract int GetRewardAmount();
    public abstract string GetLocalizedName();

    protected void ClaimAndShow()
    {
        ClaimWithoutInfo();
        UIController.Instance.ItemReceived(GetLocalizedName(), GetSpriteId(), GetRewardAmount());
    }

    protected int IntArg(int index) => int.Parse(ArgsArray[index], System.Globalization.CultureInfo.InvariantCulture);
    protected long LongArg(int index) => long.Parse(ArgsArray[index], System.Globalization.CultureInfo.InvariantCulture);
    protected static string Text(string key) => LocalizationRepository.GetText(key);
    /// <summary>The full amount is granted; only what is shown has an end.</summary>
    protected static int Shown(long amount) => (int)Math.Clamp(amount, int.MinValue, int.MaxValue);
}
