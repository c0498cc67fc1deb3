namespace NSCopperKettle.View;

using System.Collections;
using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Grows when it is selected.</summary>
public sealed class ScaleUI : UIView
{
    [Authored] Vector3 targetScale = new(1.1f);
    /// <summary>Seconds that it takes.</summary>
    [Authored] float speed = 0.2f;
    Routine? transition;

    public void ScaleUp() => Select(true);
    public void ScaleDown() => Select(false);

    public void Select(bool selected)
    {
        var target = selected ? targetScale : Vector3.One;
        transition?.Stop();
        if (Object.Active) transition = Run(Blend(Transform.LocalScale, target));
        else Transform.LocalScale = target;
    }

    IEnumerator Blend(Vector3 from, Vector3 to)
    {
        for (var t = 0f; t < 1;)
        {
            yield return null;
            t = speed > 0 ? t + FrameTime.Delta / speed : 1;
            Transform.LocalScale = Vector3.Lerp(from, to, Math.Min(1, t));
        }
    }
}
