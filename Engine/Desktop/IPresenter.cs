namespace Hollix.Desktop;

using SkiaSharp;

/// <summary>Brings pictures into the window.</summary>
interface IPresenter : IDisposable
{
    /// <summary>So long the window keeps its last picture while a new scene has no ground: without one it would flash.</summary>
    static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(0.25);

    string Name { get; }
    void Resize(int width, int height);
    void Show(Engine engine);
    /// <summary>A finished picture, with night around it.</summary>
    void Show(SKImage picture, SKRect place);
}
