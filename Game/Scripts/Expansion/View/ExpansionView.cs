namespace NSExpansion.View;

using NSAddressables;
using NSCopperKettle.Base;
using NSExpansion.Save;

/// <summary>The shop on the map as large as it is now, and the building site of its next piece.</summary>
public sealed class ExpansionView : View
{
    SceneObject? expansion;
    int shownCount = -1;

    protected override void WhenCreated() => ExpansionController.Instance.Attach(this);

    [ObserverMethod]
    void OnCreateExpansion(ExpansionHolder holder)
    {
        var count = holder.ExpansionCount;
        AddressablesController.Instance.GetPrefab($"Expansion{count}", look => Show(look, count));
    }

    void Show(SceneObject? look, int count)
    {
        // After quick claims an older look can come last.
        if (!IsAlive || look == null || count < shownCount) return;
        shownCount = count;
        expansion?.Destroy();
        expansion = look.Copy(Object);
    }
}
