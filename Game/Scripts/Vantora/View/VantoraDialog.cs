namespace NSVantora.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSVantora.Model;

/// <summary>Asks one question about the platform at a time; a newer one cancels the older.</summary>
public sealed class VantoraDialog : UIView
{
    [Authored] SceneObject content, topic;
    [Authored] Image topicPicture;
    [Authored] Label topicName;
    [Authored] Label title, message;
    [Authored] Button confirmButton, cancelButton;
    [Authored] Label confirmLabel, cancelLabel;
    ButtonLook? main, quiet;
    VantoraDialogRequest? request;

    protected override void WhenCreated()
    {
        (main, quiet) = (confirmButton.Look, cancelButton.Look);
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
        (confirmButton.Look, cancelButton.Look) = wanted.IsWarning ? (quiet, main) : (main, quiet);
        content.First<KeyWindow>()!.CloseButton = string.IsNullOrEmpty(wanted.CancelKey) ? confirmButton : cancelButton;
        topic.SetActive(wanted.Topic != null);
        wanted.Topic?.ShowOn(topicPicture);
        topicName.Text = wanted.Topic?.Name ?? "";
        content.SetActive(true);
        CancelWhenGone();
    }

    void CancelWhenGone()
    {
        if (request?.Topic is { IsThere: false }) OnTapCancel();
    }

    protected override void EachFrame() => CancelWhenGone();

    public static string FormatMessage(VantoraDialogRequest request) => LocalizationRepository.GetText(request.MessageKey, request.MessageArgs);

    void OnTapConfirm()
    {
        CancelWhenGone();
        Close()?.OnConfirm?.Invoke();
    }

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
