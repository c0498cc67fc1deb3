namespace NSCodeReward;

using NSCodeReward.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Save;

public sealed class CodeRewardController : MonoController<CodeRewardController>
{
    public CodeRewardHolder CodeRewardHolder => Profile.Instance.ProfileData!.CodeRewardHolder;

    public void SubmitCode(string code) { }
}
