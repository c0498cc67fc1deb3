namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A note at the pressed price: the next press on the same price spends the crystals.</summary>
public sealed class TakeCrystalConfirmation : UIView
{
    const float Shown = 2;
    /// <summary>For the tail of its frame.</summary>
    const float Gap = 16;

    [Authored] SceneObject content, tailUp, tailDown;
    Button? price;

    protected override void WhenCreated() => CurrenciesController.Instance.Attach(this);

    [ObserverMethod]
    void OnShowTakeCrystalsConfirmation()
    {
        // The frame is as large as its text, which is new at first and in another language.
        content.SetActive(true);
        Layout.Run();
        content.SetActive(false);
        price = Button.Answered;
        // It asks something: the second half of a double click is no answer.
        if (price != null) Pointer.Renewed(price.Object);
        var place = Rect.FromScreen(Place);
        // Half of it may not lie beside the screen.
        var room = Math.Max(0, (Rect.Size.X - content.Rect.Size.X) / 2);
        content.Rect.LocalPosition = new Vector3(Math.Clamp(place.X, -room, room), Beside(place.Y), content.Rect.LocalPosition.Z);
        content.SetActive(true);
        CancelCalls();
        After(Shown, HideText);
    }

    /// <summary>Whoever pressed the price with a key looks at the price, not at the pointer.</summary>
    static Vector2 Place => Button.Answered is { } price && !Pointer.ReleasedThisFrame
        ? price.Rect.ToScreen(new Vector2((price.Rect.Min.X + price.Rect.Max.X) / 2, price.Rect.Max.Y))
        : Pointer.Position;

    /// <summary>What a price buys is told on its button or above it: the note hangs below, unless another button or the screen's end is there.</summary>
    float Beside(float pointed)
    {
        var (below, above) = (float.MinValue, pointed);
        if (price?.Rect is { } face)
            (below, above) = (Rect.FromScreen(face.ToScreen(face.Min)).Y - Gap - content.Rect.Size.Y, Rect.FromScreen(face.ToScreen(face.Max)).Y);
        var isBelow = below > Rect.Min.Y && !IsOnButton(below + content.Rect.Size.Y / 2);
        tailUp.SetActive(isBelow);
        tailDown.SetActive(!isBelow);
        return isBelow ? below : above + Gap;
    }

    /// <summary>It may hang over the card that the price stands on.</summary>
    bool IsOnButton(float height) =>
        Pointer.At(Rect.ToScreen(new Vector2(Rect.FromScreen(price!.Rect.Middle()).X, height)))?.InParents<Button>() is { } other && !price.Object.IsPartOf(other.Object);

    /// <summary>With its window the price is gone.</summary>
    protected override void EachFrame()
    {
        if (content.ActiveSelf && price is { Object.Active: false }) HideText();
    }

    void HideText()
    {
        content.SetActive(false);
        CurrenciesController.Instance.DeselectCrystalsConfirmation();
    }

    [ObserverMethod]
    void OnTakeCurrency(Currency currency)
    {
        if (currency.GetID() == Crystal.Id) content.SetActive(false);
    }
}
