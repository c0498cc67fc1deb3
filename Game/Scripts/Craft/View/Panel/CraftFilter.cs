namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>Chooses what the craft panel lists.</summary>
public sealed class CraftFilter : UIView
{
    [Authored] Image icon;
    [Authored] Label caption;
    Action? tapAction;

    public string ListId { get; private set; } = "";

    /// <param name="spriteId">None: only the word.</param>
    public void Setup(string listId, string textKey, string? spriteId, Action tapAction)
    {
        (ListId, this.tapAction) = (listId, tapAction);
        icon.Object.SetActive(spriteId != null);
        if (spriteId != null) icon.LoadSprite(spriteId);
        caption.SetLocalize(textKey);
    }

    public void SetChosen(bool chosen) => Require<PriceButton>().Style = chosen ? "secondary" : "quiet";
    void OnTap() => tapAction?.Invoke();
}
