namespace Hollix.Desktop;

/// <summary>Brings pictures into the window.</summary>
interface IPresenter : IDisposable
{
    string Name { get; }
    void Resize(int width, int height);
    void Show(Engine engine);
}
