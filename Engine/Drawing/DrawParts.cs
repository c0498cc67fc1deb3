namespace Hollix;

/// <summary>What of an object's components concerns drawing.</summary>
sealed class DrawParts(List<Component> components)
{
    public Graphic[] Graphics { get; } = [.. components.OfType<Graphic>()];
    public Component[] Clips { get; } = [.. components.Where(c => c is IClip)];
    public OpacityGroup? Opacity { get; } = components.OfType<OpacityGroup>().FirstOrDefault();
    public DrawGroup? Group { get; } = components.OfType<DrawGroup>().FirstOrDefault();
    public MeshEffect[] Effects { get; } = [.. components.OfType<MeshEffect>()];
    public IMaterialModifier[] Modifiers { get; } = [.. components.OfType<IMaterialModifier>()];
    /// <summary>The graphics only say where a mask lets through.</summary>
    public bool IsHiddenShape => Clips is [MaskShape { Enabled: true, ShowGraphic: false }, ..];

    public bool IsBehindParent => Graphics is [MapMesh { IsBehindParent: true }, ..];

    public bool HasEffect
    {
        get
        {
            foreach (var effect in Effects)
                if (effect.Enabled) return true;
            return false;
        }
    }

    /// <summary>The clip that counts now.</summary>
    public IClip? Clip
    {
        get
        {
            foreach (var clip in Clips)
                if (clip.Enabled) return (IClip)clip;
            return null;
        }
    }
}
