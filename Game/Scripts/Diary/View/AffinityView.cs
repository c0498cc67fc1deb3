namespace NSDiary.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSDiary.Save;

/// <summary>The bar to her next story.</summary>
public sealed class AffinityView : UIView
{
    const float FillSeconds = 0.5f;

    [Authored] Label amountText, nextStory;
    [Authored] Slider filler;
    [Authored] DoPunch heart;
    [Authored] Particles particle;
    GirlInstance girlInstance = null!;
    AffinityCount affinityCount = null!;

    public Transform Target => heart.Transform;
    float Share => Math.Min(1, (float)girlInstance.Affinity / affinityCount.AmountNeeded);

    public void Setup(GirlInstance girl, AffinityCount goal)
    {
        (girlInstance, affinityCount) = (girl, goal);
        Tween.KillAll(filler);
        var story = girl.NextStory!.GetID();
        nextStory.SetLocalize(() => LocalizationRepository.GetText("NextStory", LocalizationRepository.GetText(story)));
        ShowFilled(Share);
    }

    /// <summary>The figure counts along with the bar. What is more than this story needs counts for the next one.</summary>
    void ShowFilled(float share)
    {
        filler.Value = share;
        amountText.Text = $"{(int)MathF.Round(share * affinityCount.AmountNeeded)}/{affinityCount.AmountNeeded}";
    }

    public void Gain(Action filled)
    {
        if (!IsAlive) return;
        particle.Play();
        heart.StartPunch();
        SoundController.Instance.PlaySound("EnergyBarFill");
        Tween.KillAll(filler);
        Tween.Float(filler, filler.Value, Share, FillSeconds, ShowFilled).OwnedBy(this).OnEnd(heart.StopPunch).OnComplete(() =>
        {
            if (affinityCount.IsSatisfied()) SoundController.Instance.PlaySound("HeartRises");
            filled();
        });
    }
}
