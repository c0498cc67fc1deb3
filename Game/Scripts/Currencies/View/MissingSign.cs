namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>On the frame of a counter: whoever can't pay sees at once of what there is too little.</summary>
public sealed class MissingSign : View
{
    const float Seconds = 0.9f, Reach = 7;

    [Authored] string currencyId = "";
    Tween? showing;

    protected override void WhenCreated() => CurrenciesController.Instance.Attach(this);

    [ObserverMethod]
    void OnMissingCurrency(Currency currency)
    {
        if (currency.GetID() != currencyId || !Object.Active) return;
        var (frame, glow) = (Require<Image>(), ColorRepository.Of("MissingCurrencyOnDark"));
        var counter = Object.Parent!.Rect;
        showing?.Kill();
        showing = Tween.Float(this, 1, 0, Seconds, left =>
        {
            frame.Color = Color.Lerp(Color.White, glow, left);
            counter.ContentShift = new Vector2(MathF.Sin(left * 30) * Reach * left, 0);
        }).RealTime();
    }
}
