namespace CopperKettle.Trying;

using System.Reflection;
using Hollix;
using NSCopperKettle.Model;
using Quillet;

/// <summary>
/// Texts, pictures, sounds, stories and rows of tables that code asks for by name. Whoever takes such a name marks the parameter; who only hands it on
/// needs no mark.
/// </summary>
static class NameUse
{
    public static IEnumerable<string> Mistakes(Func<string, bool> hasText) => Mistakes(CompiledCode.Methods, hasText);

    internal static IEnumerable<string> Mistakes(IEnumerable<MethodBase> code, Func<string, bool> hasText)
    {
        var handed = code.SelectMany(HandedOn.By).ToArray();
        var forwarded = handed.Where(one => one.Value is ParameterInfo).ToLookup(one => IdOf((ParameterInfo)one.Value));
        var marks = new Dictionary<(Module, int, int), Attribute[]>();

        Attribute[] MarksOf(ParameterInfo parameter)
        {
            var id = IdOf(parameter);
            if (marks.TryGetValue(id, out var known)) return known;
            marks[id] = [];
            var own = Attribute.GetCustomAttributes(parameter, inherit: true);
            return marks[id] = own.Length > 0 ? own : [.. forwarded[id].SelectMany(next => MarksOf(next.To)).DistinctBy(mark => mark.GetType())];
        }

        return
            from one in handed
            where one.Value is string { Length: > 0 }
            let name = (string)one.Value
            from mark in MarksOf(one.To)
            let what = mark switch
            {
                TextKeyAttribute key when !hasText(name + key.Suffix) => "text",
                SpriteIdAttribute picture when !Sprites.Exists(picture.Prefix + name) => "picture",
                SoundIdAttribute when !Sounds.Exists(name) => "sound",
                ReferenceAttribute row when !TableCheck.Has(row.Row, name) => row.Row.Name,
                StoryNameAttribute when !StoryFiles.Names.Contains(name) => "story",
                _ => null,
            }
            where what != null
            select $"{SourcePlace.Of(one.By, one.At)}: there is no {what} \"{name}\"";
    }

    static (Module, int, int) IdOf(ParameterInfo parameter) => (parameter.Member.Module, parameter.Member.MetadataToken, parameter.Position);
}
