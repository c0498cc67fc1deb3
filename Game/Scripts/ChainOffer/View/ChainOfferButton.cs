namespace NSChainOffer.View;

using System.Numerics;
using NSChainOffer.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;

/// <summary>The way to the chain that ends first: the head of whoever offers it, and the time that is left.</summary>
public sealed class ChainOfferButton : UIView
{
    [Authored] TimerTextView timerText;
    [Authored] SceneObject defaultIcon;
    [Authored] CharacterHeadIcon headIcon;
    [Authored] HeadIconTapTarget tapTarget;
    [Authored] Dot dot;
    string timedModelId = "";

    static ChainOfferController Chains => ChainOfferController.Instance;

    protected override void WhenCreated()
    {
        Chains.Attach(this);
        dot.Ask(() => Sign.Red(Chains.GetChainOffersToShow().FirstOrDefault() is { } chain && IsFreeStepWaiting(chain)));
        Hide();
    }

    static bool IsFreeStepWaiting(ChainOfferModel chain) => Chains.ChainOfferHolder.CurrentStepIndex(chain) is >= 0 and var step && !chain.Steps[step].IsPaid;

    [ObserverMethod] void OnChainOffersChanged() => Refresh();
    [ObserverMethod] void OnChainOfferChanged(ChainOfferModel model) => Refresh();

    void Refresh()
    {
        if (Chains.GetChainOffersToShow().FirstOrDefault() is not { } chain)
        {
            timedModelId = "";
            Hide();
            return;
        }
        Show();
        UpdateIcon(chain);
        if (timedModelId == chain.GetID() && timerText.Object.ActiveSelf) return;
        timedModelId = chain.GetID();
        timerText.Setup(Timer.For(chain.AvailableUntilDate));
    }

    void UpdateIcon(ChainOfferModel chain)
    {
        var hasHead = chain.IconCharacter.Length > 0;
        defaultIcon.SetActive(!hasHead);
        headIcon.Object.SetActive(hasHead);
        Require<Button>().Target = hasHead ? tapTarget : defaultIcon.Require<Image>();
        if (!hasHead)
        {
            headIcon.Clear();
            return;
        }
        var glow = chain.IconGlow;
        headIcon.SetBackground(chain.IconBackground, chain.IconBackgroundColor, chain.iconBackgroundOffset, chain.IconBackgroundScale);
        headIcon.SetMask(chain.IconMask, chain.iconMaskOffset, chain.IconMaskScale,
            chain.IconOpenings.Select(opening => new CharacterHeadIcon.IconOpening(opening.Center, opening.Size, opening.Ellipse)));
        headIcon.SetFrame(chain.iconFrameCenter, new Vector2(chain.iconFrameSize, chain.IconFrameHeight));
        headIcon.Setup(chain.IconCharacter);
        headIcon.SetGlow(glow.Enabled, glow.Color, glow.Size, glow.Spread, glow.Intensity, glow.Animations, null);
    }

    void OnTap() => Chains.OpenChainOfferPanel();
}
