namespace NSCardFlipEvent.View;

using NSCardFlipEvent.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSFairs.View;
using NSReward.Model;

/// <summary>All that was won, before it is taken home. Whoever opens it hears its button.</summary>
public sealed class ClaimRewardsWindow : UIView
{
    [Authored] Prize prize;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    [Authored] string host = "";
    PrizeTally? tally;

    public void ShowAndResetRewardsSlots()
    {
        Show();
        characterPrefabHolder.Setup(host, () => characterPrefabHolder.Object.First<Figure>()!.Face = "Happy");
        (tally ??= new PrizeTally(prize)).Clear();
    }

    public void AddReward(Reward reward) => tally!.Add(reward);

    public void Setup(IEnumerable<Reward> rewards)
    {
        ShowAndResetRewardsSlots();
        foreach (var reward in rewards) AddReward(reward);
    }

    public void Setup(CardFlipEventInstance run) => Setup(Enumerable.Range(0, run.CurrentStep).Select(run.GetReward));
    public void Setup(CardFlipFreeEventInstance run) => Setup(Enumerable.Range(0, run.CurrentStep).Select(run.GetReward));
}
