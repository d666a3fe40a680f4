using MoonSharp.Interpreter;

namespace Game;

/// <summary>A method of a script's object. If the object's class has no such method, this is nil, and calling it does nothing.</summary>
public readonly record struct LuaMethod(LuaClass? owner, DynValue? function)
{
    public bool IsNil => function is null || owner is null || owner.IsNil;

    public DynValue Call() => IsNil ? DynValue.Nil : owner!.engine.Call(function!, owner.self);

    /// <summary>Calls the method. Returns false only if an error occurred in it.</summary>
    public bool TryCall(out DynValue result, params ReadOnlySpan<DynValue> arguments)
    {
        result = DynValue.Nil;
        return IsNil || owner!.engine.TryCall(function!, [owner.self, .. arguments], out result);
    }

    public DynValue Call(params ReadOnlySpan<object?> arguments)
    {
        if (IsNil)
            return DynValue.Nil;
        var values = new DynValue[arguments.Length + 1];
        values[0] = owner!.self;
        for (var i = 0; i < arguments.Length; i++)
            values[i + 1] = owner.engine.CreateValue(arguments[i]);
        return owner.engine.Call(function!, values);
    }
}
