namespace Hollix;

using System.Numerics;

/// <summary>Where an object is, how it is turned and how large. The picture drops the depth: x is right, y is up.</summary>
public class Transform
{
    Vector3 position;
    Quaternion rotation = Quaternion.Identity;
    Vector3 scale = Vector3.One;
    Matrix4x4 local = Matrix4x4.Identity, toRoot = Matrix4x4.Identity;
    bool localIsStale = true, rootIsStale = true;

    public SceneObject Object { get; internal set; } = null!;
    protected internal Transform? Parent => Object.Parent?.Transform;

    /// <summary>Set on the root of an interface that is drawn over the screen.</summary>
    internal ScreenCanvas? OwnCanvas { get; set; }
    public ScreenCanvas? Canvas => OwnCanvas ?? Parent?.Canvas;

    public virtual Vector3 LocalPosition
    {
        get => position;
        set
        {
            if (position == value) return;
            position = value;
            Changed();
        }
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set
        {
            if (rotation == value) return;
            rotation = value;
            Changed();
        }
    }

    /// <summary>The turn in the picture, in degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => MathF.Atan2(2 * (rotation.W * rotation.Z + rotation.X * rotation.Y),
            1 - 2 * (rotation.Y * rotation.Y + rotation.Z * rotation.Z)) * 180 / MathF.PI;
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * MathF.PI / 180);
    }

    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            Changed();
        }
    }

    protected float Depth
    {
        get => position.Z;
        set => position.Z = value;
    }

    /// <summary>From this object's space to that of its canvas, or of the world when it has none.</summary>
    public Matrix4x4 LocalToRoot
    {
        get
        {
            if (!rootIsStale) return toRoot;
            rootIsStale = false;
            return toRoot = OwnCanvas != null ? Matrix4x4.Identity : Parent is { } parent ? Local * parent.LocalToRoot : Local;
        }
    }

    Matrix4x4 Local
    {
        get
        {
            if (!localIsStale) return local;
            localIsStale = false;
            return local = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation)
                * Matrix4x4.CreateTranslation(LocalPosition);
        }
    }

    public Matrix4x4 LocalToWorld => Canvas is { } canvas ? LocalToRoot * canvas.ToWorld : LocalToRoot;

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, LocalToWorld);

    public Vector3 ToLocal(Vector3 point) =>
        Matrix4x4.Invert(LocalToWorld, out var inverse) ? Vector3.Transform(point, inverse) : default;

    internal void SetWorld(Matrix4x4 world)
    {
        if (Parent is { } parent && Matrix4x4.Invert(parent.LocalToWorld, out var inverse)) world *= inverse;
        if (!Matrix4x4.Decompose(world, out var newScale, out var newRotation, out var newPosition)) return;
        scale = newScale;
        rotation = newRotation;
        localIsStale = true;
        LocalPosition = newPosition;
        Changed();
    }

    /// <summary>This transform moved or got another size, and with it everything below.</summary>
    private protected void Changed(bool resized = false)
    {
        localIsStale = true;
        MarkStale(resized);
        Engine.Touch();
    }

    internal virtual void ParentChanged() => Changed(resized: true);
    internal virtual void ChildrenChanged() { }

    void MarkStale(bool resized)
    {
        // What lies below a stale transform is stale already; only sizes may have been read since.
        if (rootIsStale && !resized) return;
        rootIsStale = true;
        foreach (var child in Object.Children) child.Transform.AboveChanged(resized);
    }

    private protected virtual void AboveChanged(bool resized) => MarkStale(resized);

    private protected void MarkLocalStale() => localIsStale = true;

    internal virtual void CopyFrom(Transform other)
    {
        position = other.position;
        rotation = other.rotation;
        scale = other.scale;
        localIsStale = true;
    }
}
