namespace NSFairs.View;

using NSCopperKettle.Base;

/// <summary>What there is to win.</summary>
public sealed class PossiblePrizes : UIView
{
    [Authored] Prize prize;
    readonly List<Prize> prizes = [];

    public void Setup(List<string> spriteIds) => Fill(prize, prizes, spriteIds, (item, id) => item.Setup(id));
}
