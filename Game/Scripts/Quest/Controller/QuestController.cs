namespace NSQuest;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSCustomer;
using NSQuest.Save;

public sealed class QuestController : MonoController<QuestController>
{
    public Quests Quests => Profile.Instance.ProfileData!.Quests;
    public void OpenQuestPanel() => NotifyAll("OnOpenQuestPanel");
    public void QuestSlotAdded() => NotifyAll("OnQuestSlotAdded");
    public bool IsQuestHeroShardsMaxed(string customerId) => false;

    public void ClaimHeroShardReward(string customerId, string spriteId, int rewardAmount, bool sendNotifications)
    {
        if (CustomersRepository.Instance.GetByID(customerId) is not { } customer)
        {
            Log.Warning($"ClaimHeroShardReward: unknown customer '{customerId}', sprite '{spriteId}', amount {rewardAmount}");
            return;
        }
        var hero = Quests.QuestHeroes.Meet(customer);
        hero.AddShards(rewardAmount);
        NotifyAll("OnQuestHeroAddShards", hero);
    }
}
