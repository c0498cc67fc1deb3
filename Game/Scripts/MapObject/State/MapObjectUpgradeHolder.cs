namespace NSMapObject.Save;

using NSCopperKettle.Model;

/// <summary>The one furniture upgrade that can run at a time.</summary>
public sealed class MapObjectUpgradeHolder
{
    [Saved] string? mapObjectInstanceId;
    [Saved] string? mapObjectId;
    [Saved] long upgradeTime;
    [Saved] Timer? upgradeTimer;
    [Saved] bool upgradeReady;

    public string? MapObjectInstanceId => mapObjectInstanceId;
    public string? MapObjectId => mapObjectId;
    /// <summary>The whole upgrade's length in seconds.</summary>
    public long UpgradeTime => upgradeTime;
    public Timer? UpgradeTimer => upgradeTimer;
    /// <summary>Finished, and waiting for the player.</summary>
    public bool UpgradeReady => upgradeReady;
    /// <summary>Until it is ready: in the frame in which its time runs out, nothing else may take its place.</summary>
    public bool Upgrading => upgradeTimer is { Initialized: true };
    public bool IsUpgrading(string instanceId) => instanceId == mapObjectInstanceId && Upgrading;
    public bool IsUpgradeReady(string instanceId) => instanceId == mapObjectInstanceId && upgradeReady;

    public void StartUpgrade(string instanceId, string mapObjectId, int seconds)
    {
        mapObjectInstanceId = instanceId;
        this.mapObjectId = mapObjectId;
        upgradeTime = seconds;
        SetupTimer(TimeSpan.FromSeconds(seconds));
    }

    void SetupTimer(TimeSpan time)
    {
        upgradeTimer = Timer.For(time);
        upgradeTimer.Task!.Then(UpgradeFinish);
    }

    void UpgradeFinish()
    {
        upgradeTimer = null;
        upgradeReady = true;
        MapObjectController.Instance.UpgradeReady(this);
    }

    public void Claim() => upgradeReady = false;

    /// <summary>Whether there was an upgrade of this piece; there is none any more.</summary>
    public bool Drop(string instanceId)
    {
        if (!IsUpgrading(instanceId) && !IsUpgradeReady(instanceId)) return false;
        upgradeTimer = null;
        upgradeReady = false;
        return true;
    }

    public void Reinstance() => upgradeTimer?.Resume(SetupTimer, UpgradeFinish);
}
