namespace NSCopperKettle.Model;

using NSCopperKettle.Base;

// What the texts in a table's row mean, and those that code hands to a parameter. The content check follows them, so that a mistake is
// found before a player does.

/// <summary>The id of a row of another table; empty means none.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Parameter)]
public sealed class RefersAttribute<T> : ReferenceAttribute where T : Model
{
    public override Type Row => typeof(T);
}

public abstract class ReferenceAttribute : Attribute
{
    public abstract Type Row { get; }
}

/// <summary>The id of a picture.</summary>
/// <param name="prefix">What the ids of all such pictures begin with, and the table leaves out.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter | AttributeTargets.ReturnValue)]
public sealed class SpriteIdAttribute(string prefix = "") : Attribute
{
    public string Prefix => prefix;
}

/// <summary>A colour's name in the theme.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ColourNameAttribute : Attribute;

/// <summary>What is loaded by name when it is needed, of one of these kinds: a figure or scene is a SceneObject, a picture a Sprite.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LoadedAttribute(params Type[] kinds) : Attribute
{
    public IReadOnlyList<Type> Kinds => kinds;
}

/// <summary>A picture of the content server, "Feature/file.png".</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PictureFileAttribute : Attribute;

/// <summary>A date, with or without a time.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DateAttribute : Attribute;

/// <summary>A key of the text table.</summary>
/// <param name="suffix">What is added to it: there may be several texts about one thing.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter | AttributeTargets.ReturnValue, AllowMultiple = true)]
public sealed class TextKeyAttribute(string suffix = "") : Attribute
{
    public string Suffix => suffix;
}

/// <summary>The name of a story's script.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Parameter)]
public sealed class StoryNameAttribute : Attribute;

/// <summary>The id of a sound or a piece of music.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class SoundIdAttribute : Attribute;

/// <summary>Pairs that name a kind of this family with its arguments.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KindOfAttribute<T> : KindAttribute where T : Property
{
    public override Property? Build(KeyStringPair pair) => Property.CreateInstance<T>(pair);
}

public abstract class KindAttribute : Attribute
{
    public abstract Property? Build(KeyStringPair pair);
}

/// <summary>A row whose id is also the key of its name and the id of its picture.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ShownByIdAttribute : Attribute
{
    public bool HasPicture { get; init; } = true;
}

/// <summary>The least that a number may be, where that isn't 0.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AtLeastAttribute(double least) : Attribute
{
    public double Least => least;
}

/// <summary>On a kind that tables name: for whoever writes the tables.</summary>
/// <param name="arguments">Their names as a table writes them, "heroine|shards"; those in [brackets] may be left out.</param>
/// <param name="meaning">What it gives, wants or does.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UsageAttribute(string arguments, string meaning) : Attribute
{
    public string Arguments => arguments;
    public string Meaning => meaning;
}

/// <summary>On a kind that tables name: its argument at this place is the id of a row, or several with commas between them.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class ArgumentAttribute<T>(int place) : ArgumentAttribute(place) where T : Model
{
    public override Type Row => typeof(T);
}

public abstract class ArgumentAttribute(int place) : Attribute
{
    public int Place => place;
    /// <summary>A word that is allowed as well: for all of them, say.</summary>
    public string? Or { get; init; }
    public abstract Type Row { get; }
}

/// <summary>A row that names a kind in one of its fields and the arguments in another.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NamesKindAttribute<T>(string kind, string arguments) : NamesKindAttribute(kind, arguments) where T : Property
{
    public override KindAttribute Family { get; } = new KindOfAttribute<T>();
}

public abstract class NamesKindAttribute(string kind, string arguments) : Attribute
{
    public string Kind => kind;
    public string Arguments => arguments;
    public abstract KindAttribute Family { get; }
}
