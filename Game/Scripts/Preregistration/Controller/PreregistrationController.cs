namespace NSPreregistration;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSPreregistration.Save;
using NSServer;
using NSTutorial;

/// <summary>Gifts for those who were there early; they come by themselves after the first hour.</summary>
public sealed class PreregistrationController : MonoController<PreregistrationController>
{
    public PreregistrationHolder PreregistrationHolder => Profile.Instance.ProfileData!.PreregistrationHolder;

    static string PlayerId => Server.Player?.GetID() ?? "";

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod] void OnInitializeTuorial() => TutorialController.Instance.OnceFinished(Check);

    /// <summary>A list with a mistake in it must not hold up the shop.</summary>
    void Check() => Guard.Run(this, "early friends", () =>
    {
        CheckPreregistration();
        CheckActivationRewards();
    });

    /// <summary>Once for each shop, whether it is listed or not.</summary>
    public void CheckPreregistration()
    {
        if (PreregistrationHolder.Claimed || PreregistrationSystemRepository.Instance.GetFirst() is not { } list) return;
        PreregistrationHolder.Claim();
        if (list.CanPlayerClaimRewards(PlayerId)) list.ClaimRewards();
    }

    public void CheckActivationRewards()
    {
        if (ActivationSystemRepository.Instance.GetFirst() is not { } list || PreregistrationHolder.IsActivationClaimed(list.GetID()) || !list.CanPlayerClaimRewards(PlayerId)) return;
        PreregistrationHolder.ClaimActivation(list.GetID());
        list.ClaimRewards();
    }
}
