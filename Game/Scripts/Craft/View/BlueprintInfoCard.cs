namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCraft.Model;
using NSCraft.Save;

/// <summary>A blueprint in a list; its button tells more.</summary>
public sealed class BlueprintInfoCard : UIView
{
    [Authored] Image icon;
    [Authored] Label nameText, tierText;
    Blueprint blueprint = null!;

    public void Setup(Blueprint blueprint)
    {
        this.blueprint = blueprint;
        icon.LoadSprite(blueprint.GetID());
        nameText.SetLocalize(blueprint.GetID());
        tierText.SetLocalize("AtTier", $"{blueprint.Tier}");
    }

    void OnTapInfo() => CraftController.Instance.ShowBlueprintInfoPanel(new CraftedItem(blueprint, BlueprintQualityRepository.Instance.BasicQuality));
}
