namespace NSVantora.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSVantora.Model;

/// <summary>Asks one question about the platform at a time; a newer one cancels the older.</summary>
public sealed class VantoraDialog : UIView
{
    [Authored] SceneObject content;
    [Authored] Label title, message;
    [Authored] Button confirmButton, cancelButton;
    [Authored] Label confirmLabel, cancelLabel;
    VantoraDialogRequest? request;

    protected override void WhenCreated()
    {
        confirmButton.Clicked += OnTapConfirm;
        cancelButton.Clicked += OnTapCancel;
        VantoraController.GetOrCreate().Attach(this);
    }

    [ObserverMethod]
    void OnShowVantoraDialog(VantoraDialogRequest wanted)
    {
        var older = request;
        request = wanted;
        older?.OnCancel?.Invoke();
        title.SetLocalize(() => VantoraConfig.PlatformName);
        message.SetLocalize(() => FormatMessage(wanted));
        confirmLabel.SetLocalize(wanted.ConfirmKey);
        cancelButton.Object.SetActive(!string.IsNullOrEmpty(wanted.CancelKey));
        if (!string.IsNullOrEmpty(wanted.CancelKey)) cancelLabel.SetLocalize(wanted.CancelKey);
        content.SetActive(true);
    }

    public static string FormatMessage(VantoraDialogRequest request) => LocalizationRepository.GetText(request.MessageKey, request.MessageArgs);

    void OnTapConfirm() => Close()?.OnConfirm?.Invoke();
    void OnTapCancel() => Close()?.OnCancel?.Invoke();

    /// <summary>The request that was shown; its action may ask the next question.</summary>
    VantoraDialogRequest? Close()
    {
        var shown = request;
        request = null;
        content.SetActive(false);
        return shown;
    }
}
