namespace NSCopperKettle.Start;

using System.Numerics;
using NSMapCharacter.View;

/// <summary>
/// Answers the template keys of people: "Colette_UI" is her portrait, "Colette_ChibiUI" her small figure in the interface,
/// "Colette_Chibi" the one that walks on the map, "Colette_Flirt" the portrait for a moment of joy.
/// </summary>
static class FigureTemplates
{
    static readonly (string Ending, FigureKind Kind, Vector2 Size)[] endings =
    [
        ("_UI", FigureKind.Portrait, new Vector2(640, 900)), ("_Flirt", FigureKind.Portrait, new Vector2(640, 900)),
        ("_ChibiUI", FigureKind.MapFront, new Vector2(160, 240)),
    ];

    public static Func<object>? Find(string key)
    {
        foreach (var (ending, kind, size) in endings)
            if (key.EndsWith(ending, StringComparison.Ordinal) && People.Exists(key[..^ending.Length]))
                return () => Make(key, key[..^ending.Length], kind, size);
        const string walking = "_Chibi";
        return key.EndsWith(walking, StringComparison.Ordinal) && People.Exists(key[..^walking.Length])
            ? () => MapFigure.MakeTemplate(key, key[..^walking.Length]) : null;
    }

    static SceneObject Make(string key, string person, FigureKind kind, Vector2 size)
    {
        var template = new SceneObject(key, rect: true);
        var figure = template.Add<Figure>();
        (figure.Person, figure.Kind, figure.CatchesPointer) = (person, kind, false);
        template.Add<FigureAnimator>();
        template.Rect.SizeDelta = size;
        return template;
    }
}
