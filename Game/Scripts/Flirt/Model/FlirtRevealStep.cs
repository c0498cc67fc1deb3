namespace NSFlirt.Model;

using System.Numerics;

public enum FlirtRevealStepMode { RevealIn, GreyOut }

/// <summary>Something on the card comes in, or is greyed out.</summary>
public sealed class FlirtRevealStep : ICopied
{
    public string label = "Reveal Step";
    public SceneObject? target;
    public FlirtRevealStepMode mode;
    public bool deactivateWhilePreparing = true;
    public float delayBefore;
    public AudioClip? sound;

    public bool animatePosition = true;
    public Vector2 fromPosition = new(0, -400), toPosition;
    public float moveDuration = 0.5f;
    public Ease moveEase = Ease.OutCubic;

    public bool animateFade = true;
    public float fadeDuration = 0.4f;

    public bool animateScale;
    public Vector3 fromScale = new(0.6f, 0.6f, 1);
    public float scaleDuration = 0.4f;
    public Ease scaleEase = Ease.OutBack;

    public float greyOutDuration = 0.5f;
    public Color greyOutColor = new(0.4f, 0.4f, 0.4f);
    public bool deactivateOnComplete;

    public bool waitForCompletion = true;
    public float holdAfter;

    public bool HasTween => mode == FlirtRevealStepMode.GreyOut ? greyOutDuration > 0 : animatePosition || animateFade || animateScale;

    object ICopied.CopyWith(Func<object, object> lead)
    {
        var copy = (FlirtRevealStep)MemberwiseClone();
        if (target != null) copy.target = (SceneObject)lead(target);
        return copy;
    }
}
