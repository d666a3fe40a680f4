using MoonSharp.Interpreter;

namespace Game;

/// <summary>One object of a class that a script defines.</summary>
public sealed class LuaClass
{
    public readonly ScriptEngine engine;
    /// <summary>The class, and the object made of it. Both are nil when no object could be made.</summary>
    public readonly DynValue prototype = DynValue.Nil, self = DynValue.Nil;

    /// <summary>Makes an object of the class with this name.</summary>
    /// <param name="isRead">False when the script could not be read. That error was reported already, so the constructor adds none.</param>
    public LuaClass(ScriptEngine engine, Table environment, string name, bool isRead = true)
    {
        this.engine = engine;
        if (!isRead)
            return;
        try
        {
            prototype = environment.RawGet(name) ?? DynValue.Nil;
            self = engine.Call(Constructor(prototype), prototype);
        }
        catch (ScriptRuntimeException failure)
        {
            ScriptConsole.instance.LogException(failure, $"Unable to instantiate class '{name}'");
        }
    }

    public bool IsNil => prototype.IsNil() || self.Type != DataType.Table;

    private static DynValue Constructor(DynValue prototype)
    {
        if (prototype.IsNil())
            throw new ScriptRuntimeException("no such table exists");
        if (prototype.Type != DataType.Table)
            throw new ScriptRuntimeException("class is not a table");
        if (prototype.Table.MetaTable is not { } meta)
            throw new ScriptRuntimeException("no metatable");
        return FunctionIn(prototype.Table, "new") ?? FunctionIn(meta, "__call") ?? throw new ScriptRuntimeException("no new/__call function");
    }

    private static DynValue? FunctionIn(Table table, string name) => table.RawGet(name) is { Type: DataType.Function } found ? found : null;

    public void Set(string key, object? value)
    {
        if (!IsNil)
            self.Table[key] = engine.CreateValue(value);
    }

    /// <summary>A field of the object, or else of its class.</summary>
    public DynValue Get(string key) => IsNil ? DynValue.Nil : Find(self.Table, key) ?? Find(prototype.Table, key) ?? DynValue.Nil;

    /// <summary>Finds a method however it is spelled: "late_update" is also found as LateUpdate, lateUpdate or Late_update.</summary>
    public LuaMethod GetMethod(string name)
    {
        if (IsNil)
            return default;
        var camel = Camel(name);
        foreach (var variant in (ReadOnlySpan<string>)[UpperFirst(camel), camel, name, UpperFirst(name)])
            if (Find(prototype.Table, variant) is { } function)
                return new LuaMethod(this, function);
        return default;
    }

    /// <summary>Looks a name up as a script would: in the table itself, or else in the tables that its metatable names.</summary>
    private static DynValue? Find(Table? table, string name)
    {
        for (var above = 0; table is not null && above < 20; above++)
        {
            if (table.RawGet(name) is { } found && !found.IsNil())
                return found;
            table = table.MetaTable?.RawGet("__index") is { Type: DataType.Table } next ? next.Table : null;
        }
        return null;
    }

    private static string UpperFirst(string name) => name.Length == 0 ? name : char.ToUpperInvariant(name[0]) + name[1..];

    private static string Camel(string name)
    {
        var parts = name.Split('_');
        return name.StartsWith('_') ? "_" + Camel(name[1..]) : parts[0] + string.Concat(parts.Skip(1).Select(UpperFirst));
    }
}
