namespace NSCopperKettle.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCustomer;
using NSReward.Model;

/// <summary>What the player has just been given. Gold, crystals and energy fly on to their counters.</summary>
public sealed class ItemsReceived : PopupView
{
    [Authored] Label titleText;
    [Authored] ImageText item, found;
    [Authored] SceneObject rewardsScroll;
    [Authored] ImageText reward;
    [Authored] Label occasionText, infoText, lostText;
    const float LookSeconds = 0.45f, LightSize = 0.5f;

    readonly List<ImageText> rewards = [];
    readonly Dictionary<string, ImageText> uniqueRewards = [];
    int lostEnergy;

    /// <summary>Shows something beside the item that was received last: the id of its name and its picture.</summary>
    public Action<string>? Accompany { get; private set; }

    protected override void WhenCreated() => UIController.Instance.Attach(this);

    [ObserverMethod]
    void OnItemReceived(string itemName, string spriteId, int amount)
    {
        string? foundId = null;
        Accompany = id => foundId = id;
        Celebrate(() => Setup(itemName, spriteId, amount, foundId));
    }

    [ObserverMethod] void OnRewardsReceived(List<Reward> rewards) => Celebrate(() => Setup(rewards));

    /// <summary>What was pressed for it shines, and one sees what has changed there.</summary>
    void Celebrate(Action fill)
    {
        var (occasion, lost) = (UIController.Instance.Occasion, UIController.Instance.Lost);
        if (Button.Answered is { } pressed && PopupController.Instance.WindowsCount == 0)
        {
            Celebration.Instance.Shine(pressed.Rect, LightSize);
            // The next reward may be there already.
            Pointer.Renewed(pressed.Object);
        }
        OpenAfterwards(() =>
        {
            occasionText.Object.SetActive(occasion.Length > 0);
            occasionText.Text = occasion;
            lostText.Object.SetActive(lost > 0);
            lostText.SetLocalize("EnergyLost", $"{lost}");
            lostEnergy = lost;
            fill();
        }, LookSeconds);
    }

    void Setup(string itemName, string spriteId, int amount, string? foundId)
    {
        Begin("ITEM RECEIVED");
        rewardsScroll.SetActive(false);
        // Of heroines only their shards are to be had.
        var isHeroine = CustomersRepository.Instance.GetByID(spriteId) is not null;
        if (isHeroine) itemName = LocalizationRepository.GetText("ShardsOf", itemName);
        item.Setup($"x{amount}", isHeroine ? ShardReward.CardOf(spriteId) : spriteId);
        infoText.SetLocalize("YouRecieved", itemName, $"x{amount}");
        uniqueRewards[spriteId] = item;
        found.Hide();
        if (foundId != null) found.Setup(() => LocalizationRepository.GetText(foundId), foundId);
    }

    void Setup(List<Reward> list)
    {
        Begin("ITEMS RECEIVED");
        item.Hide();
        rewardsScroll.SetActive(true);
        infoText.SetLocalize("YouRecieved:");
        foreach (var card in rewards) card.Hide();
        foreach (var entry in list) Add(entry.Given);
        var rows = Math.Clamp((uniqueRewards.Count + Columns - 1) / Columns, 1, MostRows);
        var size = rewardsScroll.GetOrAdd<LayoutElement>();
        (size.Width, size.Height) = (Math.Min(uniqueRewards.Count, Columns) * 185 - 8, rows * 220 - 8);
    }

    const int Columns = 5, MostRows = 3;

    void Begin(string title)
    {
        titleText.SetLocalize(title);
        uniqueRewards.Clear();
    }

    /// <summary>What looks the same shares a card.</summary>
    void Add(Reward entry)
    {
        var (spriteId, amount) = (entry.GetSpriteId(), entry.GetRewardAmount());
        if (uniqueRewards.TryGetValue(spriteId, out var card))
        {
            amount += AmountOn(card);
            card.SetupText(Plain(amount));
        }
        else
        {
            card = uniqueRewards[spriteId] = GetOrCreateItem(reward, rewards);
            card.Setup(Plain(amount), entry.CardSpriteId);
        }
        card.Object.Find("name")!.Require<Label>().SetLocalize(() => PrizeName.Of(entry, amount));
    }

    static string Plain(int amount) => amount.ToString(CultureInfo.InvariantCulture);
    static int AmountOn(ImageText card) => int.Parse(card.Text.Text.TrimStart('x'), CultureInfo.InvariantCulture);

    protected override void OnTapClose()
    {
        foreach (var (spriteId, card) in uniqueRewards)
            if (spriteId != Energy.Id || AmountOn(card) > lostEnergy) FlyToCounter(spriteId, card);
        base.OnTapClose();
    }

    internal static void FlyToCounter(string spriteId, ImageText card)
    {
        if (FlyingTargets.Instance.Of(spriteId) is not { } counter) return;
        if (FlyingTargets.IsShown(counter)) PickupController.Instance.Pickup(card.Image.Transform.Position, counter, spriteId, 1, Arrive);
        else Arrive();

        void Arrive() => CurrenciesController.Instance.FleshCurrency(spriteId);
    }
}
