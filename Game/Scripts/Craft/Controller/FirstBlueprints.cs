namespace NSCraft;

using NSCopperKettle.Base;
using NSCraft.Model;
using NSCraft.Save;
using NSCustomer;
using NSQuest;
using NSQuest.Save;

/// <summary>A shop that can't craft anything learns the first two pieces, and the first heroines come by.</summary>
public sealed class FirstBlueprints : MonoController<FirstBlueprints>
{
    static readonly string[] blueprints = ["Sword_1_1", "Armor_1_1"];
    static readonly string[] heroines = ["Colette", "Emma", "Blair", "Virid"];

    static Craft Craft => CraftController.Instance.Craft;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod]
    void OnInitializeControllers()
    {
        if (Craft.Blueprints.Count > 0) return;
        // Without the notices that come with what the player finds out.
        foreach (var blueprint in blueprints.Select(BlueprintRepository.Instance.GetByID).OfType<Blueprint>()) Craft.AddNewBlueprintHolder(blueprint);
        foreach (var heroine in heroines)
        {
            // Known from the start: four introductions would stand before the first look at the shop.
            QuestController.Instance.Quests.QuestHeroes.AddUnboughtHero(new QuestHero(CustomersRepository.Instance.GetByID(heroine)!));
            QuestController.Instance.ClaimHeroShardReward(heroine, heroine, QuestSystemRepository.Instance.QuestSystem.GetShardsToUnlockHero(heroine), false);
        }
    }
}
