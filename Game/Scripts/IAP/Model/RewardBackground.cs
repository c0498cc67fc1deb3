namespace NSIAP.Model;

/// <summary>What lies behind a kind of reward on an offer's card.</summary>
public sealed class RewardBackground
{
    public string rewardKey = "";
    public Sprite? sprite;
}
