namespace NSCopperKettle.View;

using NSAddressables;
using NSCopperKettle.Base;

/// <summary>Shows one figure by name. Asked again, it shows the last one asked for, whatever arrives first.</summary>
public sealed class CharacterPrefabHolder : UIView
{
    int requestId;

    /// <summary>They may be asked for next, and should be there at once.</summary>
    public static void Expect(params ReadOnlySpan<string> names)
    {
        foreach (var name in names) AddressablesController.Instance.GetPrefab(name, figure => _ = figure?.Get<Figure>()?.Prepare());
    }

    public void Setup(string name, Action? loadedCallback = null)
    {
        var request = ++requestId;
        Clear();
        AddressablesController.Instance.GetPrefab(name, figure =>
        {
            if (!IsAlive || request != requestId || figure == null) return;
            Clear();
            figure.Copy(Object);
            loadedCallback?.Invoke();
        });
    }

    void Clear()
    {
        foreach (var child in Object.Children.Reverse().ToArray())
        {
            child.SetActive(false);
            child.Destroy();
        }
    }
}
