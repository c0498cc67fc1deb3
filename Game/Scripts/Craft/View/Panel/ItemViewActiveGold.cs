namespace NSCraft.View;

/// <summary>Every milestone is reached.</summary>
public sealed class ItemViewActiveGold : ItemViewCraft;
