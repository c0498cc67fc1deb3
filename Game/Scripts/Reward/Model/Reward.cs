namespace NSReward.Model;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>Something the player is given. Each kind stands in the folder of the feature that owns the thing.</summary>
public abstract class Reward(string args) : Property(args)
{
    /// <summary>Gives it without a window. A list that is paid at once is shown by whoever pays it.</summary>
    public abstract void ClaimWithoutInfo();
    public abstract string GetSpriteId();
    public abstract int GetRewardAmount();
    public abstract string GetLocalizedName();

    /// <summary>Gives it and shows it.</summary>
    public virtual void Claim()
    {
        ClaimWithoutInfo();
        UIController.Instance.ItemReceived(GetLocalizedName(), GetSpriteId(), GetRewardAmount());
    }

    protected static string Text(string key) => LocalizationRepository.GetText(key);
    /// <summary>The full amount is granted; only what is shown has an end.</summary>
    protected static int Shown(long amount) => (int)Math.Clamp(amount, int.MinValue, int.MaxValue);
}
