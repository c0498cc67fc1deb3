namespace NSCodeReward;

using NSCodeReward.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSReward.Model;

/// <summary>Codes that are told in the news and over the counter; each pays once.</summary>
public sealed class CodeRewardController : MonoController<CodeRewardController>
{
    const float NoteSeconds = 2;

    public CodeRewardHolder CodeRewardHolder => Profile.Instance.ProfileData!.CodeRewardHolder;

    public void OpenCodeReward() => NotifyAll("OnOpenCodeReward");

    /// <summary>Exactly as it was typed: capitals and spaces count.</summary>
    public void SubmitCode(string code)
    {
        var row = CodeRewardRepository.Instance.GetByID(code);
        if (row == null) Refuse("CodeWronge");
        else if (!row.Active) Refuse("CodeExpired");
        else if (CodeRewardHolder.IsCodeClaimed(code)) Refuse("CodeClaimed");
        else
        {
            CodeRewardHolder.CodeClaimed(row);
            Reward.ClaimAll(row.Rewards);
            NotifyAll("OnCodeClaimed", row);
        }
    }

    static void Refuse(string key) => InfoText.Instance.Refuse(LocalizationRepository.GetText(key), "warning", NoteSeconds);
}
