namespace CopperKettle.Trying;

using Hollix;

/// <summary>What belongs to the foremost screen: all that lies in front of the last picture or shade that fills the window.</summary>
static class Front
{
    const float Filled = 0.9f, Faint = 0.1f;

    /// <summary>Back to front, as it is drawn.</summary>
    public static List<SceneObject> Objects()
    {
        Layout.Run();
        var front = new List<SceneObject>();
        foreach (var canvas in ScreenCanvas.Shown) Add(canvas.Object);
        return front;

        void Add(SceneObject thing)
        {
            if (!thing.ActiveSelf || thing.Get<OpacityGroup>() is { Enabled: true, Alpha: < Faint }) return;
            if (thing.Components.Any(part => part is Graphic { Enabled: true, CatchesPointer: true, Color.A: > Faint }) && Fills(thing.Rect)) front.Clear();
            front.Add(thing);
            foreach (var child in thing.Children) Add(child);
        }
    }

    static bool Fills(RectTransform rect)
    {
        var (screen, area) = (Place.OfScreen, Place.Of(rect));
        area.Intersect(screen);
        return area.Width > Filled * screen.Width && area.Height > Filled * screen.Height;
    }
}
