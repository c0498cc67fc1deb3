namespace CopperKettle.Trying;

using Hollix;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Save;
using NSGameTask;
using NSGameTask.Model;
using NSInventory;
using NSQuest.Save;
using NSRack;
using NSTutorial;

/// <summary>
/// Somebody who plays on with sensible habits: most of the time she sells, haggles and crafts, every few minutes she looks after what
/// grows and takes what is free. She never spends a crystal.
/// </summary>
public sealed partial class Shopkeeper
{
    const double BetweenRounds = 150, LastMinute = 60, LongWork = 120, QuickWork = 60;
    /// <summary>Shorter than a visit.</summary>
    const double ShortTrip = 300;
    /// <summary>With less in store she sees to it that there is something to sell.</summary>
    const int FewGoods = 12;
    /// <summary>For each recipe, for a while; then others run short.</summary>
    const int EnoughFinds = 4;

    readonly HeadlessGame game;
    readonly Newcomer hands;
    readonly (string Purpose, Action Look)[] rounds;
    double end;

    public Shopkeeper(HeadlessGame game)
    {
        this.game = game;
        hands = new(game) { Taste = Taste };
        rounds =
        [
            ("furniture", AddTrunk), ("furniture", Furnish), ("furniture", Improve), ("workbench", Research), ("parties", GreetParties),
            ("places", Explore), ("parties", Equip), ("parties", SendParties), ("workbench", AddPlace), ("parties", AddParty), ("town", Build),
            ("heroines", Hire), ("heroines", Teach), ("plots", Expand), ("orders", SendOrders), ("gifts", Collect),
        ];
    }

    /// <summary>Gold, by purpose.</summary>
    public Dictionary<string, long> Spent { get; } = [];
    /// <summary>Seconds in which nobody came, nothing was ready and there was no story to read.</summary>
    public double Idle { get; private set; }
    /// <summary>Seconds in which a party was back whose finds had no room.</summary>
    public double Stuck { get; private set; }
    /// <summary>Seconds in which the store had no room for another piece.</summary>
    public double Full { get; private set; }

    static double Now => FrameTime.UnscaledNow;
    static CurrenciesController Wallet => CurrenciesController.Instance;
    static long Gold => Wallet.GetValue(NSCopperKettle.Model.Gold.Id);
    static int Level => PlayerLevelController.Instance.CurrentLevel;
    static Craft Bench => CraftController.Instance.Craft;
    static OnboardingTaskInstance? FirstStep => GameTaskController.Instance.OnboardingTaskHolder.OnboardingTaskInstance;
    static InventoryController Goods => InventoryController.Instance;

    public void Visit(TimeSpan time)
    {
        end = Now + time.TotalSeconds;
        var nextRound = Now + 20;
        while (Now < end)
        {
            var start = Now;
            var did = "";
            Try(() => did = KeepShop());
            if (did == "waits" && !ReadDiary()) Idle += Now - start;
            if (Quests.QuestRuns.Exists(HasNoRoom)) Stuck += Now - start;
            if (!Goods.CanPutCraftedItemAmount(1)) Full += Now - start;
            if (Now < nextRound || Keys.TopWindow != null || hands.IsTold) continue;
            foreach (var (purpose, look) in rounds)
            {
                var gold = Gold;
                Try(look);
                GoBack();
                if (Gold < gold) Spent[purpose] = Spent.GetValueOrDefault(purpose) + gold - Gold;
            }
            nextRound = Now + BetweenRounds;
        }
        Try(SendParties);
    }

    static bool HasNoRoom(QuestRun party) => party.Completed && Goods.IsComponentOnMaxAmount(party.QuestInstance.Quest.Component);

    string KeepShop()
    {
        if (!hands.IsTold && PopupController.Instance.Shown == null && TutorialController.Instance.IsInputEnabled) Haggle();
        var did = hands.Play();
        if (did == "sells") haggled = false;
        return did;
    }

    bool haggled;

    /// <summary>A little talk, then a surcharge when there is energy for it: once for each customer.</summary>
    void Haggle()
    {
        if (haggled || !game.IsShown("CustomerPanel/sell") || !game.IsShown("CustomerPanel/smallTalk")) return;
        haggled = true;
        if (Press("CustomerPanel/smallTalk"))
            for (var i = 0; i < 20 && game.IsShown("FlirtAnimationView/content"); i++) game.Run(0.5);
        const string surcharge = "CustomerPanel/surcharge";
        var price = game.IsShown(surcharge) ? game.Text(surcharge).Split('-')[^1] : "";
        if (long.TryParse(price, out var energy) && energy <= Wallet.GetValue(Energy.Id)) Press(surcharge);
    }

