namespace NSResource.View;

using NSCopperKettle.Base;
using NSResource.Save;

/// <summary>How much there is of a resource, and how soon the next one comes.</summary>
public sealed class ResourceItem : UIView
{
    [Authored] Image icon;
    [Authored] Label countText;
    [Authored] Slider fill;
    ResourceInstance resource = null!;

    public void Setup(ResourceInstance resource)
    {
        this.resource = resource;
        icon.LoadSprite(resource.GetID());
        EachFrame();
    }

    protected override void EachFrame()
    {
        countText.Text = $"{resource.Count}";
        fill.Value = resource.ProductionTimer is { } timer ? 1 - (float)(timer.Remaining.TotalSeconds / resource.ProductionSpeed) : 1;
    }
}
