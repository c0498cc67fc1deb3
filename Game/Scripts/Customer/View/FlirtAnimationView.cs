namespace NSCustomer.View;

using NSAddressables;
using NSCopperKettle.Base;

/// <summary>A kind word hit home: she laughs, with hearts all around. It ends by itself, or when the player has seen enough.</summary>
public sealed class FlirtAnimationView : PopupView, IKeyWindow
{
    /// <summary>Enter is still an answer to her smile until it rests for so long: behind it, it would sell.</summary>
    const float EchoSeconds = 0.6f;

    [Authored] SceneObject animationParent;
    SceneObject? shown;
    DelayedCall? echo;

    protected override void WhenCreated() => CustomerController.Instance.Attach(this);

    [ObserverMethod] void OnPlayFlirtAnimation(string girlId) => Open(() => Play(girlId + "_Flirt"));

    void Play(string key) => AddressablesController.Instance.GetPrefab(key, template =>
    {
        if (!IsAlive || !IsOpen) return;
        if (template == null)
        {
            Close();
            return;
        }
        shown = template.Copy(animationParent);
        if (shown.First<Figure>() is { } figure) figure.Play("animation", whenDone: OnTapClose);
    }, Close);

    /// <summary>Whoever is in a hurry may close it as soon as there is something to see.</summary>
    protected override void OnTapClose()
    {
        if (shown != null) Close();
    }

    void Close()
    {
        if (!IsOpen) return;
        // The window takes a picture of her along as it leaves.
        var her = shown;
        shown = null;
        base.OnTapClose();
        her?.Destroy();
        Keys.Open(this);
        Echo();
    }

    void Echo()
    {
        echo?.Cancel();
        echo = After(EchoSeconds, () => Keys.Close(this));
    }

    void IKeyWindow.CancelKey() { }
    void IKeyWindow.ConfirmKey() => Echo();
}
