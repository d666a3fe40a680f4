/*
 * Walks the game's content as a graph of names and checks that the component names in things turn
 * up in some file it reaches. Open queues an XML file, or hands a .tvmp map to OpenThingsOf, which
 * calls Open again for the prefabs placed in that map. The test drains the queue, gathers element
 * names into components and opens what the attributes and leaf texts name, so the walk ends when
 * no new name leads to a file.
 */
using System.Xml.Linq;

namespace Game.Tests;

/// <summary>Nothing is made in vain: players come by everything, in a level, in a vehicle or on a screen.</summary>
public sealed class MetTests
{
    private static readonly string[] things =
    [
        nameof(Car), nameof(Tank), nameof(TankTurret), nameof(OwnerIndicator), nameof(AnimationDrivenVehicle), nameof(MountedTurret), nameof(SpeedLimitZone),
        nameof(AIName), nameof(Eyes), nameof(Footprints), nameof(ChangeEmissionAtNight), nameof(UvAutoScroll), nameof(LookAtModifier), nameof(LeanModifier),
    ];

    private readonly string content = Path.Combine(Home, "content"), made = Path.Combine(Home, "made");
    private readonly Queue<string> open = [];
    private readonly HashSet<string> seen = [], components = [];

    private static string Home
    {
        get
        {
            // Climbs from the folder of the test binaries to the nearest one that holds "content".
            // Without such a folder the climb passes the root, and Path.Combine throws on null.
            var folder = AppContext.BaseDirectory;
            while (!Directory.Exists(Path.Combine(folder, "content")))
                folder = Path.GetDirectoryName(folder)!;
            return folder;
        }
    }

    /// <summary>Follows all names from the list of scenes and from what the game starts with, through templates and maps.</summary>
    [Fact]
    public void Players_come_by_all_of_these()
    {
        Open("prefabs/services");
        Open("prefabs/_Managers");
        foreach (var scene in XDocument.Load(Path.Combine(content, "scenes/scenes.xml")).Root!.Elements())
            Open("scenes/" + scene.Attribute("name")!.Value);
        while (open.TryDequeue(out var file))
            foreach (var element in XDocument.Load(file).Descendants())
            {
                components.Add(element.Name.LocalName);
                // The value of an element with children would run its descendants' texts together,
                // so it counts as empty here.
                foreach (var text in element.Attributes().Select(attribute => attribute.Value).Append(element.HasElements ? "" : element.Value))
                    foreach (var name in text.Split(',', StringSplitOptions.TrimEntries))
                        Open(name);
            }
        Assert.Empty(things.Except(components));
    }

    private void Open(string name)
    {
        // Names that lead to no file are remembered too, and files that name each other cannot
        // make the walk endless.
        if (name.Length == 0 || !seen.Add(name))
            return;
        if (name.EndsWith(".tvmp", StringComparison.Ordinal))
            OpenThingsOf(File.ReadAllText(Path.Combine(made, name)));
        else if (Path.Combine(content, name + ".xml") is var file && File.Exists(file))
            open.Enqueue(file);
    }

    private void OpenThingsOf(string map)
    {
        // The map is searched as plain text for the guid of a prefab, so its format need not be
        // known here.
        foreach (var item in XDocument.Load(Path.Combine(content, "MapEditor/AssetTable.xml")).Descendants("item"))
            if (item.Attribute("prefab") is { } prefab && map.Contains(item.Attribute("guid")!.Value, StringComparison.Ordinal))
                Open(prefab.Value);
    }
}
