using MoonSharp.Interpreter;

namespace Engine;

/// <summary>
/// Estimates how many characters or bytes a call of Lua's standard library would produce or search. Such a call cannot be stopped halfway, so those
/// that can make something huge out of little are checked beforehand.
/// </summary>
internal static class ResultSize
{
    /// <summary>Bytes that one item takes on the interpreter's stack.</summary>
    private const double item = 100;

    public static double Of(string name, CallbackArguments a) => name switch
    {
        "rep" => (Length(a[0]) + Length(a[2])) * Number(a[1], 0),
        "gsub" => Math.Max(OfBrackets(a[0], a[1]), (Length(a[0]) + 1) * (a[2].Type == DataType.Table ? a[2].Table.Values.Select(Length).DefaultIfEmpty().Max() : Length(a[2]))),
        "find" or "match" or "gmatch" => OfBrackets(a[0], a[1]),
        "format" => Enumerable.Range(0, a.Count).Sum(i => Length(a[i])),
        "byte" => item * (FromStart(a[2], a[0], FromStart(a[1], a[0], 1)) - FromStart(a[1], a[0], 1)),
        "unpack" => item * (Number(a[2], a[0].Type == DataType.Table ? a[0].Table.Length : 0) - Number(a[1], 1)),
        "concat" when a[0].Type == DataType.Table => OfList(a[0].Table, Length(a[1]), Number(a[2], 1), Number(a[3], double.MaxValue)),
        _ => 0,
    };

    private static double Length(DynValue value) => value.Type == DataType.String ? value.String.Length : 0;

    private static double Number(DynValue value, double usual) => value.CastToNumber() ?? usual;

    /// <summary>Converts a position in a text into one that is counted from the text's start; negative ones are counted from its end.</summary>
    private static double FromStart(DynValue place, DynValue text, double usual)
    {
        var at = Number(place, usual);
        return Math.Min(at < 0 ? at + Length(text) + 1 : at, Length(text));
    }

    /// <summary>
    /// Estimates the work for a pattern with "%b()": it looks from each "(" for the matching ")", up to the end of the text if there is none.
    /// </summary>
    private static double OfBrackets(DynValue text, DynValue pattern)
    {
        if (text.Type != DataType.String || pattern.Type != DataType.String || pattern.String.IndexOf("%b", StringComparison.Ordinal) is not (>= 0 and var at) || at + 2 >= pattern.String.Length)
            return 0;
        return (double)text.String.Length * text.String.AsSpan().Count(pattern.String[at + 2]);
    }

    private static double OfList(Table list, double between, double first, double last)
    {
        var size = 0.0;
        for (var i = first; i <= last && list.RawGet(i) is { } text && text.IsNotNil(); i++)
            size += Length(text) + between;
        return size;
    }
}
