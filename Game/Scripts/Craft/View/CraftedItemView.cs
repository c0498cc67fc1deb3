namespace NSCraft.View;

using NSCopperKettle.Base;

/// <summary>A craft in the queue over the craft button.</summary>
public sealed class CraftedItemView : UIView
{
    public bool IsCompleted => false;
}
