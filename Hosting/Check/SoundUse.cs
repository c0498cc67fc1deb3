/*
 * Finds sound ids that have no sound, in two places: the compiled methods of the assembly that
 * holds SoundController, read as IL bytes, and the Event elements of files in Animations folders.
 * Both searches yield finished messages, which Mistakes joins.
 */
namespace CopperKettle.Hosting;

using System.Reflection;
using System.Xml;
using System.Xml.Linq;
using Hollix;
using NSCopperKettle;

/// <summary>Everything that asks for a sound by its id: the game's code and the animations.</summary>
static class SoundUse
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    const byte LoadText = 0x72, Call = 0x6F, ShortJump = 0x2B;

    public static IEnumerable<string> Mistakes(string contentFolder) => InCode().Concat(InAnimations(contentFolder));

    static IEnumerable<string> InCode() =>
        from type in typeof(SoundController).Assembly.GetTypes()
        from method in type.GetMethods(Own).Cast<MethodBase>().Concat(type.GetConstructors(Own))
        from sound in AskedBy(method)
        where !Sounds.Exists(sound)
        select $"{type.FullName}: there is no sound \"{sound}\"";

    /// <summary>Texts that are handed straight to the controller, also by a choice between two.</summary>
    internal static IEnumerable<string> AskedBy(MethodBase method)
    {
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // The token is valid within the assembly that defines PlaySound, so the method has to come
        // from there.
        var play = typeof(SoundController).GetMethod(nameof(SoundController.PlaySound))!.MetadataToken;
        // Ten bytes are the least needed: five for loading the text, five for the call.
        for (var at = 0; at + 10 <= code.Length; at++)
        {
            if (code[at] != LoadText || code[at + 4] != 0x70) continue;
            var next = at + 5;
            // The offset counts from the end of the two-byte jump. With texts loaded at 0 and 7
            // and a jump at 5 that holds 5, next is 5 + 2 + 5 = 12: the call behind the second
            // text.
            if (code[next] == ShortJump) next += 2 + (sbyte)code[next + 1];
            if (next >= 0 && next + 5 <= code.Length && code[next] == Call && BitConverter.ToInt32(code, next + 1) == play)
                yield return method.Module.ResolveString(BitConverter.ToInt32(code, at + 1));
        }
    }

    static IEnumerable<string> InAnimations(string contentFolder) =>
        from file in Directory.EnumerateFiles(contentFolder, "*.xml", SearchOption.AllDirectories)
        where Path.GetFileName(Path.GetDirectoryName(file)) == "Animations"
        from call in XDocument.Load(file, LoadOptions.SetLineInfo).Descendants("Event")
        let sound = (string?)call.Attribute("with") ?? ""
        where (string?)call.Attribute("call") == nameof(SoundController.PlaySound) && !Sounds.Exists(sound)
        select $"{Path.GetRelativePath(contentFolder, file)}:{((IXmlLineInfo)call).LineNumber}: there is no sound \"{sound}\"";
}
