namespace NSBuilding.View;

using NSBuilding.Model;
using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSWorker;

/// <summary>A place is for sale. A workshop's worker comes with it and brings blueprints; others send something to the shop.</summary>
public sealed class BuyBuildingWindow : PanelView
{
    [Authored] Label buildingName, blueprintsText;
    [Authored] Image buildingIcon;
    [Authored] ImageText blueprint, resource;
    [Authored] CurrencyView goldPrice, crystalPrice;
    [Authored] Label[] caption;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    readonly List<ImageText> blueprints = [];
    Building building = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        BuildingController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenBuyBuildingWindow(Building building)
    {
        this.building = building;
        var worker = WorkerRepository.Instance.GetFirst(row => row.BuildingId == building.GetID());
        buildingName.SetLocalize(building.GetID());
        buildingIcon.LoadSprite(building.GetID());
        characterPrefabHolder.Setup((worker?.GetID() ?? "Marlo") + "_UI");
        var known = worker?.BlueprintUnlocks ?? [];
        Fill(blueprint, blueprints, known, (card, id) =>
        {
            card.SetupImage(id);
            card.SetupLocalizedText(id);
        });
        var production = building.GetBuildingLevel(1)?.Property as Production;
        if (production != null) resource.Setup(() => production.Text, production.ResourceId);
        else resource.Hide();
        if (production != null) blueprintsText.SetLocalize(() => LocalizationRepository.GetText("ResourceForShop", LocalizationRepository.GetText(production.ResourceId)));
        else if (known.Count == 0) blueprintsText.SetLocalize("NoBlueprintsInfo");
        else blueprintsText.SetLocalize("BringsBlueprints", LocalizationRepository.GetText(worker!.GetID()));
        foreach (var label in caption)
            if (worker == null) label.SetLocalize("Buy");
            else label.SetLocalize("HireWorker", LocalizationRepository.GetText(worker.GetID()));
        ShowPrice(goldPrice, building.GoldCost);
        ShowPrice(crystalPrice, building.CrystalCost);
        Open();
    }

    /// <summary>What has no price in this currency can't be had for it.</summary>
    static void ShowPrice(CurrencyView view, Currency price)
    {
        if (price.Value > 0) view.SetupMissingColor(price);
        else view.Hide();
    }

    [ObserverMethod] void OnBuildingUnlocked(BuildingInstance building) => Close();

    void OnTapGold() => Buy(building.GoldCost);
    void OnTapCrystals() => Buy(building.CrystalCost);

    void Buy(Currency price)
    {
        if (!BuildingController.Instance.Buildings.IsBuildingUnlocked(building.GetID())) BuildingController.Instance.BuyBuilding(building, price);
    }

    protected override void OnTapClose() => Close();
}
