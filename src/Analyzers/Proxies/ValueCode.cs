/*
 * Builds C# source text from type symbols: Hand writes the conversion from the game to a script,
 * Take the way back, and Fits the test of an argument. Hand and Take call themselves for the items
 * of lists and the content of nullables, so nested types give nested expressions. The text calls
 * helpers such as Of, Table and Number, and uses the names script and isNilFine, so all of these
 * must be in scope where it is inserted.
 */
using System.Globalization;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Analyzers;

/// <summary>
/// Generates the C# expressions that convert values between the game and its scripts, and those that test whether an argument fits a
/// parameter, which decides between overloads.
/// </summary>
internal static class ValueCode
{
    public static string Hand(ITypeSymbol type, string value)
    {
        // Tuples come first because they are value types and would otherwise end in OfValue. The
        // pattern "is var all" matches everything and only names the value, so it is evaluated
        // once: F() of type (int, string) gives Several(F() is var all ? [Of((double)all.Item1),
        // Of(all.Item2)] : null).
        if (type is INamedTypeSymbol { IsTupleType: true } tuple)
            return $"Several({value} is var all ? [{string.Join(", ", tuple.TupleElements.Select((element, i) => Hand(element.Type, $"all.Item{i + 1}")))}] : null)";
        if (type.IsLua())
            return $"{value} ?? DynValue.Nil";
        if (type.Item() is { } item)
            return $"Table(script, {value}, static (script, item) => {Hand(item, "item")})";
        // The first match wins, so enums and nullables must stand above the general arm for value
        // types.
        return type switch
        {
            _ when type.IsNumber() => $"Of((double){value})",
            { SpecialType: SpecialType.System_Boolean or SpecialType.System_String } => $"Of({value})",
            { TypeKind: TypeKind.Enum } => $"OfEnum({value})",
            { SpecialType: SpecialType.System_Object } => $"global::Engine.Proxy.OfAny(script, {value})",
            { IsValueType: true } when type.OriginalDefinition.SpecialType == SpecialType.System_Nullable_T =>
                $"({value} is {{ }} some ? {Hand(((INamedTypeSymbol)type).TypeArguments[0], "some")} : DynValue.Nil)",
            { IsValueType: true } => $"OfValue<{type.Spelled()}>({value})",
            _ => $"OfObject<{Plain(type)}>({value})",
        };
    }

    /// <summary>Generates the expression that converts a script's value to this type.</summary>
    /// <param name="takesAny">Whether infinite numbers and NaN are accepted, too.</param>
    public static string Take(ITypeSymbol type, string value, string name, bool takesAny)
    {
        if (type.IsLua())
            return value;
        // The inner call puts its name in quotes, but the lambda receives it as a variable, so the
        // quotes are removed: a List<int> named points gives List(value, "points", static (item,
        // name) => (int)Number(item, name)).
        if (type.Item() is { } item)
            return $"List({value}, \"{name}\", static (item, name) => {Take(item, "item", "name", takesAny).Replace("\"name\"", "name")}){(type is IArrayTypeSymbol ? ".ToArray()" : "")}";
        // For a nullable, nil becomes null. With takesAny, the math types named below pass on to
        // InPlace.
        return type switch
        {
            _ when type.IsNumber() => $"({type.Spelled()}){(takesAny ? "AnyNumber" : "Number")}({value}, \"{name}\")",
            { SpecialType: SpecialType.System_Boolean } => $"{value}.CastToBool()",
            { SpecialType: SpecialType.System_String } => $"Text({value}, \"{name}\")",
            { TypeKind: TypeKind.Enum } => $"Enumeration<{type.Spelled()}>({value}, \"{name}\")",
            { SpecialType: SpecialType.System_Object } => $"Anything({value})",
            { IsValueType: true } when type.OriginalDefinition.SpecialType == SpecialType.System_Nullable_T =>
                $"({value}.IsNil() ? default({type.Spelled()}) : {Take(((INamedTypeSymbol)type).TypeArguments[0], value, name, takesAny)})",
            { Name: "Vector2" or "Vector3" or "Vector4" or "Quaternion" or "Matrix4x4" or "Color" or "Bounds" or "Ray" or "Plane" } when !takesAny => $"Numbers<{type.Spelled()}>({value}, \"{name}\")",
            { IsValueType: true } => $"InPlace<{type.Spelled()}>({value}, \"{name}\")",
            _ => $"Object<{Plain(type)}>({value}, \"{name}\")",
        };
    }

    /// <summary>
    /// Generates the expression that tests whether a script's argument can be passed to a parameter of this type; null if any argument can.
    /// </summary>
    public static string? Fits(ITypeSymbol type, string value)
    {
        if (type.IsLua() || type.SpecialType == SpecialType.System_Object)
            return null;
        // A nullable is tested as the type inside it; nil is left to isNilFine.
        if (type.OriginalDefinition.SpecialType == SpecialType.System_Nullable_T)
            type = ((INamedTypeSymbol)type).TypeArguments[0];
        return type.Item() is not null ? $"FitsTable({value}, isNilFine)" : $"Fits<{Plain(type)}>({value}, isNilFine)";
    }

    /// <summary>
    /// The parameter must have a default value, or Roslyn throws. Infinity has its own arm because
    /// its text is no C# literal. The parentheses around a number keep a cast of -1 from being read
    /// as a subtraction.
    /// </summary>
    public static string Default(IParameterSymbol parameter) => parameter.ExplicitDefaultValue switch
    {
        null => $"default({parameter.Type.Spelled()})",
        float.PositiveInfinity => "float.PositiveInfinity",
        string text => $"\"{text}\"",
        bool truth => truth ? "true" : "false",
        var number => $"({parameter.Type.Spelled()})({System.Convert.ToString(number, CultureInfo.InvariantCulture)})",
    };

    /// <summary>The name of a type in the form that a C# "typeof" expression accepts.</summary>
    public static string Plain(ITypeSymbol type) => type.SpecialType == SpecialType.System_Void ? "void" : type.WithNullableAnnotation(NullableAnnotation.None).Spelled();

    /// <summary>
    /// Relies on the order of SpecialType: the range holds the integers, decimal, float and double,
    /// but neither char nor bool. Enums have no special type.
    /// </summary>
    private static bool IsNumber(this ITypeSymbol type) => type.SpecialType is >= SpecialType.System_SByte and <= SpecialType.System_Double;

    private static bool IsLua(this ITypeSymbol type) => type.Name == "DynValue";

    /// <summary>
    /// Null means that the type is not handled as a list, as with a dictionary.
    /// </summary>
    private static ITypeSymbol? Item(this ITypeSymbol type) => type switch
    {
        IArrayTypeSymbol array => array.ElementType,
        INamedTypeSymbol { IsGenericType: true, Name: "List" or "IReadOnlyList" or "IEnumerable" } list => list.TypeArguments[0],
        _ => null,
    };
}
