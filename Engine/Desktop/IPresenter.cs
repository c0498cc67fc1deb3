namespace Hollix.Desktop;

using SkiaSharp;

/// <summary>Brings pictures into the window.</summary>
interface IPresenter : IDisposable
{
    string Name { get; }
    void Resize(int width, int height);
    void Show(Engine engine);
    /// <summary>A finished picture, with night around it.</summary>
    void Show(SKImage picture, SKRect place);
}
