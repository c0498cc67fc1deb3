namespace NSMapCharacter.View;

using System.Numerics;

/// <summary>The figure of any person that walks on the map, with her shadow and her bubble.</summary>
static class MapFigure
{
    /// <summary>Signs on the map are drawn larger than things: their words have to be read when the whole shop is seen.</summary>
    const float BubbleScale = 1.45f;
    /// <summary>The tip of the bubble over her feet, in units of the drawings.</summary>
    const float BubbleHeight = 138;

    public static SceneObject MakeTemplate(string key, string person)
    {
        var template = new SceneObject(key);
        var group = template.Add<DrawGroup>();
        // Whoever can be pressed is pressed like her bubble.
        (group.Layer, group.Receiver) = (MapLayers.Things, Receivers.MapUi);
        var body = new SceneObject("Body", template);
        body.Add<OpacityGroup>();
        var shadow = new SceneObject("Shadow", body).Add<MapSprite>();
        (shadow.Sprite, shadow.CatchesPointer) = (Sprites.Find("figure-shadow"), false);
        var figure = new SceneObject("Figure", body).Add<Figure>();
        (figure.Person, figure.Kind, figure.CatchesPointer) = (person, FigureKind.MapFront, false);
        var bubble = AddBubble(template, BubbleHeight);
        bubble.Speaker = figure;
        figure.Object.Add<PressablePerson>().Set(bubble);
        template.Add<MapCharacterView>().Set(body, figure, template.Add<FigureAnimator>(), bubble);
        return template;
    }

    /// <param name="height">Its tip over the feet, in units of the drawings.</param>
    public static MapCharacterBubble AddBubble(SceneObject owner, float height)
    {
        // It remembers its size when it wakes.
        var bubble = Templates.Create("MapCharacterBubble", null);
        bubble.Transform.LocalPosition = new Vector3(0, height * MapPlane.DrawingScale, 0);
        bubble.Transform.LocalScale = new Vector3(BubbleScale * MapPlane.DrawingScale);
        var sign = bubble.Add<DrawGroup>();
        (sign.Layer, sign.Receiver) = (MapLayers.Signs, Receivers.MapUi);
        bubble.SetParent(owner, keepWorld: false);
        return bubble.Require<MapCharacterBubble>();
    }
}
