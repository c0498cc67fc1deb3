namespace NSVantora.Model;

using NSCopperKettle.Model;

/// <summary>A question about the platform. Without a cancel key there is only one button.</summary>
public sealed class VantoraDialogRequest(
    [TextKey] string messageKey, string[]? messageArgs, [TextKey] string confirmKey, Action? onConfirm, [TextKey] string? cancelKey, Action? onCancel)
{
    public string MessageKey { get; } = messageKey;
    public string[] MessageArgs { get; } = messageArgs ?? [];
    public string ConfirmKey { get; } = confirmKey;
    public Action? OnConfirm { get; } = onConfirm;
    public string? CancelKey { get; } = cancelKey;
    public Action? OnCancel { get; } = onCancel;
    /// <summary>Asks whether the player is sure: then Cancel is the main button, which Enter presses.</summary>
    public bool IsWarning { get; init; }
    /// <summary>What there is to buy.</summary>
    public Topic? Topic { get; init; }
}
