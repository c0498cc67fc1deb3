namespace Hollix;

using System.Xml.Linq;

/// <summary>
/// Reads &lt;Row&gt; elements into a list of plain objects: attributes are their fields, and a &lt;List&gt; inside a row is one
/// of its lists.
/// </summary>
sealed class RowReader(TemplateBuilder builder, Func<string, SceneObject?> find)
{
    readonly ValueReader values = new(find);

    public object Read(XElement list, Type type)
    {
        if (ValueReader.ItemOf(type) is not { } item)
        {
            builder.Error(list, $"'{(string?)list.Attribute("field")}' holds no list.");
            return null!;
        }
        return ValueReader.ListOf(type, [.. list.Elements().Select(row => Row(row, item))]);
    }

    object Row(XElement row, Type type)
    {
        var made = Activator.CreateInstance(type, nonPublic: true)!;
        foreach (var attribute in row.Attributes())
            if (Field(row, type, attribute.Name.LocalName) is { } member)
                builder.Try(attribute, member.Name, () => member.Set(made, values.Read(attribute.Value, member.Type)));
        foreach (var list in row.Elements())
            if (Field(list, type, (string?)list.Attribute("field") ?? "") is { } member) member.Set(made, Read(list, member.Type));
        return made;
    }

    Member? Field(XElement at, Type type, string name)
    {
        if (Member.Find(type, name) is { } member) return member;
        builder.Error(at, $"{type.Name} has no '{name}'.{Spelling.Hint(name, Member.NamesOf(type))}");
        return null;
    }
}
