namespace NSExpansion.View;

using System.Collections;
using NSAddressables;
using NSCamera;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.Start;
using NSExpansion.Model;
using NSExpansion.Save;
using NSMap;
using NSShopCustomization.View;

/// <summary>The shop on the map as large as it is now, and the plot of its next piece: for sale, then a building site.</summary>
public sealed class ExpansionView : View
{
    SceneObject? expansion;
    ExpansionPlot? plot;
    ExpansionSign nextExpansionBuildSite = null!;
    int shownCount = -1;

    static ExpansionHolder Holder => ExpansionController.Instance.ExpansionHolder;
    static bool IsSite => Holder.Upgrading || Holder.UpgradeReady;

    protected override void WhenCreated()
    {
        nextExpansionBuildSite = ExpansionSign.Create(Object);
        ExpansionController.Instance.Attach(this);
        UIController.Instance.Attach(this);
    }

    // ---- the shop

    [ObserverMethod]
    void OnCreateExpansion(ExpansionHolder holder)
    {
        var count = holder.ExpansionCount;
        AddressablesController.Instance.GetPrefab($"Expansion{count}", look => Show(look, count));
    }

    void Show(SceneObject? look, int count)
    {
        if (!IsAlive || look == null) return;
        if (!IsSite) HidePlot();
        // After quick claims an older look can come last.
        if (count < shownCount) return;
        var before = shownCount;
        shownCount = count;
        expansion?.Destroy();
        expansion = look.Copy(Object);
        if (before >= 0 && before < count) MovingWalls.Play(expansion, ExpansionTemplates.SizeOf(before), ExpansionTemplates.SizeOf(count));
    }

    // ---- the plot beside it

    void ShowPlot(Expansion row, bool isSite)
    {
        HidePlot();
        plot = ExpansionPlot.Create(Object, row.TileGrid, isSite);
    }

    void HidePlot()
    {
        plot?.Object.Destroy();
        plot = null;
        nextExpansionBuildSite.Hide();
    }

    /// <summary>The plot is seen beside the panel that sells it.</summary>
    [ObserverMethod]
    void OnOpenExpansionPanel()
    {
        if (Holder.NextExpansion is not { } next || IsSite) return;
        ShowPlot(next, isSite: false);
        CameraDrag.Instance.Covered = ExpansionBuy.Width;
        CameraController.Instance.BringIntoView(next.TileGrid);
    }

    [ObserverMethod] void OnCloseExpansionPanel() => OnShowMainScreen();

    [ObserverMethod]
    void OnShowMainScreen()
    {
        CameraDrag.Instance.Covered = 0;
        if (!IsSite) HidePlot();
    }

    // ---- the building site

    void ShowSite(Expansion row, Action tap)
    {
        ShowPlot(row, isSite: true);
        nextExpansionBuildSite.Show(MapController.Instance.GetMapPosition(row.originTile), tap);
    }

    [ObserverMethod]
    void OnStartExpansionTimer(Expansion next)
    {
        ShowSite(next, RushUpgrade);
        StopRoutines();
        Run(UpdateFill(next));
    }

    [ObserverMethod]
    void OnExpansionTimerCompleted()
    {
        if (Holder.NextExpansion is not { } next) return;
        ShowSite(next, ClaimUpgrade);
        plot!.ShowProgress(1);
        nextExpansionBuildSite.ShowReady();
    }

    IEnumerator UpdateFill(Expansion next)
    {
        var timer = Holder.ExpansionTimer;
        while (timer is { Completed: false })
        {
            var part = next.completionTime == 0 ? 1 : 1 - (float)(timer.Remaining.TotalSeconds / next.completionTime);
            plot?.ShowProgress(part);
            nextExpansionBuildSite.ShowProgress(part, timer.Remaining);
            yield return null;
        }
    }

    static void RushUpgrade()
    {
        if (Holder is not { ExpansionTimer: { } timer, NextExpansion: { } next }) return;
        UIController.Instance.OpenRushWindow(
            LocalizationRepository.GetText("Expansion in progress"), "Expande_icon", timer, next.completionTime, ExpansionController.Instance.RushExpansion);
    }

    /// <summary>A piece that was paid for is claimed once, however often the sign is tapped.</summary>
    void ClaimUpgrade()
    {
        if (!Holder.UpgradeReady) return;
        nextExpansionBuildSite.Hide();
        ExpansionController.Instance.ClaimExpansion();
    }
}
