namespace Hollix;

using System.Xml.Linq;

/// <summary>XML that knows its lines.</summary>
static class XmlFile
{
    /// <summary>Opened here: the framework takes a file's name for an address, and finds nothing in a folder "100%20".</summary>
    public static XElement Read(string file) => XDocument.Parse(File.ReadAllText(file), LoadOptions.SetLineInfo).Root!;
}
