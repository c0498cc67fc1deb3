namespace CopperKettle.Trying;

using System.Reflection;
using System.Reflection.Emit;
using System.Xml;
using System.Xml.Linq;
using Hollix;
using NSCopperKettle;

/// <summary>Everything that asks for a sound by its id: the game's code and the animations.</summary>
static class SoundUse
{
    public static IEnumerable<string> Mistakes(string contentFolder) => InCode().Concat(InAnimations(contentFolder));

    static IEnumerable<string> InCode() =>
        from method in CompiledCode.Methods
        from sound in AskedBy(method)
        where !Sounds.Exists(sound)
        select $"{method.DeclaringType}: there is no sound \"{sound}\"";

    /// <summary>Texts that are handed straight to the controller, also by a choice between two.</summary>
    internal static IEnumerable<string> AskedBy(MethodBase method)
    {
        var steps = CompiledCode.Read(method);
        for (var i = 0; i + 1 < steps.Count; i++)
        {
            if (steps[i].Value is not string sound) continue;
            var next = steps[i + 1].Code == OpCodes.Br_S ? i + 3 : i + 1;
            if (next < steps.Count && steps[next].Calls(nameof(SoundController.PlaySound))) yield return sound;
        }
    }

    static IEnumerable<string> InAnimations(string contentFolder)
    {
        var files = Directory.GetFiles(contentFolder, "*.xml", SearchOption.AllDirectories).ToLookup(file => Path.GetFileName(Path.GetDirectoryName(file)));
        // A scene may have names of its own, for sounds that take turns.
        var named = files["Templates"].SelectMany(file => XDocument.Load(file).Descendants("List"))
            .Where(list => (string?)list.Attribute("field") == "stageAudioClips").Elements().Select(row => (string?)row.Attribute("id")).ToHashSet();
        return
            from file in files["Animations"]
            from call in XDocument.Load(file, LoadOptions.SetLineInfo).Descendants("Event")
            let sound = (string?)call.Attribute("with") ?? ""
            where (string?)call.Attribute("call") == nameof(SoundController.PlaySound) && !Sounds.Exists(sound) && !named.Contains(sound)
            select $"{Path.GetRelativePath(contentFolder, file)}:{((IXmlLineInfo)call).LineNumber}: there is no sound \"{sound}\"";
    }
}
