namespace Hollix;

using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

/// <summary>
/// Builds the object tree of one file. Attributes that an element doesn't use itself are fields of its components. When the
/// tree stands, views get their parts by name and buttons their operations. Mistakes are collected, never thrown.
/// </summary>
sealed class TemplateBuilder(string name, string file, List<TemplateError> errors, IReadOnlyList<TemplateError> users)
{
    static readonly NullabilityInfoContext nullability = new();
    static readonly Dictionary<string, Type?> types = [];

    readonly List<Action> later = [];
    readonly HashSet<(Component, string)> given = [];

    public SceneObject? Build(XElement root)
    {
        var before = errors.Count;
        var result = Element(root, null);
        if (result != null && string.IsNullOrEmpty((string?)root.Attribute("name"))) result.Name = name;
        foreach (var action in later) action();
        if (result != null && errors.Count == before) FillViews(result, root);
        return result;
    }

    public void Error(XObject at, string text) => errors.Add(new TemplateError(file, ((IXmlLineInfo)at).LineNumber, text));

    /// <summary>Runs when the whole tree stands.</summary>
    public void Later(Action action) => later.Add(action);

    public SceneObject? Element(XElement element, SceneObject? parent)
    {
        if (!TemplateElements.Known.TryGetValue(element.Name.LocalName, out var make))
        {
            Error(element, $"Unknown element <{element.Name.LocalName}>.");
            return null;
        }
        var node = new TemplateNode(this, element, parent);
        var made = make(node);
        if (made == null) return null;
        node.Finish(made);
        foreach (var child in element.Elements().Where(e => !node.Used.Contains(e))) Element(child, node.Content ?? made);
        return made;
    }

    public SceneObject? Use(XElement element, string template) =>
        Templates.Build(template, errors, [.. users, new TemplateError(file, ((IXmlLineInfo)element).LineNumber, name)]);

    // ---- types and fields

