namespace NSCopperKettle.View.UI;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSLocalization.Model;
using NSLocalization.View;

/// <summary>Keeps a label in the current language: by a text's key with its arguments, or by a function that writes it.</summary>
public sealed class LocalizedText : Component, IObserver
{
    public const string OutlineMaterial = "UI-FONT SDF - OUTLINE";
    const float LeastSize = 4;

    [Authored] string? localizationId;
    [Authored] string[]? formatArgs;
    Label label = null!;
    bool isOutline, initialized;
    Func<string>? textProvider;
    string? written;

    public void SetText([TextKey] string localizationId) => Set(localizationId, null, null);
    public void SetText([TextKey] string localizationId, string[] args) => Set(localizationId, args, null);
    public void SetText(Func<string> textProvider) => Set(null, null, textProvider);

    void Set(string? id, string[]? args, Func<string>? provider)
    {
        (localizationId, formatArgs, textProvider) = (id, args, provider);
        UpdateText();
    }

    protected override void WhenCreated() => Initialize();

    void Initialize()
    {
        if (initialized) return;
        initialized = true;
        LocalizationController.Instance.Attach(this);
        label = Require<Label>();
        isOutline = label.Material?.Name == OutlineMaterial;
        if (!label.AutoSize && Get<ContentFitter>() is null or { Horizontal: false, Vertical: false })
        {
            label.MinSize = LeastSize;
            label.AutoSize = true;
        }
        Draw(FontPackages.Instance.FontPackage);
    }

    /// <summary>One that can't be written, say because its window is over, keeps no other from the new language.</summary>
    [ObserverMethod] void OnChangeLocalization(TextFontPackage fontPackage) => Guard.Run(this, "text", () => Draw(fontPackage));

    void Draw(TextFontPackage fontPackage)
    {
        label.Font = fontPackage.FontAsset;
        if (isOutline) label.Material = fontPackage.OutlineMaterial;
        // What somebody wrote over it stays.
        if (written == null || label.Text == written) UpdateText();
    }

    void UpdateText()
    {
        if (textProvider == null && string.IsNullOrEmpty(localizationId)) return;
        // An original that is only copied hears nothing; its copies do.
        if (!initialized && Object.Scene == null) return;
        if (!initialized)
        {
            Initialize();
            return;
        }
        label.Text = written = textProvider?.Invoke() ?? LocalizationRepository.GetText(localizationId!, formatArgs ?? []);
    }
}
