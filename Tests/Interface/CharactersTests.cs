namespace CopperKettle.Tests.Interface;

using NSCopperKettle.Model;
using NSCraft;
using NSCustomer;
using NSQuest;
using NSQuest.Save;
using NSQuest.View;
using NSReward.Model;
using NSWorker;
using NSWorker.View;

public sealed class CharactersTests : ShopGame
{
    static QuestHeroes Heroes => QuestController.Instance.Quests.QuestHeroes;
    static QuestHero Hero(string id) => Heroes.GetQuestHero(id)!;
    static void Shards(string id, int amount) => new ShardReward($"{id}|{amount}").ClaimWithoutInfo();

    static string[] Names => [.. Scenes.All<HeroWindow>().OrderBy(card => card.Object.SiblingIndex).Select(card => card.Customer.GetID())];

    static void Hire(string id, int experience = 0)
    {
        Shards(id, 30);
        QuestController.Instance.BuyHero(Hero(id).Customer);
        Hero(id).AddExperince(experience);
    }

    [Fact]
    public void The_first_shards_introduce_a_heroine_and_those_she_can_not_use_become_dust()
    {
        Assert.Null(Heroes.GetQuestHero("Maren"));
        Shards("Maren", 29);
        Assert.False(Hero("Maren").IsReadyToBuy);
        Shards("Maren", 1);
        Assert.True(Hero("Maren").IsReadyToBuy);

        // She needs 90 at most; gold heroines give 2 for each one too many.
        Shards("Maren", 65);
        Assert.Equal((90, 10), (Hero("Maren").Shards, Wallet.GetValue(ShardDust.Id)));
        var late = new ShardReward("Maren|3");
        late.ClaimWithoutInfo();
        Assert.Equal((90, 16, 6), (Hero("Maren").Shards, Wallet.GetValue(ShardDust.Id), late.Dust));
    }

    [Fact]
    public void Heroines_are_hired_for_gold_and_shown_by_what_they_do()
    {
        foreach (var id in (string[])["Blair", "Colette"]) Give(CustomersRepository.Instance.GetByID(id)!.HeroGoldPrice);
        Hire("Blair", experience: 20);
        Hire("Colette");
        Shards("Virid", 30);
        Shards("Ysra", 3);
        Game.CloseWindows();
        Hero("Colette").StartRestTime(30);

        Game.Tap("BottomMenu/characters");
        Assert.Equal(["Blair", "Colette", "Virid", "Emma", "Ysra", "Tamsin", "Maren", "Odile"], Names);
        Assert.Contains("Rest 30s", Game.Text("Characters/heroesPanel"));
        Game.Run(32);
        Assert.DoesNotContain("Rest", Game.Text("Characters/heroesPanel"));

        Game.Tap("Characters/sort");
        Assert.Equal("By level", Game.Text("Characters/sort"));
        Hero("Colette").AddExperince(60);
        Game.Tap("Characters/sort");
        Game.Tap("Characters/sort");
        Game.Tap("Characters/sort");
        Assert.Equal("Colette", Names[0]);
    }

    [Fact]
    public void Guilds_and_workshops_limit_how_far_their_people_come()
    {
        Shards("Blair", 1);
        Hero("Blair").AddExperince(100_000);
        Assert.Equal(3, Hero("Blair").Level.LevelNumber);
        Hero("Blair").AddExperince(-100_000);
        Assert.Equal(0, Hero("Blair").Experience);

        var ember = WorkerController.Instance.Workers.GetWorker("Ember")!;
        ember.AddXP(9.5f);
        Assert.Equal(2, ember.Level);
        ember.AddXP(100);
        ember.AddXP(100);
        Assert.Equal((3, 110), (ember.Level, ember.Experience));

        Game.CloseWindows();
        Game.Tap("BottomMenu/characters");
        Game.Tap("Characters/workersTab");
        var (posy, bram) = (WorkerRepository.Instance.GetByID("Posy")!.Building, WorkerRepository.Instance.GetByID("Bram")!.Building);
        Assert.Equal($"Ember Smith 3 -6% Needs Forge level\u00a02 Posy Tailor {posy.GoldCost.Value} Bram Carpenter At level {bram.LevelRequired}", Game.Text("Characters/workersPanel"));
        Assert.Equal([true, true, false], Scenes.All<WorkerWindow>().Select(card => card.Require<Button>().CanUse));
    }

    [Fact]
    public void The_pieces_of_another_worker_are_seen_from_the_first()
    {
        foreach (var row in BlueprintRepository.Instance.GetAll()) CraftController.Instance.Craft.AddNewBlueprintHolder(row);
        var workers = WorkerController.Instance.Workers;
        workers.UnlockWorker(WorkerRepository.Instance.GetByID("Bram")!);
        var pieces = Game.Object("WorkerInfo/pieces").Require<ScrollView>();
        foreach (var id in (string[])["Ember", "Bram"])
        {
            WorkerController.Instance.ShowWorkerInfo(workers.GetWorker(id)!);
            Game.Run(0.5);
            Assert.Equal(0, pieces.Offset.Y);
            pieces.VerticalPosition = 0;
            Assert.True(pieces.Offset.Y > 100);
        }
    }
}
