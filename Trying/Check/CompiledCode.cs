namespace CopperKettle.Trying;

using System.Reflection;
using System.Reflection.Emit;

/// <summary>
/// One instruction of a compiled method, and its place there. The value is a text, a member, a number, the places where it may lead, or nothing.
/// </summary>
readonly record struct Instruction(int At, OpCode Code, object? Value)
{
    public bool Calls(string method) => Code.OperandType == OperandType.InlineMethod && Value is MethodBase called && called.Name == method;
}

/// <summary>The game as it was compiled: who asks for what by name can be read there.</summary>
static class CompiledCode
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<MethodBase, List<Instruction>> read = [];
    static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields(BindingFlags.Static | BindingFlags.Public)
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>All methods of the game, also those that the compiler made of lambdas and routines.</summary>
    public static IEnumerable<MethodBase> Methods =>
        from type in typeof(NSCopperKettle.GameController).Assembly.GetTypes()
        from method in type.GetMethods(Own).Cast<MethodBase>().Concat(type.GetConstructors(Own))
        select method;

    /// <summary>Several rules look at the same code, and it stays as it is.</summary>
    public static List<Instruction> Read(MethodBase method) =>
        read.TryGetValue(method, out var known) ? known : read[method] = Decode(method);

    static List<Instruction> Decode(MethodBase method)
    {
        var steps = new List<Instruction>();
        var bytes = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < bytes.Length;)
        {
            var begin = at;
            short value = bytes[at++];
            if (value == 0xFE) value = (short)(value << 8 | bytes[at++]);
            var code = codes[value];
            object? operand = null;
            switch (code.OperandType)
            {
                case OperandType.InlineNone: break;
                case OperandType.ShortInlineBrTarget: operand = new[] { (sbyte)bytes[at++] + at }; break;
                case OperandType.InlineBrTarget: at += 4; operand = new[] { BitConverter.ToInt32(bytes, at - 4) + at }; break;
                case OperandType.ShortInlineI: operand = (int)(sbyte)bytes[at++]; break;
                case OperandType.ShortInlineVar: operand = (int)bytes[at++]; break;
                case OperandType.InlineVar: operand = (int)BitConverter.ToInt16(bytes, at); at += 2; break;
                case OperandType.InlineI8 or OperandType.InlineR: at += 8; break;
                case OperandType.InlineSwitch:
                    var (first, count) = (at + 4, BitConverter.ToInt32(bytes, at));
                    at = first + 4 * count;
                    operand = Enumerable.Range(0, count).Select(i => BitConverter.ToInt32(bytes, first + 4 * i) + first + 4 * count).ToArray();
                    break;
                default:
                    operand = Resolve(method, code.OperandType, BitConverter.ToInt32(bytes, at));
                    at += 4;
                    break;
            }
            steps.Add(new(begin, code, operand));
        }
        return steps;
    }

    static object? Resolve(MethodBase method, OperandType kind, int token) => kind switch
    {
        OperandType.InlineString => method.Module.ResolveString(token),
        OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok => method.Module.ResolveMember(
            token, method.DeclaringType?.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null),
        _ => token,
    };

    /// <summary>What kind of value an instruction leaves behind; nothing when only the running game knows.</summary>
    public static Type? Leaves(MethodBase method, Instruction step)
    {
        var name = step.Code.Name!;
        if (name.StartsWith("ldloc", StringComparison.Ordinal) && PlaceOf(step) is { } local) return method.GetMethodBody()!.LocalVariables[local].LocalType;
        if (name.StartsWith("ldarg", StringComparison.Ordinal) && PlaceOf(step) is { } argument)
            return method.IsStatic ? method.GetParameters()[argument].ParameterType
                : argument == 0 ? method.DeclaringType : method.GetParameters()[argument - 1].ParameterType;
        return step.Value switch
        {
            string => typeof(string),
            Type type when name == "newarr" => type.MakeArrayType(),
            Type type => type,
            ConstructorInfo made => made.DeclaringType,
            MethodInfo called => called.ReturnType,
            FieldInfo field => field.FieldType,
            _ => null,
        };
    }

    /// <summary>"ldarg.1" has its place in its name, "ldarg.s" behind it.</summary>
    internal static int? PlaceOf(Instruction step) => step.Value as int? ?? (char.IsDigit(step.Code.Name![^1]) ? step.Code.Name[^1] - '0' : null);
}
