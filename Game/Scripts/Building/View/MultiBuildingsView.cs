namespace NSBuilding.View;

using NSBuilding.Save;

/// <summary>A plot that several buildings share. What is ready goes first, then what will be ready next.</summary>
public sealed class MultiBuildingsView : PlotView
{
    [Authored] string[] buildingsId = [];
    [Authored] string nameKey = "";
    /// <summary>In the order of the ids.</summary>
    [Authored] Image[] pictures = [];

    public List<string> BuildingsId => [.. buildingsId];

    /// <summary>Those that the player hasn't got stand in for themselves.</summary>
    List<BuildingInstance> Members =>
        [.. BuildingRepository.Instance.GetAll(row => buildingsId.Contains(row.GetID())).Select(row => Buildings.GetBuilding(row.GetID()) ?? new BuildingInstance(row))];

    protected override bool Has(string buildingId) => buildingsId.Contains(buildingId);

    protected override void Visit(string buildingId)
    {
        var members = Members;
        BuildingController.Instance.MultiBuildingsSelected(members);
        BuildingController.Instance.SelectBuildingWithId(members.Find(member => member.GetID() == buildingId)!);
    }

    protected override void Setup()
    {
        foreach (var (id, picture) in buildingsId.Zip(pictures)) ShowOwned(picture, Buildings.IsBuildingUnlocked(id));
        var controller = BuildingController.Instance;
        var members = Members;
        if (members.Find(member => member.UpgradeReady) is { } ready)
        {
            Show(nameKey, () => controller.BuildingLevelUp(ready));
            ShowReady();
            return;
        }
        Show(nameKey, () => controller.MultiBuildingsSelected(Members));
        if (members.Where(member => member.Upgrading).MinBy(member => member.UpgradeTimer!.Remaining) is { } next) ShowUpgrade(next);
        else if (members.Find(member => !member.IsMaxLevel) is { } growing) ShowProgress(growing);
        else ShowMaxLevel();
    }
}
