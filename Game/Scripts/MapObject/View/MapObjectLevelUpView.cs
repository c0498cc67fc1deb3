/*
 * Shows the state of an upgrade on the sign of one levelled piece, and lets the player hurry or
 * claim it. Setup hears both controllers and then reads the shared MapObjectUpgradeHolder, so a
 * piece set up in the middle of an upgrade gets the same sign as one that saw it begin. The start
 * message runs a progress routine, the ready message replaces the bar with a text, and each sets
 * what a tap will do. A tap on a ready sign, a forced completion and selecting the finished piece
 * all end in Claim.
 */
namespace NSMapObject.View;

using System.Collections;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSMapObject.Save;

/// <summary>The sign over a piece that is being upgraded: how far it is, then that it is done.</summary>
public sealed class MapObjectLevelUpView : UIView
{
    [Authored] SceneObject sign, running, ready;
    [Authored] Image fill;
    [Authored] Label timerText, readyText;
    MapObjectLevelInstance instance = null!;
    Transform owner = null!;
    Action? tapAction;

    static MapObjectController Objects => MapObjectController.Instance;
    /// <summary>
    /// Upgrade messages reach the sign of every levelled piece that listens, so each handler
    /// compares the holder's instance id with its own.
    /// </summary>
    bool IsMine(MapObjectUpgradeHolder holder) => holder.MapObjectInstanceId == instance.GetID();

    public void Setup(MapObjectLevelInstance instance, Transform owner)
    {
        this.instance = instance;
        this.owner = owner;
        Objects.Attach(this);
        UIController.Instance.Attach(this);
        var holder = Objects.MapObjectUpgradeHolder;
        // Hidden first, so a piece with no upgrade running or waiting keeps no sign.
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
        // One step a frame, for as long as the holder has a timer. When the timer is gone the loop
        // ends and the bar is filled.
        while (holder.UpgradeTimer is { } timer)
        {
            // With 15 of 60 seconds left the bar stands at 1 - 15 / 60 = 0.75. An upgrade time of
            // 0 counts as full, which avoids dividing by zero.
            fill.FillAmount = holder.UpgradeTime == 0 ? 1 : 1 - (float)(timer.Remaining.TotalSeconds / holder.UpgradeTime);
            timerText.SetLocalize(timer.Remaining);
            yield return null;
        }
        fill.FillAmount = 1;
    }

    /// <summary>It would lie over the new piece, and whoever claims returns to the main screen without it.</summary>
    [ObserverMethod] void OnTryBuyMapObject(MapObjectInstance instance, Currency price) => sign.SetActive(false);
    [ObserverMethod] void OnTryRestoreMapObject(MapObjectInstance instance) => sign.SetActive(false);
    [ObserverMethod] void OnShowMainScreen() => sign.SetActive(true);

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
        // Choosing a piece whose upgrade still runs does nothing here; the claim waits until the
        // holder reports it ready.
        if (selected == instance && Objects.MapObjectUpgradeHolder.IsUpgradeReady(instance.GetID())) Claim();
    }
}
