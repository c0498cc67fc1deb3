namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCraft.Model;
using NSCraft.Save;

/// <summary>A blueprint's card in the craft panel. Each kind shows one way a blueprint can stand.</summary>
public abstract class ItemView : UIView
{
    [Authored] Label nameText, tierText;
    [Authored] Image itemIcon;
    [Authored] Toggle bookmarkToggle;

    public Blueprint Blueprint { get; private set; } = null!;

    protected override void WhenCreated() => CraftController.Instance.Attach(this);

    public virtual void Setup(Blueprint blueprint)
    {
        Blueprint = blueprint;
        nameText.SetLocalize(blueprint.GetID());
        tierText.SetLocalize("TierOf", $"{blueprint.Tier}");
        itemIcon.LoadSprite(blueprint.GetID());
        bookmarkToggle.SetWithoutNotify(CraftController.Instance.Craft.IsInBookmarks(blueprint.GetID()));
    }

    protected abstract void OnTap();
    void OnTapBookmark(bool on) => CraftController.Instance.BookmarkBlueprint(Blueprint, on);
    void OnTapInfo() => CraftController.Instance.ShowBlueprintInfoPanel(new CraftedItem(Blueprint, BlueprintQualityRepository.Instance.BasicQuality));

    [ObserverMethod]
    protected void OnBookmarkBlueprint(Blueprint blueprint, bool on)
    {
        if (blueprint == Blueprint) bookmarkToggle.SetWithoutNotify(on);
    }
}
