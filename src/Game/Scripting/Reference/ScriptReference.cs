using System.Text;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Writes the page that authors of scripts look things up in. It is made from the declarations, so it is never out of date.</summary>
public static partial class ScriptReference
{
    /// <summary>What a beginner types in to see something happen.</summary>
    public const string FirstScript = """
        behaviour("Hello")

        function Hello:Start()
            self.box = SceneObject.CreatePrimitive(PrimitiveType.Cube).transform
            self.box.position = Player.actor.position + Vector3(0, 3, 0)
            Overlay.ShowMessage("Hello!")
        end

        function Hello:Update()
            self.box:Rotate(0, 90 * Time.deltaTime, 0)
        end
        """;

    public static string Write()
    {
        var page = new StringBuilder($"""
            # Scripts

            Scripts are written in Lua 5.2. One of them lies on an object of a pack and describes how that object behaves:

            ```lua
            {FirstScript}
            ```

            Its methods are called `Awake`, `Start`, `Update`, `LateUpdate`, `FixedUpdate`, `OnEnable` and `OnDisable`; it needs only those that it uses. `self.transform`, `self.sceneObject` and `self.script` are there from the beginning. `print` writes into the console, and mistakes stand there with file and line.

            - Things are called with a colon (`box:Rotate(0, 90, 0)`), types with a point (`Vector3.Dot(a, b)`).
            - Vectors, colours and the like are copies: change one and give it back, `box.position = place`.
            - Where a function has several results, take them all: `local hit, distance = plane:Raycast(ray)`.
            - A flag is a CapturePoint in one list and a SpawnPoint in another; `==` tells these two apart. Compare `a.transform == b.transform`.
            - As keys of tables, numbers such as `actor.actorIndex` are much quicker than the things themselves.
            - `t[#t + 1] = x` counts the whole table each time; keep a counter for long lists.

            """);
        foreach (var type in Registrar.Types.Where(type => !type.IsHidden).OrderBy(type => type.Name, StringComparer.Ordinal))
        {
            page.Append($"\n## {type.Name}\n\n");
            for (var above = type.Base; above is not null; above = above.Base)
                if (!above.IsHidden)
                {
                    page.Append($"Has all that [{above.Name}](#{above.Name.ToLowerInvariant()}) has.\n\n");
                    break;
                }
            if (type is EnumProxy)
                page.AppendJoin(", ", type.Members.Select(member => $"`{member.Name}`")).Append('\n');
            else
                foreach (var member in type.Members.Concat(type.Base is { IsHidden: true } hidden ? hidden.Members : []))
                    page.Append($"- `{Form(type, member)}`{(member.Summary.Length > 0 ? " " + Plain(member.Summary) : "")}\n");
        }
        return page.ToString();
    }

    private static string Form(Proxy type, ProxyMember member)
    {
        var result = NameOf(member.Type);
        var owner = member.IsStatic ? type.Name + "." : "";
        if (member.Kind != ProxyMemberKind.Function)
            return $"{owner}{member.Name}: {result}{(member.Kind == ProxyMemberKind.Readable ? " (read only)" : "")}";
        var names = member.Parameters.Select(parameter => parameter.IsOptional ? $"[{parameter.Name}]" : parameter.Name).ToArray();
        return member.Name switch
        {
            "__call" => $"{type.Name}({string.Join(", ", names)})",
            "__unm" => $"-{names[0]}: {result}",
            _ when operators.TryGetValue(member.Name, out var sign) => $"{NameOf(member.Parameters[0].Type)} {sign} {NameOf(member.Parameters[1].Type)}: {result}",
            _ => $"{(member.IsStatic ? owner : ":")}{member.Name}({string.Join(", ", names)}){(result.Length > 0 ? ": " + result : "")}",
        };
    }

    private static readonly Dictionary<string, string> operators = new() { ["__add"] = "+", ["__sub"] = "-", ["__mul"] = "*", ["__div"] = "/", ["__eq"] = "==" };

    private static string NameOf(Type type)
    {
        if (type == typeof(void))
            return "";
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return NameOf(inner);
        if (type.IsArray || type.IsGenericType && !type.IsValueType)
            return "list of " + NameOf(type.GetElementType() ?? type.GenericTypeArguments[0]);
        if (type.IsGenericType)
            return string.Join(", ", type.GenericTypeArguments.Select(NameOf));
        return Type.GetTypeCode(type) switch
        {
            _ when type.IsEnum => Proxy.Nearest(type)?.Name ?? "number",
            TypeCode.Boolean => "boolean",
            TypeCode.String => "text",
            TypeCode.Object => Proxy.Nearest(type)?.Name ?? "value",
            _ => "number",
        };
    }

    /// <summary>Summaries are written for those who read the code, too.</summary>
    private static string Plain(string summary) => Marks().Replace(summary, "`$1`").Replace("&lt;", "<").Replace("&gt;", ">");

    [GeneratedRegex("<c>(.*?)</c>")]
    private static partial Regex Marks();
}
