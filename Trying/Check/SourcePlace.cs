namespace CopperKettle.Trying;

using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using CopperKettle.Hosting;

/// <summary>Where compiled code was written.</summary>
static class SourcePlace
{
    static readonly Dictionary<Assembly, MetadataReader?> symbols = [];

    /// <summary>The file and line of an instruction, or the class where the compiler kept no notes.</summary>
    public static string Of(MethodBase method, int at = 0)
    {
        var assembly = method.Module.Assembly;
        if (!symbols.TryGetValue(assembly, out var reader)) symbols[assembly] = reader = Read(Path.ChangeExtension(assembly.Location, ".pdb"));
        if (reader == null) return $"{method.DeclaringType}";
        var points = reader.GetMethodDebugInformation(((MethodDefinitionHandle)MetadataTokens.EntityHandle(method.MetadataToken)).ToDebugInformationHandle())
            .GetSequencePoints().Where(point => !point.IsHidden).ToArray();
        if (points.Length == 0) return $"{method.DeclaringType}";
        var place = points.LastOrDefault(point => point.Offset <= at, points[0]);
        var file = reader.GetString(reader.GetDocument(place.Document).Name);
        return $"{(GameHost.ProjectFolder is { } project ? Path.GetRelativePath(project, file) : file)}:{place.StartLine}";
    }

    static MetadataReader? Read(string file) =>
        File.Exists(file) ? MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(file)).GetMetadataReader() : null;
}
