namespace Quillet.View;

/// <summary>One answer. Other components on its object may look where it leads.</summary>
public sealed class ChoiceButton : Component
{
    [Authored] Label text;
    [Authored] OpacityGroup fade;

    public Choice Answer { get; internal set; } = null!;
    internal Label Text => text;

    void OnTap() => Object.InParents<ChoiceMenu>()!.Choose(this);

    internal void Settle(bool isChosen)
    {
        if (!isChosen) fade.TweenAlpha(0.25f, 0.15f);
    }
}
