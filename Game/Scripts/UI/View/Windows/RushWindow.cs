namespace NSCopperKettle.View;

using System.Collections;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>Finishes a timer for crystals; the price falls while one watches. It closes by itself when the timer is over.</summary>
public sealed class RushWindow : PopupView
{
    [Authored] Label titleText;
    [Authored] Image image;
    [Authored] Slider fill;
    [Authored] Label timerText;
    [Authored] CurrencyView crystalPrice;
    Func<Crystal, bool>? tapAction;
    Timer? timer;

    /// <summary>The next rush costs nothing.</summary>
    public static bool ForceFreeRush { get; set; }

    protected override void WhenCreated()
    {
        UIController.Instance.Attach(this);
        // The game may have begun anew while a free one was open.
        ForceFreeRush = false;
    }

    [ObserverMethod]
    void OnOpenRushWindow(string title, string spriteId, Timer? timer, long time, Func<Crystal, bool> tapAction) =>
        Open(() => Setup(title, spriteId, timer, time, tapAction));

    void Setup(string title, string spriteId, Timer? timer, long time, Func<Crystal, bool> tapAction)
    {
        this.timer = timer;
        titleText.Text = title;
        image.LoadSprite(spriteId);
        this.tapAction = tapAction;
        Run(Refresh(time));
    }

    IEnumerator Refresh(long time)
    {
        long? shownPrice = null;
        while (timer is { Completed: false })
        {
            fill.Value = 1 - (float)(timer.Remaining.TotalSeconds / time);
            timerText.SetLocalize(timer.Remaining);
            var price = Price;
            if (shownPrice != price.Value) crystalPrice.SetupMissingColor(price);
            shownPrice = price.Value;
            yield return null;
        }
        if (IsOpen) OnTapClose();
    }

    Crystal Price => ForceFreeRush || timer is null ? Crystal.ValueOf(0) : TimeToCrystalRepository.Instance.GetCrystalPrice(timer);

    void OnTapBuyRush()
    {
        if (tapAction?.Invoke(Price) == true && IsOpen) OnTapClose();
    }

    protected override void OnTapClose()
    {
        ForceFreeRush = false;
        StopRoutines();
        base.OnTapClose();
    }
}
