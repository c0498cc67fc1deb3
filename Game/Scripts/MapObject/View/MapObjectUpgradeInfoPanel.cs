namespace NSMapObject.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSMapObject.Save;

/// <summary>Tells after an upgrade what got better.</summary>
public sealed class MapObjectUpgradeInfoPanel : PopupView
{
    [Authored] Image picture, icon;
    [Authored] Label infoText;

    protected override void WhenCreated() => MapObjectController.Instance.Attach(this);

    [ObserverMethod]
    void OnMapObjectUpgraded(MapObjectLevelInstance instance) => Open(() =>
    {
        picture.LoadSprite(instance.PrefabId);
        var (before, now) = (instance.GetValues(instance.Level - 1).Last(), instance.GetValues(instance.Level).Last());
        icon.LoadSprite(now.SpriteId);
        var green = ColorRepository.Of("Green").ToHex();
        infoText.SetLocalize(() => $"{LocalizationRepository.GetText(now.TextKey)}: {before.Amount}<color=#{green}> > {now.Amount}</color>");
    });
}
