namespace NSTutorial.View;

using System.Numerics;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSCustomer.View;

/// <summary>What there is to do now, with a bar when it takes a while.</summary>
public sealed class TutorialTask : UIView
{
    /// <summary>So long a finished task can be enjoyed.</summary>
    const float DoneSeconds = 1.4f;
    const float TopRow = 20;

    [Authored] SceneObject place;
    [Authored] ImageText imageText;
    [Authored] SceneObject progressRoot, goal, craftItemBackground, check;
    [Authored] Label progressAmountText;
    [Authored] Image progressGoalIcon;
    [Authored] Slider progress;
    /// <summary>What stands at the ends of the top row.</summary>
    [Authored] float levelWidth, countersWidth;
    Vector2 below;
    Tween? filling;
    DelayedCall? leaving;
    string? currencyId;
    long target;
    Action? whenReached;

    protected override void WhenCreated()
    {
        below = place.Rect.AnchoredPosition;
        TutorialController.Instance.Attach(this);
        CurrenciesController.Instance.Attach(this);
    }

    /// <summary>Windows have a title at this place; in them the hand is enough. At the counter one sees the gold being earned.</summary>
    protected override void EachFrame()
    {
        // Between level and counters, if there is room; else it hangs under them.
        var isInTopRow = imageText.Rect.Size.X <= Rect.Size.X - levelWidth - countersWidth;
        place.SetActive(Keys.TopWindow is not Component { Object: var window }
            || isInTopRow && currencyId == Gold.Id && window.InParents<CustomerPanel>() != null);
        place.Rect.AnchoredPosition = isInTopRow ? new((levelWidth - countersWidth) / 2, -TopRow) : below;
        TopMenu.Instance.IsMiddleTaken = isInTopRow && imageText.Object.Active;
    }

    void Show(Func<string> text, string icon, bool withProgress)
    {
        (currencyId, whenReached) = (null, null);
        leaving?.Cancel();
        ShowDone(false);
        progressRoot.SetActive(withProgress);
        imageText.Setup(text, icon);
    }

    [ObserverMethod] void OnShowTutorialTask(Func<string> textProvider, string iconName) => Show(textProvider, iconName, withProgress: false);

    [ObserverMethod]
    void OnHideTutorialTask()
    {
        (currencyId, whenReached) = (null, null);
        if (check.ActiveSelf) leaving = After(DoneSeconds, imageText.Hide);
        else imageText.Hide();
    }

    void ShowDone(bool isDone)
    {
        check.SetActive(isDone);
        progress.Fill!.Object.Require<Image>().Sprite = Sprites.Find(isDone ? "progress-fill-done" : "progress-fill");
    }

    // ---- progress

    [ObserverMethod]
    void OnShowTutorialTaskProgress(
        Func<string> textProvider, string iconName, string currency, long targetAmount, Action onTargetReached, string goalIconName)
    {
        Show(textProvider, iconName, withProgress: true);
        (currencyId, target, whenReached) = (currency, targetAmount, onTargetReached);
        craftItemBackground.SetActive(false);
        progressGoalIcon.LoadSprite(goalIconName);
        goal.SetActive(goalIconName != iconName);
        var amount = CurrenciesController.Instance.GetValue(currency);
        progress.SetWithoutNotify(Part(amount));
        ShowAmount(amount);
    }

    [ObserverMethod]
    void OnShowTutorialTaskProgressValue(Func<string> textProvider, string iconName, long currentAmount, long targetAmount, string goalIconName)
    {
        var isOn = progressRoot.Active;
        Show(textProvider, iconName, withProgress: true);
        target = targetAmount;
        craftItemBackground.SetActive(true);
        progressGoalIcon.LoadSprite(goalIconName);
        goal.SetActive(true);
        if (isOn) MoveTo(currentAmount);
        else progress.SetWithoutNotify(Part(currentAmount));
        ShowAmount(currentAmount);
    }

    [ObserverMethod]
    void OnUpdateCurrency(Currency currency)
    {
        if (currency.GetID() != currencyId) return;
        MoveTo(currency.Value);
        ShowAmount(currency.Value);
    }

    [ObserverMethod]
    void OnFleshCurrency(string id)
    {
        if (id == currencyId) Pulse();
    }

    float Part(long amount) => target <= 0 ? 0 : Math.Clamp((float)amount / target, 0, 1);

    void MoveTo(long amount)
    {
        filling?.Kill();
        filling = Tween.Float(this, progress.Value, Part(amount), Theme.Current.Seconds("bar"), value => progress.SetWithoutNotify(value));
        Pulse();
    }

    void Pulse() => progressRoot.Require<Animator>().SetTrigger("Start");

    void ShowAmount(long amount)
    {
        progressAmountText.Text = $"{Math.Min(amount, target).ToFormattedString()}/{target.ToFormattedString()}";
        if (target <= 0 || amount < target) return;
        if (!check.ActiveSelf) SoundController.Instance.PlaySound("TaskDone");
        ShowDone(true);
        if (whenReached is not { } reached) return;
        whenReached = null;
        reached();
    }
}
