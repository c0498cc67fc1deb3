namespace NSCopperKettle.View;

using System.Numerics;

// What a template can set. Times are seconds, angles degrees; a loop count of -1 goes on for ever.
public sealed partial class GlidexAnimationManager
{
    /// <summary>The numbers are saved in content.</summary>
    public enum AnimationType { Fade = 0, Scale = 1, Move = 2, Shake = 3, Swing = 4 }

    public enum AnimationTrigger { Manual = 0, OnEnable = 1, OnStart = 2, OnMouseEnter = 3, OnSelect = 4, OnDeselect = 5 }

    public enum ScaleMode { UniformScale = 0, CustomScale = 1, FromToScale = 2 }
    public enum ShakeType { Position = 0, Rotation = 1, Scale = 2 }
    public enum MoveMode { ToPosition = 0, ByOffset = 1, ToTarget = 2 }
    public enum SpaceMode { Local = 0, World = 1 }
    public enum SwingAxis { X = 0, Y = 1, Z = 2 }

    /// <summary>A click plays the scale animation, and the one that grew before shrinks.</summary>
    public bool autoScaleOnClick;

    public bool enableFade;
    public AnimationTrigger fadeTrigger;
    public float fadeFrom, fadeTo = 1, fadeDuration = 1, fadeDelay;
    public Ease fadeEase = Ease.OutQuart;
    public bool fadeUseLooping;
    public int fadeLoopCount = -1;
    public LoopKind fadeLoopType;

    public bool enableScale;
    public AnimationTrigger scaleTrigger;
    public ScaleMode scaleMode;
    public float uniformScale = 1.2f;
    public Vector3 targetScale = new(1.2f), fromScale = Vector3.One, toScale = new(1.2f);
    public bool useCustomScaleTargets;
    public List<Transform?> customScaleTargets = [];
    /// <summary>With other targets, this object too.</summary>
    public bool scaleSelfAsWell = true;
    public bool usePunchScale;
    public Vector3 punchStrength = new(0.2f);
    public float scaleDuration = 0.3f, scaleDelay;
    public Ease scaleEase = Ease.OutBack;
    public bool scaleUseLooping;
    public int scaleLoopCount = -1;
    public LoopKind scaleLoopType;

    public bool enableShake;
    public AnimationTrigger shakeTrigger;
    public ShakeType shakeType;
    public Vector3 shakeStrength = new(0.3f);
    public int shakeVibrato = 10;
    public float shakeRandomness = 90;
    public bool shakeFadeOut = true;
    public float shakeDuration = 0.5f, shakeDelay;
    public Ease shakeEase = Ease.InOutQuad;
    public bool shakeUseLooping;
    public int shakeLoopCount = -1;
    public LoopKind shakeLoopType;

    public bool enableSwing;
    public AnimationTrigger swingTrigger;
    public SwingAxis swingAxis = SwingAxis.Z;
    public float swingAngleFrom = -15, swingAngleTo = 15, swingDuration = 1, swingDelay;
    public Ease swingEase = Ease.InOutSine;
    public bool swingUseLooping = true;
    public int swingLoopCount = -1;
    public LoopKind swingLoopType = LoopKind.Yoyo;

    public bool enableMove;
    public AnimationTrigger moveTrigger;
    public MoveMode moveMode;
    public SpaceMode spaceMode;
    public Vector3 targetPosition, moveOffset = new(0, 50, 0);
    [Optional] public Transform? targetTransform;
    public bool useJump;
    public float jumpPower = 1;
    public int jumpCount = 1;
    public float moveDuration = 0.5f, moveDelay;
    public Ease moveEase = Ease.OutCubic;
    public bool moveUseLooping;
    public int moveLoopCount = -1;
    public LoopKind moveLoopType;

    public bool reverseOnMouseExit = true;

    bool IsOn(AnimationType type) => type switch
    {
        AnimationType.Fade => enableFade,
        AnimationType.Scale => enableScale,
        AnimationType.Move => enableMove,
        AnimationType.Shake => enableShake,
        _ => enableSwing,
    };

    AnimationTrigger TriggerOf(AnimationType type) => type switch
    {
        AnimationType.Fade => fadeTrigger,
        AnimationType.Scale => scaleTrigger,
        AnimationType.Move => moveTrigger,
        AnimationType.Shake => shakeTrigger,
        _ => swingTrigger,
    };
}