    /// <summary>
    /// What uses up a find that has no more room comes first, then what the first steps ask for and what is missing on the racks. She makes
    /// what pays most, but half of the places are kept from long work until she leaves, and for quick work while there is little to sell.
    /// </summary>
    double Taste(BlueprintHolder holder)
    {
        if (holder.GetResourcesCost().Exists(part => Goods.IsComponentOnMaxAmount(part.Id))) return double.MinValue;
        if (end - Now < LastMinute) return -Worth(holder);
        if (LeadsOn(holder)) return -2_000_000;
        var time = holder.GetCraftingTime();
        var isFew = Goods.CraftedItems.Count() < FewGoods;
        var limit = isFew ? QuickWork : LongWork;
        var busy = Bench.CraftedBlueprints.Count(crafted => crafted.CraftingTime > limit);
        if (isFew && time > LongWork || time > limit && busy * 2 >= Bench.SlotCount) return time;
        return -Worth(holder) - (IsMissedOnRacks(holder.Blueprint.Type) ? 1_000_000 : 0);
    }

    /// <summary>Nobody needs the hundredth of the same.</summary>
    static double Worth(BlueprintHolder holder) => holder.GetGold(1).Value / (1.0 + Held(holder));

    /// <summary>In store, and at the workbench.</summary>
    static long Held(BlueprintHolder holder) =>
        Goods.CraftedItems.GetAllStacks().Where(stack => stack.Item.Blueprint == holder.Blueprint).Sum(stack => stack.Amount)
        + Bench.CraftedBlueprints.Count(crafted => crafted.Blueprint == holder.Blueprint);

    static bool IsCrowded => Goods.CraftedItems.Count() > Goods.CraftedItems.Capacity * 0.6;

    /// <summary>To the blueprint that the first steps ask for.</summary>
    static bool LeadsOn(BlueprintHolder holder) =>
        FirstStep is UnlockItem step && !Bench.DiscoveredBlueprints.Contains(step.Blueprint.GetID())
        && BlueprintRepository.Instance.GetBlueprintUnlockerFor(step.Blueprint) == holder.Blueprint;

    /// <summary>A free place means that there is nothing for it in store either.</summary>
    static bool IsMissedOnRacks(string type) =>
        RackController.Instance.Racks.InShop.Sum(rack => rack.CurrentSlots.Count(place =>
            place.List.Contains(type) && !rack.Slots.Exists(taken => taken.GetID() == place.GetID())))
        > Bench.CraftedBlueprints.Count(crafted => crafted.Blueprint.Type == type);

    // ---- small gestures

    /// <summary>Something may come and lie over what she wanted to press.</summary>
    void Try(Action act)
    {
        try { act(); }
        catch (InvalidOperationException)
        {
            game.Press(Key.Escape);
            game.Run(0.5);
        }
    }

    bool Open(string button)
    {
        GoBack();
        if (!game.IsShown($"BottomMenu/{button}") || !game.Object($"BottomMenu/{button}").Require<Button>().CanUse) return false;
        game.Tap($"BottomMenu/{button}");
        game.Run(0.6);
        // Something is explained here.
        for (var i = 0; i < 60 && !TutorialController.Instance.IsInputEnabled; i++) hands.Play();
        return true;
    }

    /// <summary>False when it isn't there, or can't be pressed.</summary>
    bool Press(SceneObject? target)
    {
        for (var i = 0; i < 20 && PopupController.Instance.Shown is Component news && target?.Path.StartsWith(news.Object.Path, StringComparison.Ordinal) == false; i++)
            hands.Play();
        if (target is not { Active: true } || target.First<Button>() is not { CanUse: true }) return false;
        game.Tap(target);
        game.Run(0.6);
        return true;
    }

    bool Press(string path) => game.IsShown(path) && Press(game.Object(path));

    static SceneObject? First<T>(Func<T, bool> which) where T : Component =>
        Scenes.All<T>().FirstOrDefault(c => c.Object.Active && which(c))?.Object;

    /// <summary>Whatever news came is read on the way, also what opens a moment later.</summary>
    void GoBack()
    {
        game.Run(0.5);
        for (var i = 0; i < 60; i++)
        {
            if (Keys.TopWindow == null && PopupController.Instance.Shown == null && game.IsShown("BottomMenu") && !hands.IsTold) return;
            if (hands.IsTold || PopupController.Instance.Shown != null) Try(() => hands.Play());
            else game.Press(Key.Escape);
            game.Run(0.3);
        }
    }

    /// <summary>News in front of the town.</summary>
    void Settle()
    {
        for (var i = 0; i < 20 && PopupController.Instance.Shown != null; i++) hands.Play();
        game.Run(0.5);
    }
}
