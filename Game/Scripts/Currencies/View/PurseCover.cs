namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>For what fills the screen over a window with prices: the counters aren't seen as long as it is there.</summary>
public sealed class PurseCover : View
{
    protected override void WhenEnabled() => Purse.Cover(true);
    protected override void WhenDisabled() => Purse.Cover(false);
}
