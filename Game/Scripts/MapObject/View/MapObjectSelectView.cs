/*
 * Marks the tiles of the chosen piece with a frame and a light. Setup places both for a tile grid
 * and keeps the grid's size, from which ShowValid picks the sprite, so Setup has to come first
 * whenever the piece changes. Deselect merely switches the two off, and they are used again for
 * the next piece.
 */
namespace NSMap.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;

/// <summary>The frame on the floor around the chosen piece, and light on it: green where it fits, berry where it doesn't.</summary>
public sealed class MapObjectSelectView : MonoSingleton<MapObjectSelectView>
{
    /// <summary>What is in the way must not hide it.</summary>
    const int OverAll = MapLayers.Things + 4;
    static readonly Color glow = Color.Parse("#FFF0C8BF"), warning = Color.Parse("#F08A7A99");

    DrawGroup group = null!;
    MapLight light = null!;
    MapSprite frame = null!;
    string size = "1x1";

    protected override void WhenCreated()
    {
        UIController.Instance.Attach(this);
        group = Object.Add<DrawGroup>();
        light = new SceneObject("light", Object).Add<MapLight>();
        frame = new SceneObject("frame", Object).Add<MapSprite>();
        frame.CatchesPointer = false;
        Deselect();
    }

    public void Setup(TileGrid grid)
    {
        Transform.LocalPosition = new Vector3(grid.X, grid.Y, 0);
        size = grid.GetID();
        // The middle of the tiles, counted from the middle of the first one: a grid 2 wide and 1
        // deep gives (0.5, 0), and its radius below is 1.4 + 2 * 0.4 = 2.2.
        light.Transform.LocalPosition = new Vector3(grid.Width - 1, grid.Height - 1, 0) / 2;
        light.Radius = 1.4f + Math.Max(grid.Width, grid.Height) * 0.4f;
        ShowValid(true);
        light.Enabled = frame.Enabled = true;
    }

    public void ShowValid(bool valid)
    {
        frame.Sprite = Sprites.Find($"select-{size}{(valid ? "" : "-blocked")}");
        light.Color = valid ? glow : warning;
        // Blocked, the frame rises to Things + 4, one layer below the Things + 5 that
        // MapObjectView gives a piece that doesn't fit.
        group.Layer = valid ? MapLayers.Marks : OverAll;
    }

    public void Deselect() => light.Enabled = frame.Enabled = false;

    [ObserverMethod] void OnShowMainScreen() => Deselect();
}
