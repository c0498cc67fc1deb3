namespace NSCopperKettle.Model;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>An id with one value: the smallest row.</summary>
public abstract class Pair<T> : Model
{
    public string? id;
    public T value = default!;

    protected Pair() { }

    protected Pair(string? id, T value)
    {
        this.id = id;
        this.value = value;
    }

    public T Value { get => value; set => this.value = value; }
    public override string GetID() => id ?? "";
}

public sealed class KeyStringPair : Pair<string>
{
    public KeyStringPair() { }
    public KeyStringPair(string id, string value) : base(id, value) { }
}

public sealed class KeyIntPair : Pair<int>
{
    public KeyIntPair() { }
    public KeyIntPair(string id, int value) : base(id, value) { }
}

public sealed class KeyLongPair : Pair<long>
{
    public KeyLongPair() { }
    public KeyLongPair(string id, long value) : base(id, value) { }
}

public sealed class KeyFloatPair : Pair<float>;
public sealed class KeyVector2Pair : Pair<Vector2>;
public sealed class KeyColorPair : Pair<Color>;
public sealed class KeyMaterialPair : Pair<Material>;
public sealed class KeySpritePair : Pair<Sprite>;
public sealed class KeyPrefabPair : Pair<SceneObject>;
