namespace NSCopperKettle.Start;

/// <summary>Puts views on the layers over the map.</summary>
static class ScreenLayers
{
    public static void Add(Scene scene, IEnumerable<(ScreenLayer Layer, string Template)> views)
    {
        var all = views.ToLookup(v => v.Layer, v => v.Template);
        foreach (var layer in Enum.GetValues<ScreenLayer>())
        {
            var root = new SceneObject(layer.ToString(), rect: true);
            var canvas = root.Add<ScreenCanvas>();
            canvas.Order = (int)layer;
            canvas.Receiver = layer >= ScreenLayer.Tutorial ? Receivers.Overlay : Receivers.MainUi;
            foreach (var template in all[layer]) Templates.Create(template, root);
            scene.Add(root);
        }
    }
}
