/*
 * Builds a Markdown page from the kinds that ComponentKind knows. Write puts down a fixed
 * introduction and then a section for each group; one Describe writes a component, the other its
 * fields, calling itself for fields that have parts, and Form puts a field's type into words. Both
 * Describe methods add to the StringBuilder that Write makes, so the order of the calls is the
 * order of the page. ScriptReference.Save appends the result to its own page.
 */
using System.Text;

namespace Game;

/// <summary>Writes the page about the components that authors of maps and packs can use, from the comments in their code.</summary>
public static class ComponentReference
{
    /// <summary>The example at the top of the page.</summary>
    public const string EXAMPLE = """
        <object name="Flying pumpkin" model="models/pumpkin">
          <SphereCollider radius="0.3"/>
          <Rigidbody drag="1"/>
          <ConstantForce force="0 11 0"/>
        </object>
        """;

    public static string Write()
    {
        // Begins with an empty line, so that the heading is set apart from the script page before
        // it.
        var page = new StringBuilder($"""

            # Components

            A component gives an object something to do. It stands in the object's template, as an element with a capital letter; its fields are attributes, and what is left out keeps its usual value:

            ```xml
            {EXAMPLE}
            ```

            - Three numbers are written with blanks between them, and a list with commas: `multiplier="1 0 0.5"`, `targets="left hand, right hand"`.
            - A colour is written as `#ff8000`, a curve as its points: `0:1, 0.5:0.2, 1:0`.
            - Another object, or a component of it, is called by its name: `target="Buoy"` finds the node "Buoy" of the same template.
            - Pictures, sounds, materials, models and templates are called by their path: `material="materials/palette"`.
            - What stands in braces, or has lines of its own below it, has fields and is an element: `<targetMaterial targetRenderer="belt" materialSlot="1"/>`. In a list each is an `<item>`.

            The game's own templates in `content/` show what soldiers, weapons, vehicles and screens are made of. Below "Vehicles and their guns" and "Weapons and shots" stands what can be set of them, usually in a template that is built on one of the game's. All others are small helpers, most of which the game itself does not need. Those under "Marks" keep what an author notes and do nothing by themselves; those under "Trials" are for scenes in which something is tried out.

            """);
        // Services and kinds without help are left out; the second test is what allows Help!
        // below.
        var kinds = ComponentKind.Names.Select(name => ComponentKind.Find(name)!).Where(kind => kind is { IsService: false, Help: not null });
        // Ordinal order does not depend on the language of the system.
        foreach (var group in kinds.GroupBy(kind => kind.Help!.Group).OrderBy(group => group.Key, StringComparer.Ordinal))
        {
            page.Append($"\n## {group.Key}\n");
            foreach (var kind in group.OrderBy(kind => kind.Name, StringComparer.Ordinal))
                Describe(page, kind.Name, kind.Help!);
        }
        return page.ToString();
    }

    private static void Describe(StringBuilder page, string name, ComponentHelp help)
    {
        page.Append($"\n**`{name}`** {ScriptReference.Plain(help.Summary)}\n");
        Describe(page, help.Fields, "");
        if (help.Above.Length > 0)
            page.Append($"- all fields of `{help.Above}`\n");
    }

    /// <summary>Lists fields. Neighbours of the same type and with the same text share a line.</summary>
    private static void Describe(StringBuilder page, FieldHelp[] fields, string indent)
    {
        for (int i = 0, next; i < fields.Length; i = next)
        {
            var field = fields[i];
            // Steps over the neighbours that match the current field. It starts at i + 1, so the
            // outer loop moves on even without a match. Fields a and b of type float and c of type
            // string, all without a summary, give next = 2: one line for a and b, then one for c.
            // Matching fields that are not adjacent stay apart.
            for (next = i + 1; next < fields.Length && (fields[next].Type, fields[next].Summary) == (field.Type, field.Summary); next++) { }
            var names = string.Join(", ", fields[i..next].Select(alike => alike.Name));
            // A field with parts shows no type, since the parts follow below it. TrimEnd removes
            // the blank that an empty summary leaves.
            page.Append($"{indent}- `{names}{(field.Parts is null ? ": " + Form(field.Type) : "")}` {ScriptReference.Plain(field.Summary)}".TrimEnd()).Append('\n');
            Describe(page, field.Parts ?? [], indent + "  ");
        }
    }

    private static string Form(Type type)
    {
        if (type.IsArray || type.IsGenericType)
            return "list of " + Form(type.GetElementType() ?? type.GenericTypeArguments[0]);
        // Has to come before the type codes: an enum has the code of its underlying integer and
        // would come out as a number.
        if (type.IsEnum)
            return string.Join(" or ", Enum.GetNames(type));
        // A class of this namespace with a float Min and a bool WholeNumbers becomes { min:
        // number, wholeNumbers: true or false }. Constants and fields marked with StateAttribute
        // are left out. Types derived from EngineObject go on to the switch, which gives their
        // name.
        if (type.Namespace == nameof(Game) && !type.IsAssignableTo(typeof(EngineObject)))
            return $"{{ {string.Join(", ", type.GetFields().Where(field => !field.IsLiteral && !field.IsDefined(typeof(StateAttribute), false)).Select(field => $"{char.ToLowerInvariant(field.Name[0])}{field.Name[1..]}: {Form(field.FieldType)}"))} }}";
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Boolean => "true or false",
            TypeCode.String => "text",
            TypeCode.Object => type.Name switch
            {
                nameof(Vector2) => "2 numbers",
                nameof(Vector3) => "3 numbers",
                nameof(Vector4) => "4 numbers",
                _ => type.Name,
            },
            _ => "number",
        };
    }
}
