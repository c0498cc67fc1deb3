namespace NSFlirt;

using System.Numerics;
using NSCustomer;
using NSFlirt.View;

/// <summary>Answers the template keys of introductions: "Ysra_FlirtScene" is the card of all heroines with Ysra on it.</summary>
static class IntroductionTemplates
{
    /// <summary>The middle of a face in a portrait, and how much of the card the first and the third view show.</summary>
    static readonly Vector2 face = new(326, 214);
    const float FaceWidth = 480, ToolWidth = 440;

    public static Func<object>? Find(string key)
    {
        const string ending = FlirtSceneRevealView.PrefabIdSuffix;
        if (!key.EndsWith(ending, StringComparison.Ordinal) || !SceneController.Instance.IsMain) return null;
        return CustomersRepository.Instance?.GetByID(key[..^ending.Length]) is { } heroine && People.Find(heroine.GetID()) is { } person
            ? () => Make(key, person, heroine.Faction, heroine.Type) : null;
    }

    static SceneObject Make(string key, Person person, string faction, string type)
    {
        var card = Templates.Get("Introduction").Copy(null);
        card.Name = key;
        void Show(string part, string sprite) => card.Find(part)!.Require<Image>().Sprite = Sprites.Find(sprite);
        Show("SkyBackground", $"introduction-{faction.ToLowerInvariant()}");
        Show("banner", faction);
        Show("factionIcon", faction);
        Show("roleIcon", type);
        var figure = card.Find("person")!.Require<Figure>();
        figure.Person = person.Name;
        var director = card.Require<FlirtSceneDirector>();
        director.Aim("Face", OnCard(figure, face), FaceWidth);
        director.Aim("Tool", OnCard(figure, person.Tool), ToolWidth);
        return card;
    }

    /// <summary>A point of the portrait, from the card's upper left corner.</summary>
    static Vector2 OnCard(Figure figure, Vector2 point)
    {
        var place = figure.Rect;
        var corner = new Vector2(place.AnchoredPosition.X, -place.AnchoredPosition.Y);
        return corner + point * (place.Size.Y / FigureHeight);
    }

    const float FigureHeight = 900;
}
