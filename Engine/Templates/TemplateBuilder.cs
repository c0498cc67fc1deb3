namespace Hollix;

using System.Xml;
using System.Xml.Linq;

/// <summary>
/// Builds the object tree of one file. Attributes that an element doesn't use itself are fields of its components. When the
/// tree stands, fields get their values, views their parts by name, and buttons their operations. Mistakes are collected,
/// never thrown, and each is told once: what follows from it is passed over.
/// </summary>
sealed class TemplateBuilder(string name, string file, List<TemplateError> errors)
{
    readonly List<Action> later = [];
    readonly List<(Component Component, XObject Place)> added = [];
    readonly HashSet<(Component, string)> given = [];
    readonly HashSet<string> broken = [];

    public SceneObject? Build(XElement root)
    {
        var result = Element(root, null);
        if (result == null) return null;
        if (root.Attribute("name") == null) result.Name = name;
        foreach (var action in later) action();
        foreach (var (component, place) in added) ViewParts.Fill(component, IsGiven, text => Error(place, text));
        return result;
    }

    public void Error(XObject at, string text) => errors.Add(new TemplateError(file, ((IXmlLineInfo)at).LineNumber, text));

    /// <summary>Runs the action; what is wrong with a value becomes a mistake of this place.</summary>
    public void Try(XObject at, string what, Action action)
    {
        try
        {
            action();
        }
        catch (FormatException error)
        {
            Error(at, $"{what}: {error.Message}");
        }
        catch (TemplateException error)
        {
            // An animation that is named here has mistakes of its own.
            errors.AddRange(error.Errors);
        }
    }

    public SceneObject? Element(XElement element, SceneObject? parent)
    {
        var kind = element.Name.LocalName;
        if (!TemplateElements.Known.TryGetValue(kind, out var make))
        {
            Error(element, $"Unknown element <{kind}>.{Spelling.Hint(kind, TemplateElements.Known.Keys)}");
            Skip(element);
            return null;
        }
        var node = new TemplateNode(this, element, parent);
        if (make(node) is not { } made)
        {
            Skip(element);
            return null;
        }
        node.Finish(made);
        Contents(node, made);
        return made;
    }

    public void Contents(TemplateNode node, SceneObject made)
    {
        foreach (var child in node.Element.Elements())
            if (child.Name.LocalName is "Component" or "List") Inside(child, made);
            else if (!node.Used.Contains(child)) Element(child, node.Content ?? made);
    }

    /// <summary>Nobody has to complain that these are missing.</summary>
    void Skip(XElement element)
    {
        foreach (var part in element.DescendantsAndSelf())
            if ((string?)part.Attribute("name") is { } lost) broken.Add(lost);
    }

    // ---- components and their fields

    /// <summary>What belongs to an object but is none itself: a further component, or the rows of a field.</summary>
    void Inside(XElement element, SceneObject owner)
    {
        if (element.Name.LocalName == "List")
        {
            SetRows(element, owner, owner.Components);
            return;
        }
        if ((string?)element.Attribute("type") is not { } type)
        {
            Error(element, "<Component> needs a type.");
            return;
        }
        if (Add(element, owner, type) is not { } component) return;
        foreach (var attribute in element.Attributes().Where(a => a.Name.LocalName != "type"))
            if (!Set([component], owner, attribute)) Unknown(attribute, [component]);
        foreach (var child in element.Elements())
            if (child.Name.LocalName == "List") SetRows(child, owner, [component]);
            else Error(child, "A <Component> holds nothing but <List>.");
    }

    public Component? Add(XObject at, SceneObject to, string typeName)
    {
        if (ComponentTypes.Find(typeName) is not { } type)
        {
            Error(at, $"There is no component '{typeName}'.{ComponentTypes.Hint(typeName)}");
            return null;
        }
        var component = to.Add(type);
        added.Add((component, at));
        return component;
    }

    /// <summary>Sets a field or property of one of the components, the last ones first; false when none has it.</summary>
    public bool Set(IReadOnlyList<Component> components, SceneObject owner, XAttribute attribute)
    {
        for (var i = components.Count - 1; i >= 0; i--)
        {
            var component = components[i];
            if (Member.Find(component.GetType(), attribute.Name.LocalName) is not { } member) continue;
            given.Add((component, member.Name.ToLowerInvariant()));
            later.Add(() => Try(attribute, member.Name, () => member.Set(component, new ValueReader(path => Look(owner, path)).Read(attribute.Value, member.Type))));
            return true;
        }
        return false;
    }

    public void Unknown(XAttribute attribute, IEnumerable<Component> components) => Error(attribute,
        $"<{attribute.Parent!.Name.LocalName}> has no '{attribute.Name.LocalName}'."
        + Spelling.Hint(attribute.Name.LocalName, components.SelectMany(c => Member.NamesOf(c.GetType())).Concat(TemplateNode.Common)));

    /// <summary>&lt;List field="skins"&gt;&lt;Row id="a" value="b"/&gt;&lt;/List&gt;</summary>
    void SetRows(XElement list, SceneObject owner, IReadOnlyList<Component> components)
    {
        var field = (string?)list.Attribute("field") ?? "";
        var found = components.Select(c => (Component: c, Member: Member.Find(c.GetType(), field))).LastOrDefault(f => f.Member != null);
        if (found.Member is not { } member)
        {
            Error(list, $"There is no field '{field}'.{Spelling.Hint(field, components.SelectMany(c => Member.NamesOf(c.GetType())))}");
            return;
        }
        given.Add((found.Component, member.Name.ToLowerInvariant()));
        later.Add(() => member.Set(found.Component, new RowReader(this, path => Look(owner, path)).Read(list, member.Type)));
    }

    bool IsGiven(Component component, string field) => broken.Contains(field) || given.Contains((component, field.ToLowerInvariant()));

    /// <summary>An object by name or path: below this one first, then further and further up.</summary>
    public SceneObject? Look(SceneObject from, string path)
    {
        if (path == "self") return from;
        for (SceneObject? at = from; at != null; at = at.Parent)
            if (at.Name == path) return at;
            else if (at.Find(path) is { } found) return found;
        return null;
    }

    /// <summary>Calls operations when something is done to a control. How they are written stands at <see cref="Operations"/>.</summary>
    /// <param name="value">What the control hands over, if it has a value.</param>
    public void Bind(SceneObject owner, XAttribute attribute, Action<ClickAction> to, Type? value = null) => later.Add(() =>
    {
        foreach (var call in attribute.Value.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            Try(attribute, attribute.Name.LocalName, () => to(Operations.Find(call, owner, path => Look(owner, path), value)));
    });
}
