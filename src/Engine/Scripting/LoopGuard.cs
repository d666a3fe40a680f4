using System.Collections;
using System.Reflection;
using MoonSharp.Interpreter;

namespace Engine;

/// <summary>
/// Forbids the metamethod "__iterator", with which a table can define how loops iterate over it. The interpreter calls it recursively, so a
/// few lines of script could overflow the stack and crash the game. A check for it is added before each "for ... in" loop.
/// </summary>
internal sealed class LoopGuard
{
    private static readonly DynValue ask = DynValue.NewCallback(static (_, a) =>
        a[0] is { Type: DataType.Table, Table.MetaTable: { } meta } && meta.RawGet("__iterator") is { } found && found.IsNotNil()
            ? throw new ScriptRuntimeException("\"__iterator\" is not to be had here") : DynValue.Void);

    private readonly IList code;
    private readonly Type instruction;
    private readonly FieldInfo kind, number, value, source;
    private int seen;

    public LoopGuard(object byteCode)
    {
        code = (IList)byteCode.GetType().GetField("Code")!.GetValue(byteCode)!;
        instruction = code.GetType().GenericTypeArguments[0];
        (kind, number, value, source) = (Field("OpCode"), Field("NumVal"), Field("Value"), Field("SourceCodeRef"));

        FieldInfo Field(string name) => instruction.GetField(name, InterpreterStacks.Any) ?? throw new MissingFieldException(instruction.Name, name);
    }

    /// <summary>Name of a function as written in the script, for instance "Walker:Update".</summary>
    public string NameOf(Closure function) => instruction.GetField("Name", InterpreterStacks.Any)!.GetValue(code[function.EntryPointByteCodeLocation]) as string ?? "a function";

    /// <summary>Adds the check for "__iterator" to all loops that were compiled since the last call.</summary>
    public void Apply()
    {
        var end = code.Count;
        for (; seen < end; seen++)
            if (code[seen] is { } preparing && kind.GetValue(preparing)!.ToString() == "IterPrep")
            {
                var place = source.GetValue(preparing);
                code[seen] = Make("Jump", code.Count, place);
                // The check gets a copy of what the loop goes through, and its result is thrown away.
                code.Add(Make("Copy", 0, place));
                code.Add(Make("Literal", 0, place, ask));
                code.Add(Make("Swap", 0, place));
                instruction.GetField("NumVal2", InterpreterStacks.Any)!.SetValue(code[^1], 1);
                code.Add(Make("Call", 1, place));
                code.Add(Make("Pop", 1, place));
                code.Add(preparing);
                code.Add(Make("Jump", seen + 1, place));
            }
        seen = code.Count;
    }

    private object Make(string name, int argument, object? place, DynValue? literal = null)
    {
        var made = Activator.CreateInstance(instruction, InterpreterStacks.Any, null, [place], null)!;
        kind.SetValue(made, Enum.Parse(kind.FieldType, name));
        number.SetValue(made, argument);
        value.SetValue(made, literal);
        return made;
    }
}
