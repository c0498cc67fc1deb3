namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>For a window with prices in a place that hides the counters: they are there as long as it is.</summary>
public sealed class OpenPurse : View
{
    protected override void WhenEnabled() => Purse.Show(this);
    protected override void WhenDisabled() => Purse.Leave(this);
}
