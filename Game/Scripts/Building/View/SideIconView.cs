namespace NSBuilding.View;

using NSBuilding.Save;
using NSCopperKettle.Base;

/// <summary>One of the buildings that share a plot.</summary>
public sealed class SideIconView : UIView
{
    [Authored] Image icon, card;
    BuildingInstance building = null!;

    public void Setup(BuildingInstance building, bool isChosen)
    {
        this.building = building;
        icon.LoadSprite(building.EffectSubject);
        card.Sprite = Sprites.Find(isChosen ? "card-selected" : "card");
    }

    void OnTapSelectBuilding() => BuildingController.Instance.SelectBuildingWithId(building);
}
