namespace NSExpansion.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>How far the shop has grown, and how its floor and walls look.</summary>
public sealed class ExpansionHolder
{
    [Saved] int expansionCount;
    [Saved] List<string> floors = [];
    [Saved] string? wallFrame;
    [Saved] Timer? timer;

    public bool Upgrading => timer is { Completed: false };
    public bool UpgradeReady => timer is { Initialized: true, Completed: true };
    public bool IsMaxExpansion => false;
}
