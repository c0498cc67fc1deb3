namespace NSFlirt.View;

using System.Numerics;
using NSCustomer;
using NSCustomer.Model;

/// <summary>The card on which a heroine is introduced: her picture, her house, and where the views of it look.</summary>
public sealed class IntroductionCard : Component
{
    /// <summary>The middle of a face in a portrait, and how much of the card is seen of face and tool.</summary>
    static readonly Vector2 face = new(326, 214);
    const float FaceWidth = 480, ToolWidth = 440, BannerWidth = 455, PortraitHeight = 900;

    [Authored] Figure person;
    [Authored] Image skyBackground, banner, factionIcon, roleIcon;
    public string heroine = "";

    /// <summary>Answers the template keys of introductions: "Ysra_FlirtScene".</summary>
    public static Func<object>? Find(string key)
    {
        const string ending = FlirtSceneRevealView.PrefabIdSuffix;
        return key.EndsWith(ending, StringComparison.Ordinal) && People.Exists(key[..^ending.Length]) ? () => Make(key, key[..^ending.Length]) : null;
    }

    static SceneObject Make(string key, string heroine)
    {
        var made = Templates.Get("Introduction").Copy(null);
        (made.Name, made.Require<IntroductionCard>().heroine) = (key, heroine);
        return made;
    }

    /// <summary>It is large: whoever waits for his turn has it ready then.</summary>
    public static void PaintPlace(string heroine) => PlaceOf(CustomersRepository.Instance.GetByID(heroine)!)?.PrepareClose();

    static Sprite? PlaceOf(Customer heroine) => Sprites.Find($"introduction-{heroine.Faction.ToLowerInvariant()}");

    protected override void WhenCreated()
    {
        var row = CustomersRepository.Instance.GetByID(heroine)!;
        skyBackground.Sprite = PlaceOf(row);
        banner.Sprite = factionIcon.Sprite = Sprites.Find(row.Faction);
        roleIcon.Sprite = Sprites.Find(row.Type);
        // A tap on her is one for the whole card.
        (person.Person, person.CatchesPointer) = (heroine, false);
        var director = Require<FlirtSceneDirector>();
        director.Aim("Face", OnCard(face), FaceWidth);
        director.Aim("Banner", HangBanner(), BannerWidth);
        director.Aim("Tool", OnCard(People.Find(heroine)!.Tool), ToolWidth);
    }

    /// <summary>A narrow screen cuts off both sides of the card: the banner hangs further in. The answer is where to look for it.</summary>
    Vector2 HangBanner()
    {
        var (card, view, place) = (skyBackground.Rect.Size, Rect.Size, banner.Rect);
        const float head = 250;
        var cutOff = Math.Max(0, (card.X - card.Y * view.X / view.Y) / 2);
        // Behind her head nobody would see it: there it hangs in the other corner.
        place.AnchoredPosition = cutOff > head ? new Vector2(cutOff + 60, -40) : place.AnchoredPosition - new Vector2(cutOff, 0);
        // Nothing is seen beyond the card's edge.
        var middle = place.AnchoredPosition.X + place.Size.X / 2;
        return new Vector2(Math.Min(middle, card.X - BannerWidth / 2), -place.AnchoredPosition.Y + place.Size.Y / 2);
    }

    /// <summary>A point of the portrait, from the card's upper left corner.</summary>
    Vector2 OnCard(Vector2 point)
    {
        var place = person.Rect;
        return new Vector2(place.AnchoredPosition.X, -place.AnchoredPosition.Y) + point * (place.Size.Y / PortraitHeight);
    }
}
