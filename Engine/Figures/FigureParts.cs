namespace Hollix;

using System.Globalization;
using System.Numerics;
using System.Text;
using System.Xml.Linq;

/// <summary>A joint: what hangs on it turns about its pivot. Coordinates are those of the drawing, y down.</summary>
public sealed record Bone(string Name, Vector2 Pivot, int Parent);

/// <summary>A piece of a figure that moves as one. One with a face's name is seen only with that face.</summary>
sealed record FigurePiece(Drawing Drawing, int Bone, string? Face);

/// <summary>
/// Cuts a drawing with bones into pieces, back to front. A group with the id "bone:NAME" turns about its data-pivot; one with
/// data-follow is drawn further back than the bone it moves with.
/// </summary>
sealed class FigureParts
{
    static readonly HashSet<string> definitions = ["defs", "clipPath", "linearGradient", "radialGradient", "mask", "filter", "symbol"];
    static readonly XNamespace svg = "http://www.w3.org/2000/svg";
    const string NoBone = "";

    readonly XElement root;
    readonly string source;
    readonly Dictionary<string, XElement> byId = [];
    readonly List<Bone> bones = [new(NoBone, Vector2.Zero, -1)];
    readonly List<(string Name, Vector2 Pivot, string Parent)> found = [(NoBone, Vector2.Zero, NoBone)];
    readonly List<(XElement Piece, string Bone, string? Face)> cut = [];

    FigureParts(string text, string source)
    {
        this.source = source;
        root = XDocument.Parse(text, LoadOptions.PreserveWhitespace).Root!;
        foreach (var element in root.Descendants())
            if ((string?)element.Attribute("id") is { } id) byId.TryAdd(id, element);
    }

    public static (Bone[] Bones, FigurePiece[] Pieces, Vector2 Size) Read(string text, string source)
    {
        var parts = new FigureParts(text, source);
        parts.Walk(parts.root, [], NoBone, null);
        var names = parts.found.Select(b => b.Name).ToList();
        var bones = parts.found.Select((b, i) => new Bone(b.Name, b.Pivot, i == 0 ? -1 : Math.Max(0, names.IndexOf(b.Parent)))).ToArray();
        var pieces = new FigurePiece[parts.cut.Count];
        // Reading a drawing takes a while the first time; the pieces don't need each other.
        Parallel.For(0, pieces.Length, i =>
        {
            var (piece, bone, face) = parts.cut[i];
            pieces[i] = new FigurePiece(Drawing.From(Encoding.UTF8.GetBytes(piece.ToString(SaveOptions.DisableFormatting)), source), names.IndexOf(bone), face);
        });
        var box = ((string)parts.root.Attribute("viewBox")!).Split(' ').Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray();
        return (bones, pieces, new Vector2(box[2], box[3]));
    }

    static bool IsJoint(XElement element) =>
        ((string?)element.Attribute("id"))?.StartsWith("bone:") == true || ((string?)element.Attribute("id"))?.StartsWith("face:") == true;

    static bool HoldsJoint(XElement element) => element.Descendants().Any(IsJoint);

    /// <param name="shells">The groups around, whose attributes a piece must keep.</param>
    void Walk(XElement group, XElement[] shells, string bone, string? face)
    {
        var run = new List<XElement>();
        void Finish()
        {
            if (run.Count > 0) cut.Add((Document(run, shells), bone, face));
            run.Clear();
        }

        foreach (var element in group.Elements())
        {
            if (definitions.Contains(element.Name.LocalName)) continue;
            if (!IsJoint(element) && !HoldsJoint(element))
            {
                run.Add(element);
                continue;
            }
            Finish();
            var id = (string?)element.Attribute("id") ?? "";
            XElement[] inside = [.. shells, new XElement(element.Name, element.Attributes().Where(a => a.Name != "display" && a.Name != "id"))];
            if (id.StartsWith("bone:"))
            {
                var pivot = ((string)element.Attribute("data-pivot")!).Split(' ').Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray();
                found.Add((id[5..], new Vector2(pivot[0], pivot[1]), (string?)element.Attribute("data-follow") ?? bone));
                Walk(element, inside, id[5..], face);
            }
            else Walk(element, inside, bone, id.StartsWith("face:") ? id[5..] : face);
        }
        Finish();
    }

    XElement Document(List<XElement> elements, XElement[] shells)
    {
        XElement[] content = [.. elements.Select(Bare)];
        for (var i = shells.Length - 1; i >= 0; i--) content = [new XElement(shells[i].Name, shells[i].Attributes(), content)];
        var needed = new Dictionary<string, XElement>();
        foreach (var element in content) Need(element, needed);
        return new XElement(svg + "svg", root.Attributes(), new XElement(svg + "defs", needed.Values), content);
    }

    static XElement Bare(XElement element)
    {
        var copy = new XElement(element);
        copy.Descendants().Where(e => definitions.Contains(e.Name.LocalName)).ToList().ForEach(e => e.Remove());
        return copy;
    }

    /// <summary>Everything the element names by "#id", and what that names.</summary>
    void Need(XElement element, Dictionary<string, XElement> needed)
    {
        foreach (var attribute in element.DescendantsAndSelf().Attributes())
        {
            var at = attribute.Value.IndexOf('#');
            if (at < 0 || (attribute.Name.LocalName != "href" && !attribute.Value.StartsWith("url("))) continue;
            var id = attribute.Value[(at + 1)..].TrimEnd(')');
            if (needed.ContainsKey(id) || !byId.TryGetValue(id, out var named)) continue;
            // A part of a definition stands in it already.
            var whole = named.Ancestors().FirstOrDefault(a => a.Name.LocalName is "clipPath" or "mask" or "symbol") ?? named;
            var name = (string?)whole.Attribute("id") ?? id;
            if (needed.ContainsKey(name)) continue;
            needed[name] = new XElement(whole);
            Need(whole, needed);
        }
    }
}
