namespace NSReward.Model;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;

/// <summary>Something the player is given. Each kind stands in the folder of the feature that owns the thing.</summary>
public abstract class Reward(string args) : Property(args)
{
    /// <summary>Gives it without a window. A list that is paid at once is shown by whoever pays it.</summary>
    public abstract void ClaimWithoutInfo();
    public abstract string GetSpriteId();
    /// <summary>The same as it stands on a card.</summary>
    public virtual string CardSpriteId => GetSpriteId();
    public abstract int GetRewardAmount();
    /// <summary>Its name: that of a single thing when there is only one.</summary>
    public string GetLocalizedName() => NameFor(GetRewardAmount());
    /// <summary>Its name on a card that it shares with others, where there are so many together.</summary>
    public string NameFor(int amount) => NameKey.Length > 0 ? LocalizationRepository.GetText(NameKey, $"{amount}") : "";
    /// <summary>The text with its name. Empty for what nobody names.</summary>
    protected abstract string NameKey { get; }

    /// <summary>What it came to or, before it is claimed, would come to.</summary>
    public virtual Reward Given => this;

    /// <summary>An error line and none for what can't be built, so that the rest can be given.</summary>
    public static Reward? TryCreate(KeyStringPair pair, string owner)
    {
        Reward? reward = null;
        Guard.Run(owner, $"reward '{pair.GetID()}'", () => reward = CreateInstance<Reward>(pair) ?? throw new InvalidOperationException("It is no reward."));
        return reward;
    }

    /// <summary>False while there is nothing that it could open: what was paid for waits until there is.</summary>
    public virtual bool CanClaim => true;

    /// <summary>So much of it didn't fit when it was given.</summary>
    public virtual int Lost => 0;

    /// <summary>What whoever takes it now should know: it would bring less than it says. Null when it brings all.</summary>
    public virtual string? WhySpare => null;
    /// <summary>It would bring nothing of what it says.</summary>
    public virtual bool IsSpare => WhySpare != null;

    /// <summary>Gives it and shows it.</summary>
    public virtual void Claim()
    {
        ClaimWithoutInfo();
        UIController.Instance.ItemReceived(GetLocalizedName(), GetSpriteId(), GetRewardAmount(), Lost);
    }

    /// <summary>Gives all of them and shows them in one window. One that fails doesn't take the others along.</summary>
    public static void ClaimAll(IEnumerable<Reward> rewards)
    {
        var things = new List<Reward>();
        foreach (var reward in rewards)
        {
            if (reward.GetSpriteId().Length > 0) things.Add(reward);
            else Guard.Run(reward, "reward", reward.Claim);
        }
        if (things.Count == 1) Guard.Run(things[0], "reward", things[0].Claim);
        if (things.Count < 2) return;
        ClaimAllWithoutInfo(things);
        Guard.Run(nameof(Reward), "window", () => UIController.Instance.RewardsReceived(things));
    }

    /// <summary>For whoever shows them itself. One that fails doesn't take the others along.</summary>
    public static void ClaimAllWithoutInfo(IEnumerable<Reward> rewards)
    {
        foreach (var reward in rewards) Guard.Run(reward, "reward", reward.ClaimWithoutInfo);
    }

    /// <summary>Shows one after the other.</summary>
    public static void ClaimEach(IEnumerable<Reward> rewards)
    {
        foreach (var reward in rewards) Guard.Run(reward, "reward", reward.Claim);
    }

    /// <summary>Fairs and the calendar show by themselves what they give, but not what of it didn't fit: a line says so.</summary>
    public static void TellLost(int lost)
    {
        if (lost > 0) InfoText.Instance.ShowInfoText(LocalizationRepository.GetText("EnergyLost", $"{lost}"), 2, Energy.Id);
    }

    /// <summary>The full amount is granted; only what is shown has an end.</summary>
    protected static int Shown(long amount) => (int)Math.Clamp(amount, int.MinValue, int.MaxValue);
}
