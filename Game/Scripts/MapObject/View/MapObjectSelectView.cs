namespace NSMap.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;

/// <summary>The frame on the floor around the chosen piece: green where it fits, berry where it doesn't.</summary>
public sealed class MapObjectSelectView : MonoSingleton<MapObjectSelectView>
{
    /// <summary>What is in the way must not hide it.</summary>
    const int OverAll = MapLayers.Things + 4;

    DrawGroup group = null!;
    MapSprite frame = null!;
    string size = "1x1";

    protected override void WhenCreated()
    {
        UIController.Instance.Attach(this);
        group = Object.Add<DrawGroup>();
        frame = Object.Add<MapSprite>();
        frame.CatchesPointer = false;
        frame.Enabled = false;
    }

    public void Setup(TileGrid grid)
    {
        Transform.LocalPosition = new System.Numerics.Vector3(grid.X, grid.Y, 0);
        size = grid.GetID();
        ShowValid(true);
        frame.Enabled = true;
    }

    public void ShowValid(bool valid)
    {
        frame.Sprite = Sprites.Find($"select-{size}{(valid ? "" : "-blocked")}");
        group.Layer = valid ? MapLayers.Marks : OverAll;
    }

    public void Deselect() => frame.Enabled = false;

    [ObserverMethod] void OnShowMainScreen() => Deselect();
}
