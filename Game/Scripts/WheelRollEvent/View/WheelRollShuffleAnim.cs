namespace NSWheelRollEvent.View;

using System.Collections;
using System.Numerics;
using NSCopperKettle.Model;

/// <summary>A light runs around the wheel, slower and slower, until it stands on what was won. The hub turns with it.</summary>
public sealed class WheelRollShuffleAnim : Component
{
    public const int Fields = 18;

    /// <summary>Seconds on a field, at first and at last.</summary>
    [Authored] float minSpeed = 0.05f, maxSpeed = 0.4f;
    [Authored] int minRounds = 1, maxRounds = 3;
    [Authored] float allAtOnceSeconds = 2, restSeconds = 0.6f;
    [Authored] RectTransform hub;
    List<WheelRollItem> fields = [];
    List<SlotWeightReward>? results;
    Action<List<SlotWeightReward>>? callback;

    public bool IsRunning => results != null;

    public void Setup(List<WheelRollItem> fields) => this.fields = fields;

    public void StartAnimation(List<SlotWeightReward> results, Action<List<SlotWeightReward>> callback)
    {
        (this.results, this.callback) = (results, callback);
        Run(RollAll(results));
    }

    /// <summary>Straight to what was won.</summary>
    public void Finish()
    {
        if (results is not { } shown) return;
        results = null;
        StopRoutines();
        PutOut();
        callback!(shown);
    }

    /// <summary>The fair can end while the light runs.</summary>
    protected override void WhenDisabled()
    {
        results = null;
        PutOut();
    }

    void PutOut()
    {
        foreach (var field in fields) field.Highlight(false);
    }

    IEnumerator RollAll(List<SlotWeightReward> results)
    {
        SoundController.Instance.PlaySound("WheelTurn");
        yield return RollTo(results[0].Slot);
        SoundController.Instance.PlaySound("WheelStop");
        if (results.Count > 1)
        {
            foreach (var other in results.Skip(1)) fields[other.Slot].Highlight(true);
            yield return Wait.Seconds(allAtOnceSeconds);
        }
        else yield return Wait.Seconds(restSeconds);
        Finish();
    }

    IEnumerator RollTo(int target)
    {
        var steps = target + Chance.Range(minRounds, maxRounds) * Fields;
        for (var i = 0; i < steps; i++)
        {
            if (i > 0) fields[(i - 1) % Fields].Highlight(false);
            fields[i % Fields].Highlight(true);
            SoundController.Instance.PlaySound("WheelTick");
            var part = (float)i / steps;
            var seconds = minSpeed + (maxSpeed - minSpeed) * part * part;
            hub.TweenTurn(new Vector3(0, 0, -360f / Fields), seconds).Ease(Ease.Linear).OwnedBy(this);
            yield return Wait.Seconds(seconds);
        }
        fields[(steps - 1) % Fields].Highlight(false);
        yield return Wait.Seconds(0.05);
        fields[target].Highlight(true);
    }
}
