namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>Counts a timer down and hides when it is over.</summary>
public sealed class TimerTextView : UIView
{
    [Authored] Label timerText;
    Timer? timer;

    public void Setup(Timer timer)
    {
        this.timer = timer;
        Show();
        Refresh();
    }

    protected override void EachFrame() => Refresh();

    void Refresh()
    {
        if (timer is null or { Completed: true }) Hide();
        else timerText.SetLocalize(timer.Remaining);
    }
}
