namespace NSReward.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>Something the player is given. Each kind stands with the feature that owns it.</summary>
public abstract class Reward(string args) : Property(args)
{
    /// <summary>Gives it and shows that it was given.</summary>
    public abstract void Claim();
    /// <summary>Gives the same without a window.</summary>
    public abstract void ClaimWithoutInfo();
}
