namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>A button with a price on it. Too expensive, it turns quiet but can be pressed: the answer says what is missing.</summary>
public sealed class PriceButton : View
{
    /// <summary>None: as it was drawn.</summary>
    [Authored] string? style;
    /// <summary>Says beside the price how much there is.</summary>
    [Authored] bool namesPurse;
    public bool IsAffordable { get; private set; } = true;

    /// <summary>How it looks while the price can be paid.</summary>
    public string Style
    {
        get => style ??= Theme.Current.Buttons.First(known => known.Value.Look == Require<Button>().Look).Key;
        set
        {
            style = value;
            Refresh();
        }
    }

    public Color TextColor => Shown.Text.Colour;
    ButtonStyle Shown => Theme.Current.Buttons[IsAffordable ? Style : "quiet"];

    protected override void WhenEnabled()
    {
        if (!namesPurse) Purse.Watch(this);
    }

    protected override void WhenDisabled() => Purse.Leave(this);

    /// <param name="price">Red while it can't be paid.</param>
    public void SetAffordable(bool affordable, Label? price = null)
    {
        // What it looks like now is known only until it changes.
        style = Style;
        IsAffordable = affordable;
        Refresh();
        if (!affordable) price?.Color = ColorRepository.Of("MissingCurrency");
    }

    void Refresh()
    {
        Require<Button>().Look = Shown.Look;
        foreach (var label in Object.All<Label>()) label.Color = TextColor;
    }
}
