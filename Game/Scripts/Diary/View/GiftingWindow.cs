namespace NSDiary.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSDiary.Save;

/// <summary>Gives several of one thing at once.</summary>
public sealed class GiftingWindow : UIView
{
    const int MinInvestTick = 1;

    [Authored] Label titleText, amountSpend, countText, buttonText, affinityText;
    [Authored] ImageText imageText;
    [Authored] Slider fillerTotal;
    GirlInstance girlInstance = null!;
    GiftInstanceStack giftInstanceStack = null!;
    int investTick, giftedCount;

    /// <summary>As many as there are, and as still bring her closer to a story.</summary>
    int Most
    {
        get
        {
            var affinity = giftInstanceStack.Item.Gift.Affinity;
            return (int)Math.Min(giftInstanceStack.Amount, (girlInstance.MissingAffinity + affinity - 1) / affinity);
        }
    }

    protected override void WhenCreated() => DiaryController.Instance.Attach(this);

    public void Setup(GirlInstance girl, GiftInstanceStack stack)
    {
        (girlInstance, giftedCount) = (girl, 0);
        Show();
        Offer(stack);
    }

    void Offer(GiftInstanceStack stack)
    {
        giftInstanceStack = stack;
        titleText.SetLocalize(stack.Item.GetID(), $"{stack.Amount}");
        imageText.Setup($"{stack.Amount}", stack.Item.GetID());
        // After several at once, a double click would give one more.
        if (investTick > MinInvestTick) Pointer.Renewed(Object);
        Invest(MinInvestTick);
    }

    void Invest(int amount)
    {
        investTick = Math.Clamp(amount, MinInvestTick, Math.Max(MinInvestTick, Most));
        fillerTotal.SetWithoutNotify((float)investTick / Most);
        countText.Text = $"{investTick}";
        amountSpend.Text = $"{investTick}/{Most}";
        affinityText.Text = $"{girlInstance.Affinity}<color=#{ColorRepository.Of("Green").ToHex()}> +{giftInstanceStack.Item.Gift.Affinity * investTick}</color>";
        buttonText.SetLocalize(() => $"{LocalizationRepository.GetText("Gift")} x{investTick}");
    }

    void OnTapPlus() => Invest(investTick + 1);
    void OnTapMinus() => Invest(investTick - 1);
    void OnTapMax() => Invest(Most);
    void OnSlide(float share) => Invest((int)Math.Round(share * Most));

    void OnTapGive()
    {
        giftedCount += investTick;
        Celebration.Instance.Show(imageText.Image.Rect, "GiftGiven", size: 0.5f);
        DiaryController.Instance.GiveGiftsToGirl(girlInstance, giftInstanceStack.Item, investTick);
    }

    /// <summary>There may be more to give, as long as it still brings her closer to a story.</summary>
    [ObserverMethod]
    void OnGiveGiftsToGirl(GirlInstance girl, GiftInstance gift, int amount)
    {
        if (!Object.ActiveSelf || girl != girlInstance) return;
        if (girl.MissingAffinity > 0 && DiaryController.Instance.Gifts.GetAllStacks().Find(stack => stack.Item == gift) is { } rest) Offer(rest);
        else OnTapClose();
    }

    void OnTapClose()
    {
        Hide();
        if (giftedCount > 0) DiaryController.Instance.FlyAffinity(giftInstanceStack.Item.Gift, giftedCount);
    }
}
