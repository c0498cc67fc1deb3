namespace NSCodeReward.Save;

using NSCodeReward.Model;

public sealed class CodeRewardHolder
{
    [Saved] List<string> claimedCodes = [];

    public bool IsCodeClaimed(string code) => claimedCodes.Contains(code);
    public void CodeClaimed(CodeReward code) => claimedCodes.AddUnique(code.GetID());
}
