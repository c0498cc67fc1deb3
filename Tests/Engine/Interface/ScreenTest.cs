namespace Hollix.Tests;

using System.Numerics;

/// <summary>An empty screen of 1920x1080, and hands to use it with.</summary>
public abstract class ScreenTest : IDisposable
{
    protected readonly Engine Engine = new();
    protected readonly SceneObject Canvas = new("canvas", rect: true);

    protected ScreenTest()
    {
        Log.Output = null;
        Screen.Resize(1920, 1080);
        Canvas.Add<ScreenCanvas>();
        Scenes.BuildWith(name =>
        {
            var scene = new Scene(name);
            scene.Add(Canvas);
            return scene;
        });
        Engine.Start("Test");
    }

    public virtual void Dispose() => Engine.Dispose();

    /// <summary>A rectangle whose upper left corner lies so far from that of its parent.</summary>
    protected static SceneObject Box(string name, SceneObject parent, float left = 0, float top = 0, float width = 100, float height = 100)
    {
        var box = new SceneObject(name, parent, rect: true);
        box.Rect.AnchorMin = box.Rect.AnchorMax = box.Rect.Pivot = new Vector2(0, 1);
        box.Rect.SizeDelta = new Vector2(width, height);
        box.Rect.AnchoredPosition = new Vector2(left, -top);
        return box;
    }

    protected static SceneObject Picture(
        string name, SceneObject parent, float left = 0, float top = 0, float width = 100, float height = 100)
    {
        var box = Box(name, parent, left, top, width, height);
        box.Add<Image>();
        return box;
    }

    protected void Run(double seconds = 0.02)
    {
        for (var left = seconds; left > 0.001; left -= 0.02) Engine.Step(0.02);
    }

    protected void Press(SceneObject at)
    {
        Pointer.Press(at.Rect.Middle());
        Run();
    }

    protected void Release(SceneObject at)
    {
        Pointer.Release(at.Rect.Middle());
        Run();
    }

    protected void Tap(SceneObject at)
    {
        Press(at);
        Release(at);
    }

    /// <summary>Right and down are positive. The pointer stops before it lets go.</summary>
    protected void Drag(SceneObject from, float right, float down, bool letGo = true)
    {
        var start = from.Rect.Middle();
        Pointer.Press(start);
        for (var i = 1; i <= 5; i++)
        {
            Pointer.Move(start + new Vector2(right, -down) * i / 5);
            Run();
        }
        Run(0.2);
        if (letGo) Pointer.Release(start + new Vector2(right, -down));
        Run();
    }
}
