namespace NSMapObject.View;

using System.Collections;
using NSCopperKettle.Base;
using NSMapObject.Save;

/// <summary>The sign over a piece that is being upgraded: how far it is, then that it is done.</summary>
public sealed class MapObjectLevelUpView : UIView
{
    [Authored] SceneObject running, ready;
    [Authored] Image fill;
    [Authored] Label timerText, readyText;
    MapObjectLevelInstance instance = null!;
    Transform owner = null!;
    Action? tapAction;

    static MapObjectController Objects => MapObjectController.Instance;
    bool IsMine(MapObjectUpgradeHolder holder) => holder.MapObjectInstanceId == instance.GetID();

    public void Setup(MapObjectLevelInstance instance, Transform owner)
    {
        this.instance = instance;
        this.owner = owner;
        Objects.Attach(this);
        var holder = Objects.MapObjectUpgradeHolder;
        Hide();
        if (holder.IsUpgrading(instance.GetID())) OnStartUpgrade(holder);
        else if (holder.IsUpgradeReady(instance.GetID())) OnUpgradeReady(holder);
    }

    [ObserverMethod]
    void OnStartUpgrade(MapObjectUpgradeHolder holder)
    {
        if (!IsMine(holder)) return;
        ShowSign(isReady: false);
        tapAction = Objects.OpenRushWindow;
        Run(ShowProgress(holder));
    }

    [ObserverMethod]
    void OnUpgradeReady(MapObjectUpgradeHolder holder)
    {
        if (!IsMine(holder)) return;
        ShowSign(isReady: true);
        readyText.SetLocalize("COMPLETE");
        tapAction = Claim;
    }

    void ShowSign(bool isReady)
    {
        Show();
        running.SetActive(!isReady);
        ready.SetActive(isReady);
    }

    IEnumerator ShowProgress(MapObjectUpgradeHolder holder)
    {
        while (holder.UpgradeTimer is { } timer)
        {
            fill.FillAmount = holder.UpgradeTime == 0 ? 1 : 1 - (float)(timer.Remaining.TotalSeconds / holder.UpgradeTime);
            timerText.SetLocalize(timer.Remaining);
            yield return null;
        }
        fill.FillAmount = 1;
    }

    void OnTap() => tapAction?.Invoke();
    void Claim() => Objects.TryClaimUpgrade(owner.Position, instance);

    [ObserverMethod]
    void OnForceCompleteUpgrade(MapObjectUpgradeHolder holder)
    {
        if (IsMine(holder)) Claim();
    }

    [ObserverMethod]
    void OnSelectMapObject(MapObjectInstance selected)
    {
        if (selected == instance && Objects.MapObjectUpgradeHolder.IsUpgradeReady(instance.GetID())) Claim();
    }
}
