namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCraft;
using NSGacha;
using NSIAP;

/// <summary>Energy held and the most that the racks allow. What is spent falls off below.</summary>
public sealed class EnergyView : CountedView
{
    const string FillFlashTriggerHash = "Start";

    [Authored] Label amountText;
    [Authored] Image filler;
    [Authored] Animator fillerAnimator;
    [Authored] SmoothLerpFill smoothLerpFill;
    [Authored] Label valueChange;
    [Authored] float moveDistance = 50, moveDuration = 2, scaleUpDuration = 0.5f, scaleDownDuration = 0.5f, scaleFactor = 1.5f, stayDuration = 1;
    readonly List<Label> valueChanges = [];

    protected override void WhenCreated()
    {
        base.WhenCreated();
        CraftController.Instance.Attach(this);
        GachaController.Instance.Attach(this);
        UIController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
    }

    protected override void Write(long value)
    {
        WriteText(value);
        smoothLerpFill.SetFillImmediate(Part(value));
    }

    protected override void CountTo(long value)
    {
        WriteText(value);
        smoothLerpFill.LerpFill(filler.FillAmount, Part(value));
        if (value < Shown) ShowLoss(Shown - value);
    }

    protected override void Flash()
    {
        SoundController.Instance.PlaySound("EnergyBarFill");
        if (Object.Active) fillerAnimator.SetTrigger(FillFlashTriggerHash);
    }

    void WriteText(long value) => amountText.Text = $"{value.ToFormattedString()}/{((long)Wallet.MaxEnergy).ToFormattedString()}";
    static float Part(long value) => Wallet.MaxEnergy > 0 ? (float)value / Wallet.MaxEnergy : 0;

    void ShowLoss(long amount)
    {
        var label = GetOrCreateItem(valueChange, valueChanges);
        label.Text = $"-{amount}";
        var rect = label.Rect;
        rect.Object.SetActive(true);
        rect.Position = amountText.Rect.Position;
        rect.LocalScale = Vector3.One;
        new Sequence()
            .Append(rect.TweenAnchoredY(rect.AnchoredPosition.Y - moveDistance, moveDuration).Ease(Ease.Linear))
            .Append(rect.TweenScale(scaleFactor, scaleUpDuration).Ease(Ease.OutBack))
            .Append(rect.TweenScale(0.1f, scaleDownDuration).Ease(Ease.InBack))
            .Wait(stayDuration)
            .OnComplete(() => label.Object.SetActive(false));
    }

    [ObserverMethod] void OnCloseCraftPanel() => Show();
    [ObserverMethod] void OnShowMainScreen() => Show();
    [ObserverMethod] void OnCloseStorePanel() => Show();
    [ObserverMethod] void OnOpenCraftPanel() => Hide();
    [ObserverMethod] void OnOpenGachaPanel() => Hide();
    [ObserverMethod] void OnOpenStorePanel() => Hide();
}
