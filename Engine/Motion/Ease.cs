namespace Hollix;

/// <summary>How a change is spread over its time. The numbers are written in content: new ones go to the end.</summary>
public enum Ease
{
    Linear, SmoothStep, Spring,
    InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint,
    InSine, OutSine, InOutSine, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc,
    InBounce, OutBounce, InOutBounce, InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic,
}

public static class Easing
{
    const float Overshoot = 1.70158f, Period = 0.3f;

    /// <summary>0 to 1 in time becomes 0 to 1 in value; some go beyond on the way.</summary>
    public static float At(this Ease ease, float t)
    {
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        switch (ease)
        {
            case Ease.Linear: return t;
            case Ease.SmoothStep: return t * t * (3 - 2 * t);
            case Ease.Spring: return (MathF.Sin(t * MathF.PI * (0.2f + 2.5f * t * t * t)) * MathF.Pow(1 - t, 2.2f) + t) * (1 + 1.2f * (1 - t));
        }
        // The rest are families of three: in, out, and one half of each.
        var (family, half) = Math.DivRem((int)ease - (int)Ease.InQuad, 3);
        return half switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    static float In(int family, float t) => family switch
    {
        0 => t * t,
        1 => t * t * t,
        2 => t * t * t * t,
        3 => t * t * t * t * t,
        4 => 1 - MathF.Cos(t * MathF.PI / 2),
        5 => MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => 1 - Bounce(1 - t),
        8 => t * t * ((Overshoot + 1) * t - Overshoot),
        _ => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - Period / 4) * 2 * MathF.PI / Period),
    };

    static float Bounce(float t)
    {
        const float strength = 7.5625f, width = 2.75f;
        var (middle, floor) = t < 1 / width ? (0, 0) : t < 2 / width ? (1.5f, 0.75f) : t < 2.5f / width ? (2.25f, 0.9375f) : (2.625f, 0.984375f);
        t -= middle / width;
        return strength * t * t + floor;
    }

    /// <summary>By name or number as stories write them: "EaseOutQuad", "outquad", "4".</summary>
    public static bool TryParse(string? text, out Ease ease)
    {
        text = text?.Trim() ?? "";
        if (text.StartsWith("Ease", StringComparison.OrdinalIgnoreCase)) text = text[4..];
        return Enum.TryParse(text, ignoreCase: true, out ease) && Enum.IsDefined(ease);
    }
}
