namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCraft.Save;

/// <summary>One craft of the queue: it counts down, then waits to be picked up. The finished piece flies off from here.</summary>
public sealed class CraftedItemView : UIView
{
    [Authored] Image ground, itemIcon;
    [Authored] Label timeText;
    [Authored] Slider filler;
    [Authored] Animator motion;
    [Authored] Particles sparks;
    bool isReady;

    public CraftedBlueprint? CraftedBlueprint { get; private set; }
    public bool IsCompleted => CraftedBlueprint?.IsCompleted == true;
    public TimeSpan RemainingTime => CraftedBlueprint?.CraftingTimer?.Remaining ?? TimeSpan.Zero;

    protected override void WhenCreated() => CraftController.Instance.Attach(this);

    public void Setup(CraftedBlueprint crafted)
    {
        CraftedBlueprint = crafted;
        itemIcon.LoadSprite(crafted.CraftedItem.Id);
        Show();
        ShowReady(crafted.IsCompleted);
        EachFrame();
    }

    void ShowReady(bool ready)
    {
        isReady = ready;
        ground.LoadSprite(ready ? "card-selected" : "hud-panel");
        filler.Fill!.Object.Require<Image>().LoadSprite(ready ? "progress-fill-done" : "progress-fill");
        timeText.Color = Theme.Current.Colour(ready ? "leaf-text" : "cream");
        if (!ready) return;
        filler.Value = 1;
        timeText.SetLocalize("Ready");
        motion.SetTrigger("Ready");
    }

    protected override void EachFrame()
    {
        if (isReady || CraftedBlueprint is not { } crafted) return;
        // Nobody has told it: the queue was hidden from the craft's beginning to its end.
        if (crafted.CraftingTimer is not { } timer) ShowReady(true);
        else if (!timer.Completed)
        {
            timeText.SetLocalize(timer.Remaining);
            filler.Value = 1 - (float)(timer.Remaining.TotalSeconds / crafted.CraftingTime);
        }
    }

    [ObserverMethod]
    void OnCraftingCompleted(CraftedBlueprint crafted)
    {
        if (crafted != CraftedBlueprint) return;
        ShowReady(true);
        SoundController.Instance.PlaySound("CraftingCompleted");
    }

    [ObserverMethod]
    void OnCraftedBlueprintPickup(CraftedBlueprint crafted)
    {
        if (crafted != CraftedBlueprint) return;
        SoundController.Instance.PlaySound("CraftedItemPickup");
        var beside = Object.Parent!.Children.TakeWhile(card => card != Object).LastOrDefault(card => card.Active);
        if (beside?.Get<CraftedItemView>() is { IsCompleted: true }) Pointer.HandPressTo(Object, beside);
        Hide();
    }

    void Sparkle() => sparks.Play();

    void OnTap()
    {
        if (!IsCompleted) SoundController.Instance.PlaySound(CraftSound.Of(CraftedBlueprint!.Blueprint));
        CraftController.Instance.PickUpCraftedBlueprint(CraftedBlueprint!, this);
    }
}
