namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>On the frame of a counter: whoever can't pay sees at once of what there is too little.</summary>
public sealed class MissingSign : View
{
    const float Seconds = 1.2f, Reach = 10, Waves = 34, Brightest = 3;

    [Authored] string currencyId = "";
    Tween? showing;

    protected override void WhenCreated() => CurrenciesController.Instance.Attach(this);

    [ObserverMethod]
    void OnMissingCurrency(Currency currency)
    {
        if (currency.GetID() != currencyId || !Object.Active) return;
        showing?.Kill();
        var (frame, glow, counter) = (Require<Image>(), Object.GetOrAdd<UIGlow>(), Object.Parent!.Rect);
        glow.GlowColor = ColorRepository.Of("MissingCurrencyOnDark");
        // Only now: a frame that glows costs more in every picture.
        Glow(true);
        showing = Tween.Float(this, 1, 0, Seconds, left =>
        {
            glow.Intensity = Brightest * left;
            counter.ContentShift = new Vector2(MathF.Sin(left * Waves) * Reach * left * left, 0);
        }).Ease(Ease.Linear).RealTime().OnEnd(() => Glow(false));

        void Glow(bool on) => (glow.Enabled, frame.Material) = (on, on ? Materials.Find("UI/Glow") : null);
    }
}
