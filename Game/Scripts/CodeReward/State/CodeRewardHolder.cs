namespace NSCodeReward.Save;

public sealed class CodeRewardHolder;
