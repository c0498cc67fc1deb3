namespace NSCopperKettle.View;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSLocalization.View;

public sealed class GoldView : CountedView
{
    [Authored] SmoothLerpText smoothLerpText;

    /// <summary>The counter has no room for the last digits of a large sum.</summary>
    protected override void WhenStarted() =>
        Require<TooltipItem>().Ask(() => LocalizationRepository.GetText("GoldHint", Wallet.GetValue(Gold.Id).ToString("N0", FontPackages.Instance.Culture)));

    protected override void Write(long value) => smoothLerpText.SetTextImmediate(value);
    protected override void CountTo(long value) => smoothLerpText.SetText(value);
    protected override void Flash() => SoundController.Instance.PlaySound("CoinBarFill");
}
