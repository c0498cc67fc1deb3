namespace NSQuest.View;

using NSCopperKettle.Base;

/// <summary>A type of goods that can be worn somewhere, and how easily it breaks there.</summary>
public sealed class GearTypeView : UIView
{
    [Authored] Image breakingChance, gearType;

    public void Setup(string breakingChanceId, string gearTypeId)
    {
        breakingChance.LoadSprite(breakingChanceId);
        gearType.LoadSprite(gearTypeId);
    }
}