    public static Type? TypeOf(string text)
    {
        if (types.TryGetValue(text, out var type)) return type;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies().Where(a => !a.IsDynamic))
            if ((type = assembly.GetType(text) ?? assembly.GetType("Hollix." + text)) != null) break;
        return types[text] = type != null && typeof(Component).IsAssignableFrom(type) ? type : null;
    }

    public Component? Add(XObject at, SceneObject to, string typeName)
    {
        if (TypeOf(typeName) is { } type) return to.Add(type);
        Error(at, $"There is no component '{typeName}'.");
        return null;
    }

    /// <summary>Sets a field or property of one of the components; false when none has it.</summary>
    public bool Set(SceneObject owner, XAttribute attribute)
    {
        var field = attribute.Name.LocalName;
        foreach (var component in owner.Components.Reverse())
        {
            var member = MemberOf(component.GetType(), field);
            if (member == null) continue;
            given.Add((component, member.Name.ToLowerInvariant()));
            Later(() => Assign(component, member, owner, attribute));
            return true;
        }
        return false;
    }

    /// <summary>A property that can be set goes before the field behind it.</summary>
    static MemberInfo? MemberOf(Type type, string name) =>
        type.GetProperty(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase) is { CanWrite: true } property
            ? property
            : Authored.FieldsOf(type).FirstOrDefault(f => f.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    void Assign(Component component, MemberInfo member, SceneObject owner, XAttribute attribute)
    {
        try
        {
            var type = member is FieldInfo f ? f.FieldType : ((PropertyInfo)member).PropertyType;
            var value = ValueReader.Read(attribute.Value, type, path => Look(owner, path));
            if (member is FieldInfo field) field.SetValue(component, value);
            else ((PropertyInfo)member).SetValue(component, value);
        }
        catch (FormatException error)
        {
            Error(attribute, $"{attribute.Name}: {error.Message}");
        }
    }

    /// <summary>Below the object first, then further and further up.</summary>
    static SceneObject? Look(SceneObject from, string path)
    {
        if (path == "self") return from;
        for (SceneObject? at = from; at != null; at = at.Parent)
            if (at.Name == path || at.Find(path) is not null) return at.Name == path ? at : at.Find(path);
        return null;
    }

    // ---- buttons

    /// <summary>
    /// "OnTap", "OnTap(1)", "OnTap(self)" of the nearest view above that has it; "Object/OnTap" of that object;
    /// "show:Object" and "hide:Object".
    /// </summary>
    public void Bind(SceneObject owner, XAttribute attribute, Action<ClickAction> to) => Later(() =>
    {
        var text = attribute.Value.Trim();
        if (text.StartsWith("show:") || text.StartsWith("hide:"))
        {
            if (Look(owner, text[5..]) is not { } target) Error(attribute, $"There is no object '{text[5..]}'.");
            else to(new ClickAction(target.GetOrAdd<Shown>(), typeof(Shown).GetMethod(nameof(Shown.Set))!, [text.StartsWith("show:")]));
            return;
        }
        var from = owner;
        if (text.LastIndexOf('/') is > 0 and var slash)
        {
            if (Look(owner, text[..slash]) is not { } target)
            {
                Error(attribute, $"There is no object '{text[..slash]}'.");
                return;
            }
            (from, text) = (target, text[(slash + 1)..]);
        }
        var open = text.IndexOf('(');
        var operation = open < 0 ? text : text[..open];
        var arguments = open < 0 ? [] : text[(open + 1)..].TrimEnd(')').Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        for (SceneObject? at = from; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (OperationOf(component.GetType(), operation, arguments.Length) is { } method)
                {
                    try
                    {
                        var takes = method.GetParameters();
                        to(new ClickAction(component, method,
                            [.. arguments.Select((a, i) => ValueReader.Read(a, takes[i].ParameterType, path => Look(owner, path)))]));
                    }
                    catch (FormatException error)
                    {
                        Error(attribute, $"{operation}: {error.Message}");
                    }
                    return;
                }
        // A part of a larger template may bind to the view it is used in; there it is looked for again.
        Error(attribute, $"No view above has an operation '{operation}' with {arguments.Length} arguments.");
    });

    static MethodInfo? OperationOf(Type type, string operation, int arguments)
    {
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            foreach (var method in at.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (method.Name == operation && method.GetParameters().Length is var count && (count == arguments || count == arguments + 1))
                    return method;
        return null;
    }

    // ---- views

    void FillViews(SceneObject at, XObject place)
    {
        foreach (var component in at.Components)
            foreach (var field in Authored.FieldsOf(component.GetType()))
                if (field.GetValue(component) == null && !given.Contains((component, field.Name.ToLowerInvariant())))
                    Fill(component, field, place);
        foreach (var child in at.Children) FillViews(child, place);
    }

    void Fill(Component component, FieldInfo field, XObject place)
    {
        var type = field.FieldType;
        var element = type.IsArray ? type.GetElementType()! : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;
        if (!ValueReader.IsReference(element ?? type)) return;
        var parts = Named(component.Object, field.Name).Select(o => ValueReader.Part(o, element ?? type)).OfType<object>().ToArray();
        if (parts.Length == 0)
        {
            if (component.GetType().Assembly != typeof(Component).Assembly && nullability.Create(field).ReadState == NullabilityState.NotNull)
                Error(place, $"{component.GetType().Name} on '{component.Object.Name}' needs '{field.Name}' ({(element ?? type).Name}).");
            return;
        }
        if (element == null)
        {
            field.SetValue(component, parts[0]);
            return;
        }
        var array = Array.CreateInstance(element, parts.Length);
        for (var i = 0; i < parts.Length; i++) array.SetValue(parts[i], i);
        field.SetValue(component, type.IsArray ? array : Activator.CreateInstance(type, array));
    }

    /// <summary>All objects of that name below, nearest first; lists are made of repeated names.</summary>
    static IEnumerable<SceneObject> Named(SceneObject from, string name)
    {
        var level = new List<SceneObject>(from.Children);
        while (level.Count > 0)
        {
            foreach (var child in level)
                if (child.Name == name) yield return child;
            level = [.. level.SelectMany(c => c.Children)];
        }
    }
}

/// <summary>Lets a template's button show or hide an object.</summary>
public sealed class Shown : Component
{
    public void Set(bool shown) => Object.SetActive(shown);
}
