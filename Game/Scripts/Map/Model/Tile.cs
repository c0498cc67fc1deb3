namespace NSCopperKettle.Model.Map;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>A cell of the shop floor.</summary>
public sealed class Tile : Model
{
    public int x, y;

    Tile() { }

    public Tile(int x, int y)
    {
        this.x = x;
        this.y = y;
    }

    public override string GetID() => $"{x},{y}";
}
