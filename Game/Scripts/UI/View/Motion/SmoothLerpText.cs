namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>A number that counts to its new value.</summary>
public sealed class SmoothLerpText : View
{
    [Authored] Label textComponent;
    [Authored] float duration = 1;
    [Authored] DoPunch? doPunch;
    long currentValue;

    public void SetText(long targetValue)
    {
        var from = currentValue;
        currentValue = targetValue;
        doPunch?.StartPunch();
        Tween.Count(textComponent, from, targetValue, duration, Write).OwnedBy(this).OnComplete(() =>
        {
            SetTextImmediate(currentValue);
            doPunch?.StopPunch();
        });
    }

    public void SetTextImmediate(long targetValue)
    {
        currentValue = targetValue;
        textComponent.SetLocalize(() => currentValue.ToFormattedString());
    }

    void Write(long value) => textComponent.Text = value.ToFormattedString();
}
