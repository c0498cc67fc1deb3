namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCraft.Model;
using NSCraft.Save;

/// <summary>A blueprint in a few words; pressed, it tells all.</summary>
public sealed class BlueprintInfoCard : UIView
{
    [Authored] Image itemIcon;
    [Authored] Label blueprintName, tierText;
    Blueprint blueprint = null!;

    public void Setup(Blueprint blueprint)
    {
        this.blueprint = blueprint;
        itemIcon.LoadSprite(blueprint.GetID());
        blueprintName.SetLocalize(blueprint.GetID());
        tierText.Text = $"{blueprint.Tier}";
        Show();
    }

    void OnTap() => CraftController.Instance.ShowBlueprintInfoPanel(new CraftedItem(blueprint, BlueprintQualityRepository.Instance.BasicQuality));
}
