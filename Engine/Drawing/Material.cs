namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// A way of painting with values of its own. Its shader is given, if it declares them:
/// <list type="bullet">
/// <item><c>shader _MainTex</c>: what would be drawn without the material; <c>_MainTex.eval(p)</c> is its colour at p;</item>
/// <item><c>float2 _Size</c>: the size of what is drawn; p runs from (0, 0) in the upper left corner to it;</item>
/// <item><c>float4 _Tint</c>: the graphic's colour; its opacity is applied afterwards;</item>
/// <item><c>float3 _ToCanvas[2]</c>: where p is on the canvas, whose middle is (0, 0), y up: x is <c>dot(_ToCanvas[0], float3(p, 1))</c>, y
/// the same with <c>_ToCanvas[1]</c>. <c>_ToWorld</c> leads into the world;</item>
/// <item><c>int _Pass</c>: the number of the pass when one texture is drawn into another;</item>
/// <item><c>float4 _Uv0[3]</c> to <c>_Uv3</c>, <c>_Tangent</c>: a vertex channel of a changed mesh, as value at (0, 0), change along
/// x and change along y; on a mesh all textures are looked up by texture coordinates;</item>
/// <item>every property and texture of the material by name, and 1 for every keyword that is set.</item>
/// </list>
/// </summary>
public sealed class Material(string name, Shader? shader = null)
{
    readonly Dictionary<string, float[]> values = [];
    readonly Dictionary<string, Texture> textures = [];
    int changes;

    public string Name { get; set; } = name;
    public Shader? Shader { get; set; } = shader;
    internal SKColorFilter? Filter { get; private init; }
    /// <summary>Another number after each change, so that a picture drawn with an older state is recognised.</summary>
    internal int Version
    {
        get
        {
            var version = changes;
            foreach (var texture in textures.Values) version = HashCode.Combine(version, texture.Version);
            return version;
        }
    }

    /// <summary>Everything in shades of grey: locked and sold-out things.</summary>
    public static readonly Material Grey = new("UiGrayscale")
    {
        Filter = SKColorFilter.CreateColorMatrix(
            [0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0, 0, 0, 1, 0]),
    };

    public void Set(string property, float value) => Set(property, [value]);
    public void Set(string property, Vector2 value) => Set(property, [value.X, value.Y]);
    public void Set(string property, Vector4 value) => Set(property, [value.X, value.Y, value.Z, value.W]);
    public void Set(string property, Color value) => Set(property, [value.R, value.G, value.B, value.A]);

    void Set(string property, float[] value)
    {
        if (values.TryGetValue(property, out var old) && old.AsSpan().SequenceEqual(value)) return;
        values[property] = value;
        Changed();
    }

    public void Set(string property, Texture? texture)
    {
        if (textures.GetValueOrDefault(property) == texture) return;
        if (texture == null) textures.Remove(property);
        else textures[property] = texture;
        Changed();
    }

    /// <summary>It has such a value, or its shader would take one.</summary>
    public bool Has(string property) => values.ContainsKey(property) || textures.ContainsKey(property) || Shader?.Takes(property) == true;
    public float GetFloat(string property) => Get(property, 0);
    public Vector4 GetVector(string property) => new(Get(property, 0), Get(property, 1), Get(property, 2), Get(property, 3));
    public Color GetColor(string property) => new(Get(property, 0), Get(property, 1), Get(property, 2), Get(property, 3));
    public Texture? GetTexture(string property) => textures.GetValueOrDefault(property);

    float Get(string property, int part) => ValueOf(property) is { } value && part < value.Length ? value[part] : 0;
    float[]? ValueOf(string property) => values.GetValueOrDefault(property) ?? Shader?.Usual(property);

    /// <summary>A material of its own with the same shader and values.</summary>
    public Material Copy(string? name = null)
    {
        var copy = new Material(name ?? Name, Shader) { Filter = Filter };
        copy.CopyFrom(this);
        return copy;
    }

    /// <summary>Takes over all values; the shader and the name stay.</summary>
    public void CopyFrom(Material other)
    {
        foreach (var (property, value) in other.values) values[property] = value;
        foreach (var (property, texture) in other.textures) textures[property] = texture;
        Changed();
    }

    /// <summary>Whatever is painted with it sees the number.</summary>
    void Changed()
    {
        changes++;
        Engine.Touch();
    }

    internal SKShader? MakeShader(in ShaderInput input)
    {
        if (Shader == null) return null;
        var given = input;
        return Shader.Make(
            property => given.ValueOf(property) ?? ValueOf(property),
            texture => texture == "_MainTex" && given.Main?.Invoke() is { } main ? main : given.TextureOf(textures.GetValueOrDefault(texture)));
    }

    public override string ToString() => Name;
}

/// <summary>What a shader is told about the thing it draws.</summary>
/// <param name="main">Makes its main picture; only called by those that look at it.</param>
readonly struct ShaderInput(Vector2 size, Color tint, Func<SKShader?>? main, Painter? painter = null, int pass = 0, Func<string, float[]?>? channels = null)
{
    public Func<SKShader?>? Main => main;

    public SKShader? TextureOf(Texture? texture) => channels == null ? texture?.Fitting(size) : texture?.Fitting(Vector2.One, upwards: true);

    public float[]? ValueOf(string property) => property switch
    {
        "_Size" => [size.X, size.Y],
        "_Tint" => [tint.R, tint.G, tint.B, tint.A],
        "_Pass" => [pass],
        "_ToCanvas" => painter?.ToCanvas,
        "_ToWorld" => painter?.ToWorld,
        _ => channels?.Invoke(property),
    };
}
