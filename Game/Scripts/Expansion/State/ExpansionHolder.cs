namespace NSExpansion.Save;

using NSCopperKettle.Model;
using NSExpansion.Model;
using NSShopCustomization;

/// <summary>How far the shop has grown, and how its floor and walls look.</summary>
public sealed class ExpansionHolder
{
    [Saved] int expansionCount;
    [Saved] List<string> floors = [];
    [Saved] string? wallFrame;
    [Saved] Timer? timer;

    /// <summary>No more than the table has, though more were reached.</summary>
    public int ExpansionCount => Math.Min(expansionCount, ExpansionRepository.Instance.GetCount() - 1);
    public Timer? ExpansionTimer => timer;
    public List<string> Floors => [.. floors];
    public string WallFrame => string.IsNullOrEmpty(wallFrame) ? wallFrame = ShopCustomizationRepository.Instance.DefaultWallFrame.id : wallFrame;

    public Expansion Expansion => ExpansionRepository.Instance.GetByID($"{ExpansionCount}")!;
    public Expansion? NextExpansion => ExpansionRepository.Instance.GetByID($"{ExpansionCount + 1}");
    public bool IsMaxExpansion => NextExpansion is null;
    public bool Upgrading => timer is { Completed: false };
    /// <summary>Built, and waiting for the player.</summary>
    public bool UpgradeReady => timer is { Initialized: true, Completed: true };

    public void StartExpansionTimer() => SetupExpansionTimer(TimeSpan.FromSeconds(NextExpansion!.completionTime));

    void SetupExpansionTimer(TimeSpan time)
    {
        timer = Timer.For(time);
        timer.Task!.Then(ExpansionCompleted);
        ExpansionController.Instance.StartExpansionTimer(NextExpansion!);
    }

    void ExpansionCompleted() => ExpansionController.Instance.ExpansionTimerCompleted();

    public void AddExpansion()
    {
        expansionCount++;
        timer?.Cancel();
    }

    // ---- how it looks

    public void AddDefaultFloor() => floors.Add(ShopCustomizationRepository.Instance.DefaultFloor.id);
    /// <param name="designs">One for each spot of the floor.</param>
    public void ConfirmFloor(IEnumerable<string> designs) => floors = [.. designs];
    public void ConfirmWallFrame(string design) => wallFrame = design;

    public void Reinstance() => timer?.Resume(SetupExpansionTimer, ExpansionCompleted);
}
