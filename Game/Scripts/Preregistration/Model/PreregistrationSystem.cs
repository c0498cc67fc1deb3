namespace NSPreregistration.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSReward.Model;

/// <summary>A gift for the players whose numbers stand in it.</summary>
public sealed class PreregistrationSystem : Model
{
    [TextKey] public string id = "";
    [KindOf<Reward>] public KeyStringPair[] rewards = [];
    public long[] ids = [];

    public override string GetID() => id;
    public bool CanPlayerClaimRewards(string playerId) => long.TryParse(playerId, out var number) && ids.Contains(number);

    public void ClaimRewards() => UIController.Instance.GiveFor(
        LocalizationRepository.GetText(id), () => Reward.ClaimAll(rewards.Select(pair => Property.CreateInstance<Reward>(pair)!)));
}
