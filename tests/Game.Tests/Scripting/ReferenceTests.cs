using System.Xml.Linq;

namespace Game.Tests;

public sealed class ReferenceTests : ScriptedGame
{
    [Fact]
    public void Authors_find_every_published_name_and_what_it_does()
    {
        var page = ScriptReference.Write();
        foreach (var type in Registrar.Types.Where(type => !type.IsHidden))
            Assert.Contains($"\n## {type.Name}\n", page);
        Assert.Contains("- `Vector3.Dot(lhs, rhs): number`", page);
        Assert.Contains("- `Vector3 + Vector3: Vector3`", page);
        Assert.Contains("- `velocity: Vector3` Metres in a second.\n", page);
        Assert.DoesNotContain("<c>", page);
    }

    [Fact]
    public void Authors_find_the_components_that_are_left_to_them_and_no_others()
    {
        var page = ComponentReference.Write();
        Assert.Contains("""

            **`UvVehicleTrackScroll`** Lets the tracks of a vehicle run as fast as it drives.
            - `speedAxis: 3 numbers` The direction of the vehicle in which its speed counts.
            - `offsetPerSpeed: 2 numbers` Widths and heights of the picture for each metre.
            - `targetMaterial: { targetRenderer: Renderer, materialSlot: number }`

            """, page);
        Assert.DoesNotContain("DistanceField", page);     // a pack must not put another in its place
        var files = Directory.EnumerateFiles(Content.Folders[0], "*.xml", SearchOption.AllDirectories);
        var used = files.SelectMany(file => XDocument.Load(file).Descendants()).Select(element => element.Name.LocalName).ToHashSet();
        Assert.DoesNotContain(used, name => ComponentKind.Find(name) is { Help: not null });
    }

    [Fact]
    public void The_first_component_of_a_beginner_works()
    {
        var folder = Directory.CreateTempSubdirectory("components").FullName;
        File.WriteAllText(Path.Combine(folder, "pumpkin.xml"), ComponentReference.EXAMPLE);
        Content.AddFolder(folder);
        var pumpkin = Content.Load<Template>("pumpkin")!.Make()!;
        Play(1);
        Assert.InRange(pumpkin.Transform.Position.Y, 0.2f, 1);
        Directory.Delete(folder, recursive: true);
    }
}
