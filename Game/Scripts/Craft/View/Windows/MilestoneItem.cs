namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

public sealed class MilestoneItem : UIView
{
    [Authored] Image card, icon, revealed, arrow;
    [Authored] SceneObject reveals, improves, checkMark, count;
    [Authored] Label infoText, nameText, countText;

    /// <param name="goesOn">There is another one after it.</param>
    public void Setup(CraftingUpgrade upgrade, bool goesOn)
    {
        var reveals = upgrade is DiscoverBlueprint;
        this.reveals.SetActive(reveals);
        improves.SetActive(!reveals);
        (reveals ? revealed : icon).LoadSprite(upgrade.SpriteId);
        infoText.Text = upgrade.AmountText;
        nameText.SetLocalize(() => upgrade.Name);
        arrow.Object.SetActive(goesOn);
    }

    public void SetCompleted() => Set("card", "leaf-text", "next-step-done", null);
    public void SetInProgress(string text) => Set("card-selected", "leaf-text", "next-step", text);
    public void SetInactive(string text) => Set("card-locked", "ink-soft", "next-step", text);

    void Set(string frame, string color, string step, string? crafts)
    {
        card.LoadSprite(frame);
        infoText.Color = Theme.Current.Colour(color);
        arrow.LoadSprite(step);
        checkMark.SetActive(crafts == null);
        count.SetActive(crafts != null);
        countText.Text = crafts ?? "";
    }
}
