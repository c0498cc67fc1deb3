namespace NSPreregistration.Save;

public sealed class PreregistrationHolder
{
    [Saved] bool claimed;
    [Saved] List<string> activationsClaimed = [];

    public bool Claimed => claimed;
    public void Claim() => claimed = true;
    public bool IsActivationClaimed(string activation) => activationsClaimed.Contains(activation);
    public void ClaimActivation(string activation) => activationsClaimed.AddUnique(activation);
}
