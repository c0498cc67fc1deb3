namespace NSFairs.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSFairs.Model;

/// <summary>What can be won, and how often.</summary>
public sealed class ChancesWindow : UIView
{
    [Authored] ImageText head;
    [Authored] ChanceRow chanceRow;
    [Authored] Label hint;
    readonly List<ImageText> heads = [];
    readonly List<ChanceRow> rows = [];

    public void Setup(ChanceTable table)
    {
        Show();
        Fill(head, heads, table.Stages, (item, stage) =>
        {
            item.Text.SetLocalize(stage.Key, stage.Args);
            item.Image.Object.SetActive(stage.Sprite.Length > 0);
            item.Image.LoadSprite(stage.Sprite);
        });
        Fill(chanceRow, rows, table.Prizes, (row, prize) => row.Setup(prize));
        hint.SetLocalize(table.Hint);
    }

    void OnTapClose() => Hide();
}
