/*
 * Joins text written by hand and lists made from the registered types into one Markdown page.
 * Write puts down the first mod, HOW_TO, the example mode and then a section for each type in
 * Registrar.Types that is not hidden. Describe writes such a section, Form the line of a member,
 * and NameOf the types in it. Save adds the page of ComponentReference, which in turn uses Plain
 * from here. The code keeps no changing state; the page grows in a StringBuilder that is passed
 * along, so the order of the calls is the order of the text.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Writes the reference page for authors of scripts. It is generated from the code, so it is always up to date.</summary>
public static partial class ScriptReference
{
    /// <summary>The files of a first mod, which the page shows for beginners to try out.</summary>
    public static readonly (string Name, string Text)[] FirstMod =
    [
        ("content.xml", """
            <object name="Hello">
              <RequireGameVersion version="20"/>
              <MutatorContentMod>
                <mutators><item name="Hello" description="My first script." mutatorPrefab="prefabs/hello"/></mutators>
              </MutatorContentMod>
            </object>
            """),
        ("prefabs/hello.xml", """
            <object name="Hello"><ScriptedBehaviour source="lua/hello" behaviour="Hello"/></object>
            """),
        ("lua/hello.lua", """
            behaviour("Hello")

            function Hello:Start()
                GameEvents.onActorSpawn:AddListener(self, "Greet")
            end

            function Hello:Greet(actor)
                if not actor.isPlayer then return end
                self.script:StartCoroutine("SayHello")
                self.box = SceneObject.CreatePrimitive(PrimitiveType.Cube).transform
                self.box.position = actor.position + actor.facingDirection * 4 + Vector3(0, 1.5, 0)
            end

            function Hello:SayHello()
                coroutine.yield(WaitForSeconds(5))     -- first the game says where to go
                Overlay.ShowMessage("Hello!")
            end

            function Hello:Update()
                if self.box then self.box:Rotate(0, 90 * Time.deltaTime, 0) end
            end
            """),
    ];

    /// <summary>The files of a first level with its own rules, which the page shows as an example.</summary>
    public static readonly (string Name, string Text)[] FirstMode =
    [
        ("scene.xml", """
            <object name="Duel">
              <GameModeTester/>
              <object name="Rules"><TsGameMode/><ScriptedBehaviour source="lua/duel" behaviour="Duel"/></object>
              <object name="Level"><SceneConstructor map="maps/valley.tvmp"/></object>
            </object>
            """),
        ("lua/duel.lua", """
            behaviour("Duel")

            function Duel:on_modify_rules(rules)
                rules.playerTeam = Team.Neutral     -- he watches
                rules.noVehicles = true             -- they would drive off
            end

            function Duel:on_start_game()
                self.place = ActorManager.capturePoints[1].transform.position
                self:Bring(Team.Blue, Vector3(0, 1, 12))
                self:Bring(Team.Red, Vector3(0, 1, -12))
                return true     -- no other soldiers
            end

            function Duel:Bring(team, offset)
                local soldier = ActorManager.CreateAIActor(team)
                soldier:SpawnAt(self.place + offset)
                Squad.Create({soldier}):AssignOrder(Order.CreateMoveOrder(self.place))
            end

            function Duel:on_actor_died(death)
                self.Win(death.actor.team == Team.Blue and Team.Red or Team.Blue)
            end

            function Duel:on_spawn_actors()
                return true     -- nobody comes back
            end
            """),
    ];

    /// <summary>
    /// Goes into the page as it stands: there is no dollar sign before the quotes, so the braces in
    /// Squad.Create({soldier}) are plain text. The compiler does not check the names in it, so when
    /// a member or an event is renamed, this text has to be changed by hand. The link to GameEvents
    /// leads to the heading that Describe writes for the type of that name.
    /// </summary>
    private const string HOW_TO = """
        ## How it works

        A script lies on an object and describes how that object behaves. Its methods are called `Awake`, `Start`, `Update`, `LateUpdate`, `FixedUpdate`, `OnEnable` and `OnDisable`; it needs only those that it uses. `self.transform`, `self.sceneObject` and `self.script` are there from the beginning. `print` writes into the console.

        - Things are called with a colon (`box:Rotate(0, 90, 0)`), types with a point (`Vector3.Dot(a, b)`).
        - Vectors, colours and the like are copies: change one and give it back, `box.position = place`.
        - Where a function has several results, take them all: `local hit, distance = plane:Raycast(ray)`.
        - Lists begin with 1, as everywhere in Lua; numbers of slots, points and choices are counted from 0.
        - A flag is a CapturePoint in one list and a SpawnPoint in another, and a car that `GameEvents.onVehicleSpawn` brings is a Car there and a Vehicle elsewhere; `==` tells the two apart. Compare `a.transform == b.transform`.
        - What was destroyed does not become nil: `car:IsDestroyed()` tells, and of a SceneObject `thing.transform == nil`.
        - `actor.position` is where he was at the beginning of the frame. Right after `TeleportTo` ask for `actor.transform.position`.
        - As keys of tables, numbers such as `actor.actorIndex` are much quicker than the things themselves.
        - `t[#t + 1] = x` counts the whole table each time; keep a counter for long lists.
        - What you write into templates, shared materials and meshes holds for the whole match and ends with it.
        - A file is read once: names that it gives a value outside of the methods take that value into the next match. Set them anew in `Start`.
        - A call is stopped after a fifth of a second, with all that the game does in it; `on_start_game` alone has ten seconds. A function to which that happens five times within ten seconds is not called again in this match.
        - A function can call itself about a thousand levels deep.
        - All scripts of a mod together may have 10,000 living objects, and as many routines under way: destroy those that are not needed any more, and let routines end.
        - `math.random` throws the game's own dice: with the same seed the Director shows the same battle.
        - A script on a weapon runs in the player's hands alone; bots carry a copy without it. `GameEvents.onProjectileSpawned` hears the shots of all.

        | To … | write |
        |---|---|
        | hear what happens | `GameEvents.onActorDied:AddListener(self, "Count")` and `function Hello:Count(actor, killer, isSilentKill)`; [GameEvents](#gameevents) has the others |
        | wait | `self.script:StartCoroutine("Later")` and, in `function Hello:Later()`, `coroutine.yield(WaitForSeconds(2))` |
        | bring a soldier | `local soldier = ActorManager.CreateAIActor(Team.Red)`, then `soldier:SpawnAt(place)`; he waits there until `Squad.Create({soldier})` sends him into battle |
        | lead him | `soldier.aiController:OverrideDefaultMovement()`, then `soldier.aiController:Goto(place)` |
        | arm him | `soldier:EquipNewWeaponEntry(entry, 0, true)` with an entry of `WeaponManager.allWeapons` |
        | change what soldiers bring along | listen to `GameEvents.onActorSelectedLoadout` |
        | use a template of the game or of the mod | `<ScriptedBehaviour …><targets><item name="rocket" value="prefabs/weapons/shots/rocket"/></targets></ScriptedBehaviour>`, then `SceneObject.Instantiate(self.targets.rocket)` |
        | let it fly | `local shot = rocket:GetComponent(Projectile)`, then `shot.source = Player.actor` and `shot.velocity = transform.forward * 80` |
        | use pictures, sounds, materials | beside the script `<DataContainer><textures><item id="badge" value="textures/badge"/></textures></DataContainer>`, then `self.sceneObject:GetComponent(DataContainer):GetTexture("badge")`; the others are `sprites`, `audioClips`, `materials`, `gameObjects`, `strings`, `ints`, `floats`, `bools`, `vectors`, `rotations` |
        | keep several of one kind there | give them the ids `badge1`, `badge2` and so on, then `GetTextureArray("badge")` |
        | keep a weapon or clothes there that players do not choose | `<weaponEntries><item id="prize"><value name="PRIZE" template="prefabs/prize"/></item></weaponEntries>`, `<skins><item id="straw"><value name="Straw"><characterSkin materials="materials/straw"/></value></item></skins>` |
        | let players choose | a setting in `content.xml`, see below, then `self.script.mutator:GetConfigurationRange("chance")` |
        | write on the screen | `local canvas = SceneObject("Screen", {Canvas})`, `local label = SceneObject("Label", {RectTransform, Text})`, `label.transform:SetParent(canvas.transform, false)`, `label:GetComponent(Text).text = "Hello"`; where it stands and how large it is says `label:GetComponent(RectTransform)`, not its `transform` |

        Settings stand in the mutator's `<item>`:

        ```xml
        <configuration>
          <ranges><item id="chance" displayName="Chance (%)"><value value="60" min="5" max="100" wholeNumbers="true"/></item></ranges>
          <bools><item id="everybody" displayName="For bots, too" value="true"/></bools>
          <integers><item id="kills" displayName="Kills" value="3"/></integers>
          <floats><item id="factor" displayName="Factor" value="1.5"/></floats>
          <strings><item id="greeting" displayName="Greeting" value="Hello"/></strings>
          <dropdowns><item id="size" displayName="Size"><value index="0" labels="Small, Large"/></item></dropdowns>
        </configuration>
        ```

        """;

    /// <summary>Writes this page to a file, followed by the page about components.</summary>
    public static void Save(string file) => SafeFile.Write(file, Write() + ComponentReference.Write());

    /// <summary>
    /// Returns the script page alone. Its link to the components leads to a heading that
    /// ComponentReference.Write makes, so it has its target in the file that Save writes, not in
    /// this text by itself.
    /// </summary>
    public static string Write()
    {
        // In a raw string the line break before the closing quotes does not count. Of the two
        // empty lines at the end, one therefore remains in the page, between the text and the
        // first file.
        var page = new StringBuilder("""
            # Scripts

            Scripts are written in Lua 5.2 and change battles: they hear what happens, and make, move and command what is there. Much needs no script: the [components](#components) at the end of this page do it.

            ## The first one

            1. The page **Mods** of the menu says where the game's folder of mods is. Make a folder `Hello` there, in it a folder `Hello.tvc`, and in that these files:


            """);
        foreach (var (name, text) in FirstMod)
            page.Append($"`{name}`\n\n```{Path.GetExtension(name)[1..]}\n{text}\n```\n\n");
        // Goes on with the numbered list that the first text began, so the files above belong to
        // step 1. HOW_TO brings its own heading.
        page.Append("""
            2. Start the game, choose **Custom battle**, then **Mutators**, switch "Hello" on and start the battle. When you come to life, a box turns before your eyes. Quicker: start the game with `"-testcontentmod PATH/Hello.tvc" "-map Sence_00"`, and you stand there at once, with nobody else.
            3. Started the quicker way, the game reads `hello.lua` anew when you press F12: change it and go on playing. The key below Escape opens the console, where mistakes stand with file and line.


            """).Append(HOW_TO);
        // The empty line at the start is needed, since HOW_TO ends with a single line break after
        // its last code block.
        page.Append("""

            ## Rules of your own

            A script can be a whole game mode. These two files in a folder `Duel.tvc` make one, and `./play "-testscene PATH/Duel.tvc"` opens it, without the menu. Others start it in the same way: a mode stands in no list.


            """);
        // Same layout as for FirstMod, so these names need an extension, too.
        foreach (var (name, text) in FirstMode)
            page.Append($"`{name}`\n\n```{Path.GetExtension(name)[1..]}\n{text}\n```\n\n");
        // The link to the rules leads to the section of the type whose name in small letters is
        // sgmmodifyrulesargs; renaming that type would break it unnoticed. The table is kept by
        // hand as well and does not follow changes in the mode.
        page.Append("""
            The mode asks these methods, as many of them as the script has. Where one returns true, the usual rule is left out.

            | Method | Is asked |
            |---|---|
            | `on_modify_rules(rules)` | first of all: change [the rules](#sgmmodifyrulesargs) |
            | `on_start_game()` | when all stands ready; usually soldiers come now |
            | `on_loadout_accepted(event)` | when the player has chosen his weapons; usually he and all others come to life |
            | `on_spawn_actors(event)` | for those who are to come to life: `event.actorsToSpawn`, `event.team` |
            | `on_actor_died(event)` | `event.actor`, `event.position`, `event.silentKill` |
            | `on_point_captured(event)` | `event.capturePoint`, `event.oldOwner`, `event.newOwner`, `event.initialOwner` |

            `self.SpawnDeadActorsOfTeam(Team.Blue)` brings all dead of a side back, `self.Win(Team.Blue)` ends the battle.

            - A map of your own comes from the map editor: lay its file into the pack, and name it, `<SceneConstructor map="maps/own.tvmp"/>`. The game's own are `coast`, `valley` and `ridge`.
            - F12 reads the scripts anew, as with a mutator. What only happens at the beginning shows when you press Escape and begin again.

            """);
        // Ordinal order does not depend on the language of the system, so the same types come out
        // in the same order everywhere.
        foreach (var type in Registrar.Types.Where(type => !type.IsHidden).OrderBy(type => type.Name, StringComparer.Ordinal))
            Describe(type, page);
        return page.ToString();
    }

    /// <summary>
    /// Writes the section of one type: the heading, a link to what it inherits, and then its
    /// members, or just the names if it is an enum.
    /// </summary>
    private static void Describe(Proxy type, StringBuilder page)
    {
        page.Append($"\n## {type.Name}\n\n");
        // Looks upwards for the nearest base that has a section of its own. If A builds on a
        // hidden B, and B on a visible C, then A links to C. One link is enough, because the
        // section of C names its own base in turn.
        for (var above = type.Base; above is not null; above = above.Base)
            if (!above.IsHidden)
            {
                // Anchors of Markdown headings are commonly in small letters, hence the conversion
                // in the link.
                page.Append($"Has all that [{above.Name}](#{above.Name.ToLowerInvariant()}) has.\n\n");
                break;
            }
        // Written out for this one type, apart from the chain of bases that the loop above
        // follows.
        if (type.Type == typeof(RectTransform))
            page.Append("And all that [Transform](#transform) has.\n\n");
        // The values of an enum need just their names, so they share one line and the list of
        // members below is skipped.
        if (type is EnumProxy)
        {
            page.AppendJoin(", ", type.Members.Select(member => $"`{member.Name}`")).Append('\n');
            return;
        }
        // A hidden base has no section, so the members of one directly above are listed here; Form
        // gets the type at hand, and a static member of that base appears under its name. Grouping
        // by the short form finds overloads that look alike: two that both read :Set(value) are
        // written as :Set(value: number) and :Set(value: text), while a form that occurs once
        // stays short.
        foreach (var alike in type.Members.Concat(type.Base is { IsHidden: true } hidden ? hidden.Members : []).GroupBy(member => Form(type, member)))
            foreach (var member in alike)
                page.Append($"- `{(alike.Skip(1).Any() ? Form(type, member, withTypes: true) : alike.Key)}`{(member.Summary.Length > 0 ? " " + Plain(member.Summary) : "")}\n");
    }

    /// <summary>Writes the form in which a member is used: its name, parameters and type.</summary>
    /// <param name="withTypes">Whether to include the types of the parameters, because only they distinguish two overloads.</param>
    private static string Form(Proxy type, ProxyMember member, bool withTypes = false)
    {
        // Empty for a method without a result; the last case below then leaves out the colon and
        // the type.
        var result = NameOf(member.Type);
        var owner = member.IsStatic ? type.Name + "." : "";
        // What is not a function ends here, without brackets. A static number x of type T that can
        // only be read gives T.x: number (read only).
        if (member.Kind != ProxyMemberKind.Function)
            return $"{owner}{member.Name}: {result}{(member.Kind == ProxyMemberKind.Readable ? " (read only)" : "")}";
        // Square brackets mark what can be left out, and they enclose the type, too. Parameters
        // bearing and min, with min optional, give bearing, [min], or with types bearing: number,
        // [min: number]. It is made an array because the case for __unm takes a name by its index.
        var names = member.Parameters.Select(parameter => withTypes ? $"{parameter.Name}: {NameOf(parameter.Type)}" : parameter.Name)
            .Zip(member.Parameters, (name, parameter) => parameter.IsOptional ? $"[{name}]" : name).ToArray();
        // Names with two underscores are metamethods of Lua and are shown as a script uses them:
        // __call as T(x), __unm as -x, and __mul as, say, Vector3 * number: Vector3. Operators
        // with two sides show types instead of names, so withTypes makes no difference to them.
        // They need two parameters, and __unm needs one. In the last case a static method follows
        // the type's name and its point, any other a colon.
        return member.Name switch
        {
            "__call" => $"{type.Name}({string.Join(", ", names)})",
            "__unm" => $"-{names[0]}: {result}",
            _ when operators.TryGetValue(member.Name, out var sign) => $"{NameOf(member.Parameters[0].Type)} {sign} {NameOf(member.Parameters[1].Type)}: {result}",
            _ => $"{(member.IsStatic ? owner : ":")}{member.Name}({string.Join(", ", names)}){(result.Length > 0 ? ": " + result : "")}",
        };
    }

    /// <summary>
    /// Holds the operators with two sides; __unm and __call have cases of their own in Form. A
    /// metamethod that is missing here is written like a usual method: a static __lt would come out
    /// as T.__lt(a, b): boolean.
    /// </summary>
    private static readonly Dictionary<string, string> operators = new() { ["__add"] = "+", ["__sub"] = "-", ["__mul"] = "*", ["__div"] = "/", ["__eq"] = "==" };

    /// <summary>
    /// Gives a type the name that authors of scripts know. ComponentReference.Form does the like
    /// for attributes in templates but with other words, for instance "true or false" where this
    /// says "boolean", so a change in one does not carry over to the other.
    /// </summary>
    private static string NameOf(Type type)
    {
        if (type == typeof(void))
            return "";
        // An optional float is written as number, just like a plain one; the page does not show
        // that it can be nil.
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return NameOf(inner);
        // Generic classes and interfaces count as lists, so an array, a List and an IEnumerable of
        // the same type read alike. Of a generic type the first argument is named.
        if (type.IsArray || type.IsGenericType && !type.IsValueType)
            return "list of " + NameOf(type.GetElementType() ?? type.GenericTypeArguments[0]);
        // Generic value types remain, such as tuples. (float, float), the result of
        // GetNotchedClampYValues, becomes "number, number", in keeping with the several results
        // that a Lua function can have.
        if (type.IsGenericType)
            return string.Join(", ", type.GenericTypeArguments.Select(NameOf));
        // The test for enums stands first, because GetTypeCode gives an enum the code of its
        // underlying integer, and it would come out as a number without its name. Where
        // Proxy.Nearest finds nothing, an enum is still called number and an object value.
        return Type.GetTypeCode(type) switch
        {
            _ when type.IsEnum => Proxy.Nearest(type)?.Name ?? "number",
            TypeCode.Boolean => "boolean",
            TypeCode.String => "text",
            TypeCode.Object => Proxy.Nearest(type)?.Name ?? "value",
            _ => "number",
        };
    }

    /// <summary>Converts the XML tags in a summary from the code into the Markdown of the page.</summary>
    internal static string Plain(string summary) => Marks().Replace(summary, "`$1`").Replace("&lt;", "<").Replace("&gt;", ">");

    /// <summary>
    /// Finds a c tag, or a see tag with a cref, and captures what it holds, which Plain then sets
    /// between backticks. The match is lazy and stops at the first end, so two tags in one summary
    /// stay two. Plain turns escaped angle brackets into real ones only afterwards; in the other
    /// order they could be taken for tags.
    /// </summary>
    [GeneratedRegex("<(?:c>|see cref=\")(.*?)(?:</c>|\"/>)")]
    private static partial Regex Marks();
}
