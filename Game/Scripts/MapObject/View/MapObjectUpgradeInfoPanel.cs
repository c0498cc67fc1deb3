/*
 * Fills a popup with the upgraded piece and one of its values before and after. The filling is
 * handed to OpenAfterwards as a callback, so the message's arguments are held until it runs.
 */
namespace NSMapObject.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>Tells after an upgrade what got better.</summary>
public sealed class MapObjectUpgradeInfoPanel : PopupView
{
    [Authored] Image picture, icon;
    [Authored] Label infoText;

    protected override void WhenCreated() => UIController.Instance.Attach(this);

    [ObserverMethod]
    void OnUpgraded(string spriteId, string valueSpriteId, Func<string> valueName, string before, string now) => OpenAfterwards(() =>
    {
        picture.LoadSprite(spriteId);
        icon.LoadSprite(valueSpriteId);
        // Going from 2 to 3 reads as the value's name, then 2 in the normal colour, with the arrow
        // and the 3 in green.
        infoText.SetLocalize(() => $"{valueName()}: {before}<color=#{ColorRepository.Of("Green").ToHex()}> > {now}</color>");
    });
}
