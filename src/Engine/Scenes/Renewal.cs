using System.Reflection;
using System.Reflection.Emit;

namespace Engine;

/// <summary>
/// Marks components that are pooled together with their object; others are made anew for each copy. See <see cref="SceneObject.Copy"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class UsedAgainAttribute : Attribute;

/// <summary>
/// Gives all fields of a component the values that they have in a new one. Lists and the like that a component makes for itself are kept
/// and emptied. The code for this is compiled once for each type.
/// </summary>
internal static class Renewal
{
    public static Action<Component> Of(ComponentKind kind)
    {
        var fresh = kind.Make();
        var method = new DynamicMethod("Renew", null, [typeof(Component), typeof(Component)], kind.Type, skipVisibility: true);
        var code = method.GetILGenerator();
        for (var type = kind.Type; type != typeof(Component); type = type.BaseType!)
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                Write(code, field, field.GetValue(fresh));
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<Component>>(fresh);
    }

    private static void Write(ILGenerator code, FieldInfo field, object? value)
    {
        if (value is null or ValueType or string or Array { Length: 0 })
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldfld, field);
            code.Emit(OpCodes.Stfld, field);
        }
        else if (field.IsInitOnly && field.FieldType.GetMethod("Clear", Type.EmptyTypes) is { } clear)
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldfld, field);
            code.Emit(OpCodes.Callvirt, clear);
        }
    }
}
