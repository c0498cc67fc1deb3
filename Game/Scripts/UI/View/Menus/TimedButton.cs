namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A button beside the shop for something that ends: it counts down, and is there only as long as that runs.</summary>
public abstract class TimedButton : UIView
{
    [Authored] Label caption;
    [Authored] Dot dot;

    protected abstract Timer? Ends { get; }
    protected abstract Sign? Mark();

    protected override void WhenCreated()
    {
        dot.Ask(Mark);
        Hide();
    }

    protected override void EachFrame()
    {
        if (Ends is { Completed: false } timer) caption.SetLocalize(timer.Remaining);
    }
}
