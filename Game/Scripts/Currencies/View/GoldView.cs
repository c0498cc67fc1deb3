namespace NSCopperKettle.View;

public sealed class GoldView : CountedView
{
    [Authored] SmoothLerpText smoothLerpText;

    protected override void Write(long value) => smoothLerpText.SetTextImmediate(value);
    protected override void CountTo(long value) => smoothLerpText.SetText(value);
    protected override void Flash() => SoundController.Instance.PlaySound("CoinBarFill");
}
