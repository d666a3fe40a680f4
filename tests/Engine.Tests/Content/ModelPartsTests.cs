/*
 * Builds small GLB models in code, loads them through templates and checks which objects,
 * renderers, colliders and materials come out. Box supplies the meshes. Most tests save their
 * models in the fixture's folder, and Read turns template text into a Template whose Make creates
 * the objects.
 */
using System.Runtime.InteropServices;
using SharpGLTF.Schema2;

namespace Engine.Tests;

public sealed class ModelPartsTests : ContentFixture
{
    [Fact]
    public void Templates_hang_components_on_the_nodes_of_a_model()
    {
        var root = ModelRoot.CreateModel();
        var car = root.UseScene(0).CreateNode("car");
        var body = car.CreateNode("body");
        body.Mesh = Box(root, new(2, 1, 4));
        // The name marks this node as a coarser level of detail of "body"; it must not become an
        // object of its own.
        body.CreateNode("body-lod1").Mesh = body.Mesh;
        var turret = body.CreateNode("turret");
        turret.LocalTransform = Matrix4x4.CreateTranslation(0, 1, 0);
        var collider = turret.CreateNode("collider-box");
        collider.Mesh = Box(root, new(1, 2, 3));
        collider.LocalTransform = Matrix4x4.CreateTranslation(0, 0.5f, 0);
        root.SaveGLB(Path.Combine(Folder, "car.glb"));

        var made = Read("""<object model="car"><object name="turret"><Probe count="7"/></object></object>""").Make();
        var place = made.Transform.Find("turret")!;

        Assert.Equal(7, place.Get<Probe>()!.count);
        Assert.Equal("body", place.Parent!.Name);
        Assert.Null(made.Transform.Find("body-lod1"));
        Assert.Equal("body", made.GetInChildren<ModelRenderer>()!.Node);
        var box = place.Get<BoxCollider>()!;
        // The collider's centre is the place of its node within the turret, and its size comes
        // from the extent of the mesh.
        Assert.Equal((new Vector3(0, 0.5f, 0), new Vector3(1, 2, 3)), (box.Center, box.Size));
        Assert.Empty(Errors);
    }

    /// <summary>What blinks or wears the colour of its side begins with the materials that its model has.</summary>
    [Fact]
    public void A_node_tells_which_materials_its_model_brings()
    {
        var root = ModelRoot.CreateModel();
        root.UseScene(0).CreateNode("lamp").Mesh = Box(root, Vector3.One);
        root.SaveGLB(Path.Combine(Folder, "lamp.glb"));
        var lamp = Read("""<object model="lamp"/>""").Make().GetInChildren<ModelRenderer>()!;

        var brought = Assert.Single(lamp.SharedMaterials);
        // Reading Materials gives the renderer copies of its own, and from then on SharedMaterial
        // returns the copy. The model's material therefore has to be fetched first.
        var own = Assert.Single(lamp.Materials);

        Assert.NotSame(brought, own);
        Assert.Same(own, lamp.SharedMaterial);
    }

    /// <summary>A Director script may lie in "Tol" and the game in "Tolvanor".</summary>
    [Fact]
    public void Another_folder_may_be_called_like_the_beginning_of_the_games()
    {
        var home = Directory.CreateTempSubdirectory("home").FullName;
        var made = Directory.CreateDirectory(Path.Combine(home, "made")).FullName;
        var root = ModelRoot.CreateModel();
        root.UseScene(0).CreateNode("lamp").Mesh = Box(root, Vector3.One);
        root.SaveGLB(Path.Combine(made, "lamp.glb"));
        Engine.Content.AddFolder(made);
        // This path lacks the last letter of the home folder's name: as text it is a beginning of
        // the other path, but it is no parent of it. A plain comparison of beginnings would mix
        // the two up.
        Engine.Content.AddFolder(home[..^1]);
        Assert.Equal("lamp", Engine.Content.Load<Template>("lamp.glb")?.Make().GetInChildren<ModelRenderer>()?.Node);
        // The fixture deletes only its own folder.
        Directory.Delete(home, recursive: true);
    }

    /// <summary>A variant of a template only has to name its own model.</summary>
    [Fact]
    public void A_template_may_show_another_model_than_the_one_it_is_built_on()
    {
        foreach (var (name, nodes) in new[] { ("car", new[] { "body", "roof", "seat" }), ("van", ["body", "seat", "ladder"]) })
        {
            var root = ModelRoot.CreateModel();
            foreach (var node in nodes)
            {
                var made = root.UseScene(0).CreateNode(node);
                made.Mesh = Box(root, new(2, 1, 4));
                // The van's nodes stand at Z = 6 and the car's at 0, which later tells whose place
                // was used.
                made.LocalTransform = Matrix4x4.CreateTranslation(0, 0, name == "van" ? 6 : 0);
            }
            root.SaveGLB(Path.Combine(Folder, name + ".glb"));
        }
        Write("first.xml", """<object model="car"><Probe muzzle="seat"/><object name="seat"><Probe count="7"/></object></object>""");

        var van = Read("""<object from="first" model="van"/>""").Make();

        // "roof" comes from the car alone. Its object stays, as the first template may refer to
        // it, but it shows nothing, so it is missing among the renderers below. "ladder" is new
        // and comes last.
        Assert.Equal(["body", "roof", "seat", "ladder"], van.Transform.Children.Select(child => child.Name));
        Assert.Equal(["body", "seat", "ladder"], van.GetAllInChildren<ModelRenderer>().Select(renderer => renderer.Node));
        Assert.All(van.GetAllInChildren<ModelRenderer>(), renderer => Assert.Equal("van", renderer.Model!.Name));
        var seat = van.Get<Probe>()!.muzzle!;
        // The count of 7 comes from the first template and the place from the van, so the two were
        // joined on one object, and muzzle points to that same object.
        Assert.Equal((7, 6f), (seat.Get<Probe>()!.count, seat.LocalPosition.Z));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Makes a single triangle, not a closed box. Its first two corners are opposite corners of the
    /// box, so the bounds are exactly size around zero; the third lies within them and off their
    /// line, which gives the triangle an area.
    /// </summary>
    private static SharpGLTF.Schema2.Mesh Box(ModelRoot root, Vector3 size)
    {
        Vector3[] corners = [-size / 2, size / 2, new(size.X / 2, -size.Y / 2, 0)];
        var mesh = root.CreateMesh();
        var accessor = root.CreateAccessor();
        accessor.SetVertexData(root.UseBufferView(MemoryMarshal.AsBytes<Vector3>(corners).ToArray(), 0, null, 0, BufferMode.ARRAY_BUFFER), 0, 3, SharpGLTF.Memory.AttributeFormat.Float3);
        mesh.CreatePrimitive().SetVertexAccessor("POSITION", accessor);
        return mesh;
    }
}
