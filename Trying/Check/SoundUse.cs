namespace CopperKettle.Trying;

using System.Xml;
using System.Xml.Linq;
using Hollix;
using NSCopperKettle;

/// <summary>Animations ask for sounds by their ids.</summary>
static class SoundUse
{
    public static IEnumerable<string> Mistakes(string contentFolder)
    {
        var files = Directory.GetFiles(contentFolder, "*.xml", SearchOption.AllDirectories).ToLookup(file => Path.GetFileName(Path.GetDirectoryName(file)));
        // A scene may have names of its own, for sounds that take turns.
        var named = files["Templates"].SelectMany(file => XmlFile.Read(file).Descendants("List"))
            .Where(list => (string?)list.Attribute("field") == "stageAudioClips").Elements().Select(row => (string?)row.Attribute("id")).ToHashSet();
        return
            from file in files["Animations"]
            from call in XmlFile.Read(file).Descendants("Event")
            let sound = (string?)call.Attribute("with") ?? ""
            where (string?)call.Attribute("call") == nameof(SoundController.PlaySound) && !Sounds.Exists(sound) && !named.Contains(sound)
            select $"{Path.GetRelativePath(contentFolder, file)}:{((IXmlLineInfo)call).LineNumber}: there is no sound \"{sound}\"";
    }
}
