namespace NSDiary.View;

using NSCopperKettle.Base;
using NSCustomer;
using NSDiary.Save;

/// <summary>Who somebody is.</summary>
public sealed class GirlInfoWindow : UIView
{
    [Authored] Label girlName, race, title, bio;
    [Authored] Image raceIcon, titleIcon, gift;
    readonly List<Image> gifts = [];

    public void Setup(GirlInstance girl)
    {
        Show();
        var id = girl.GetID();
        girlName.SetLocalize(id);
        race.SetLocalize(id + "_Race");
        title.SetLocalize(id + "_Title");
        bio.SetLocalize(id + "_Bio");
        raceIcon.LoadSprite(CustomersRepository.Instance.GetByID(id)?.Faction ?? "town");
        titleIcon.LoadSprite(girl.Girl.Type);
        Fill(gift, gifts, girl.Girl.GiftIds, (card, liked) => card.Object.Find("giftIcon")!.Require<Image>().LoadSprite(liked));
    }
}
