namespace NSIAP.View;

using NSCopperKettle.Base;
using NSIAP.Model;

/// <summary>Crystals by the pack. The first one of each size holds twice as much.</summary>
public sealed class CrystalWindow : UIView
{
    [Authored] string[] crystalOfferIds, firstCrystalOfferIds;
    [Authored] float[] pictureSizes;
    [Authored] CrystalOfferCard crystalOfferCard;
    [Authored] SceneObject firstNote, patronNote;
    readonly List<CrystalOfferCard> cards = [];
    int told;

    protected override void WhenStarted() => Setup();

    void Setup()
    {
        told = Notifier.Told;
        var isFirst = crystalOfferIds.Select((id, i) => !IsBought(id) && !IsBought(firstCrystalOfferIds[i])).ToArray();
        Fill(crystalOfferCard, cards, crystalOfferIds.Select((_, i) => i),
            (card, i) => card.Setup(Row(isFirst[i] ? firstCrystalOfferIds[i] : crystalOfferIds[i]), Row(crystalOfferIds[i]), pictureSizes[i]));
        firstNote.SetActive(isFirst.Contains(true));
        patronNote.SetActive(!isFirst.Contains(true) && IAPController.Instance.SubscriptionOfferHolder.IsSubscribed);
    }

    static Offer Row(string id) => OfferRepository.Instance.GetByID(id)!;
    static bool IsBought(string id) => IAPController.Instance.IapHolder.IsOfferBought(id);

    protected override void EachFrame()
    {
        if (told != Notifier.Told) Setup();
    }
}
