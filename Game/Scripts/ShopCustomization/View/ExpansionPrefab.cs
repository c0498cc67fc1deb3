namespace NSShopCustomization.View;

using System.Numerics;
using NSCamera;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCopperKettle.View;
using NSExpansion;
using NSExpansion.Save;
using NSExpansion.View;
using NSMap;
using NSMap.View;
using NSShopCustomization.Model;

/// <summary>The shop's floor and walls: shows the player's designs, tries others on, and keeps what is confirmed.</summary>
public sealed class ExpansionPrefab : View
{
    /// <summary>Spots that always change together.</summary>
    [Authored] int floorGroupCount = 1;
    [Authored] List<MapFloor> floorSpots = [];
    [Authored] List<MapSprite> wallFrames = [], wallPapers = [], cornerWallFrames = [];
    /// <summary>The design of each spot. What a spot shows can be a stand-in, and must never be saved.</summary>
    string[] floors = [];
    ShopCustomizationModel customizationModel = null!;
    int currentIndex;
    SceneObject? mark;

    internal void Bind(List<MapFloor> floors, List<MapSprite> frames, List<MapSprite> papers, List<MapSprite> corners) =>
        (floorSpots, wallFrames, wallPapers, cornerWallFrames) = (floors, frames, papers, corners);

    static ExpansionHolder Holder => ExpansionController.Instance.ExpansionHolder;
    int Groups => floorSpots.Count / floorGroupCount;
    bool IsFloor => customizationModel.type == ShopCustomizationModel.Floor;

    protected override void WhenCreated()
    {
        ShopCustomizationController.Instance.Attach(this);
        ShowStored();
    }

    void ShowStored()
    {
        mark?.Destroy();
        LoadFloor();
        LoadWallFrame(ShopCustomizationRepository.Instance.GetByID(Holder.WallFrame) ?? ShopCustomizationRepository.Instance.DefaultWallFrame);
    }

    // ---- floors

    void LoadFloor()
    {
        while (Holder.Floors.Count < floorSpots.Count) Holder.AddDefaultFloor();
        floors = [.. Holder.Floors.Take(floorSpots.Count)];
        for (var i = 0; i < floors.Length; i++) Show(i, floors[i]);
    }

    void Show(int spot, string design)
    {
        floors[spot] = design;
        floorSpots[spot].Tile = Sprites.Find(design);
    }

    void SetupFloor()
    {
        LoadFloor();
        mark?.Destroy();
        mark = MapParts.Group(Object, "mark", MapLayers.Ground, order: 1);
        for (var i = currentIndex * floorGroupCount; i < (currentIndex + 1) * floorGroupCount; i++)
        {
            Show(i, customizationModel.id);
            var (place, size) = (floorSpots[i].Transform.LocalPosition, floorSpots[i].Tiles);
            var spot = new TileGrid((int)size.X, (int)size.Y, new Tile((int)place.X, (int)place.Y));
            ExpansionPlot.AddRope(mark, spot);
            CameraController.Instance.BringIntoView(spot);
        }
    }

    void MoveBy(int groups)
    {
        currentIndex = (Groups + currentIndex + groups) % Groups;
        SetupFloor();
    }

    void ApplyAllFloor()
    {
        mark?.Destroy();
        for (var i = 0; i < floors.Length; i++) Show(i, customizationModel.id);
    }

    // ---- walls

    void LoadWallFrame(ShopCustomizationModel model)
    {
        foreach (var frame in wallFrames) frame.Sprite = Sprites.Find(model.id);
        foreach (var paper in wallPapers) paper.Sprite = Sprites.Find("Paper" + model.id);
        foreach (var corner in cornerWallFrames) corner.Sprite = Sprites.Find("Corner" + model.id);
    }

    // ---- the player tries a design

    void StartEdit(ShopCustomizationModel model)
    {
        (customizationModel, currentIndex) = (model, 0);
        if (IsFloor) SetupFloor();
        else LoadWallFrame(model);
    }

    void Confirm()
    {
        if (IsFloor) Holder.ConfirmFloor(floors);
        else Holder.ConfirmWallFrame(customizationModel.id);
    }

    [ObserverMethod] void OnApplyShopCustomization(ShopCustomizationModel model) => StartEdit(model);
    [ObserverMethod] void OnTryBuyShopCustomization(ShopCustomizationModel model) => StartEdit(model);
    [ObserverMethod] void OnConfirmShopCustomization() => Confirm();
    [ObserverMethod]
    void OnBuyShopCustomization(ShopCustomizationModel model)
    {
        Confirm();
        // New walls shine from the corner where they meet.
        var place = IsFloor ? MiddleOf(floorSpots[currentIndex * floorGroupCount]) : floorSpots.Select(EndOf).Aggregate(Vector3.Max);
        Celebration.Instance.Show(MapController.Instance.GetWorldPosition(place), "UpgradeFinished", size: 1.8f);
    }

    static Vector3 EndOf(MapFloor spot) => spot.Transform.LocalPosition + new Vector3(spot.Tiles, 0);
    static Vector3 MiddleOf(MapFloor spot) => EndOf(spot) - new Vector3(spot.Tiles / 2, 0);

    [ObserverMethod] void OnBackCustomizationEdit() => ShowStored();

    [ObserverMethod]
    void OnNextCustomizationEdit()
    {
        if (IsFloor) MoveBy(1);
    }

    [ObserverMethod]
    void OnPreviousCustomizationEdit()
    {
        if (IsFloor) MoveBy(-1);
    }

    [ObserverMethod]
    void OnApplyAllCustomizationEdit()
    {
        if (IsFloor) ApplyAllFloor();
    }
}
