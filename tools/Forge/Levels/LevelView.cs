/*
 * Renders a saved map to a picture on the processor. The constructor reads the map file; Draw then
 * gathers the triangles of ground, things and vehicles, and rasters them once from the eye and
 * once from the sun. For each fine pixel, Look finds what the ray meets and lets Surface, Sunlit,
 * Sky and Hazed work out its light, which Film turns into screen colour. Both rasters and the
 * shading refer to triangles by their index in one shared list, so it must not change after it is
 * gathered, and one view cannot run two Draw calls at once.
 */
using Forge.Pictures;
using Game;

namespace Forge.Levels;

/// <summary>
/// Draws a level without a graphics card, much as the game does: its ground and all that stands on it, in the sun's light and shadows,
/// with water and haze.
/// </summary>
internal sealed class LevelView
{
    /// <summary>
    /// The full height of the height map, highest, must equal the range by which LevelMap divides
    /// when it writes the heights.
    /// </summary>
    private const float near = 0.5f, far = 1200, highest = 300, fineReach = 130;
    /// <summary>
    /// Ground is taken at every second sample, and each pixel is the mean of 2 by 2 finer ones.
    /// </summary>
    private const int step = 2, shadowSize = 4096, fine = 2;
    /// <summary>
    /// From the vehicle type in the map to the name of its model. A type without an entry is not
    /// drawn.
    /// </summary>
    private static readonly Dictionary<string, string> vehicles = new()
    {
        ["Jeep"] = "jeep", ["JeepMachineGun"] = "jeep", ["Tank"] = "tank", ["Apc"] = "carrier", ["Quad"] = "quad", ["Rhib"] = "boat-rubber", ["AttackBoat"] = "boat-patrol",
        ["AttackPlane"] = "plane-attack", ["BomberPlane"] = "plane-bomber", ["AttackHelicopter"] = "helicopter-attack", ["TransportHelicopter"] = "helicopter-transport",
    };
    private readonly List<Triangle> triangles = [];
    /// <summary>
    /// Kept between pictures. A null entry means that the file was looked for and is not there, so
    /// the disk is not asked again.
    /// </summary>
    private readonly Dictionary<string, (Model Model, Texture Colors)?> models = [];
    private readonly string folder;
    private readonly MapDescriptorDataV1 map;
    private readonly float? mist;

    private readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C, Vector3 Color)
    {
        public Vector3 Normal => Vector3.Cross(B - A, C - A).Normalized();
    }

    /// <param name="mist">Height of the mist that lies in place of water; null for water.</param>
    public LevelView(string folder, string level, float? mist = null)
    {
        (this.folder, this.mist) = (folder, mist);
        var json = File.ReadAllText(Path.Combine(folder, $"maps/{level}.tvmp"));
        map = MapDescriptor.ReadV1(json, MapDescriptor.ParseHeader(json));
    }

    /// <summary>
    /// Gathers the triangles anew for each picture, because the detail of a model depends on its
    /// distance from the eye.
    /// </summary>
    public Texture Draw(int width, int height, Vector3 eye, Quaternion turn, Daylight light)
    {
        triangles.Clear();
        AddGround();
        foreach (var thing in map.prefabs)
            AddModel(thing.name, thing.transform, Vector3.Distance(thing.transform.position, eye));
        foreach (var place in map.vehicleSpawners)
            if (vehicles.TryGetValue(place.vehicle, out var vehicle))
                AddModel(vehicle, new(place.transform.position, place.transform.rotation, Vector3.One), Vector3.Distance(place.transform.position, eye));

        var (right, up, ahead) = (Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitY, turn), Vector3.Transform(Vector3.UnitZ, turn));
        var (columns, rows) = (width * fine, height * fine);
        // Focal length in fine rows, for a view about 55 degrees high. With 1440 rows it is 1368,
        // so a point 10 metres ahead and 1 metre up lies 137 rows above the middle.
        var focal = rows * 0.95f;
        // Depth is greater for what is nearer, and changes evenly between two corners on the picture.
        var seen = new Raster(columns, rows, OnPicture(point =>
        {
            var way = point - eye;
            var depth = Vector3.Dot(way, ahead);
            return depth < near ? null : new Vector3(columns / 2f + Vector3.Dot(way, right) / depth * focal, rows / 2f + Vector3.Dot(way, up) / depth * focal, 1 / depth);
        }));
        var sunTurn = Maths.FromAngles(light.Height, light.From, 0);
        var (sunRight, sunUp, sunAhead) = (Vector3.Transform(Vector3.UnitX, sunTurn), Vector3.Transform(Vector3.UnitY, sunTurn), Vector3.Transform(Vector3.UnitZ, sunTurn));
        // The shadow map covers a square of 560 metres, centred 200 metres ahead, as little of
        // what lies behind the eye is seen.
        var middle = eye + ahead.ToGround().Normalized() * 200;
        const float metre = shadowSize / 560f;
        // The sun's rays are parallel, so nothing is divided by depth. Z stays in metres and is
        // negated, so that here too the greater value is the nearer one.
        Vector3 FromSun(Vector3 point) => new Vector3(Vector3.Dot(point - middle, sunRight), Vector3.Dot(point - middle, sunUp), 0) * metre + new Vector3(shadowSize / 2f, shadowSize / 2f, -Vector3.Dot(point - middle, sunAhead));
        var shadows = new Raster(shadowSize, shadowSize, OnPicture(point => FromSun(point)));

        // Colours are made linear first, because light can only be added up and scaled in that
        // form.
        var (sun, above, around, below, haze, sky) = (Linear(light.Sun) * light.Strength * 2.15f, Linear(light.Above), Linear(light.Around), Linear(light.Below), Linear(light.Haze), Linear(light.Sky));
        var colors = new Vector3[columns * rows];
        // Rows can run side by side: each writes its own part of colors and only reads the rest.
        Parallel.For(0, rows, row =>
        {
            for (var column = 0; column < columns; column++)
                colors[row * columns + column] = Film(Look(column, row));
        });
        var picture = new Texture(width, height);
        for (var i = 0; i < width * height; i++)
        {
            var sum = Vector3.Zero;
            // With width 100, i = 103 is column 3 of row 1. Its part 3 is fine column 7 of fine
            // row 3, at 3 * 200 + 7 = 607.
            for (var part = 0; part < fine * fine; part++)
                sum += colors[(i / width * fine + part / fine) * columns + i % width * fine + part % fine];
            sum /= fine * fine;
            picture[i % width, i / width] = new Color(sum.X, sum.Y, sum.Z);
        }
        return picture;

        Vector3 Look(int column, int row)
        {
            // Not normalized: its share along ahead is 1, so a depth times this vector gives the
            // place. Metres along the ray are depth times its length.
            var way = ahead + right * ((column + 0.5f - columns / 2f) / focal) + up * ((row + 0.5f - rows / 2f) / focal);
            var at = row * columns + column;
            // The raster holds 1 / depth, which is turned back here. A pixel without a triangle
            // counts as far away.
            var distance = seen.Found[at] < 0 ? far : 1 / seen.Depths[at];
            var towards = way.Normalized();
            // Depth at which the ray meets the level water or mist. From an eye at 60 above a sea
            // at 40, a way.Y of -0.1 gives 200. Rays that do not go down never meet it.
            var water = way.Y < 0 ? ((mist ?? LevelMap.Sea) - eye.Y) / way.Y : float.MaxValue;
            if (water >= distance)
                return seen.Found[at] < 0 ? Sky(towards) : Hazed(Surface(eye + way * distance, triangles[seen.Found[at]]), way * distance);
            var place = eye + way * water;
            if (mist is not null)
            {
                // Mist hides more the longer the ray runs in it: 20 metres hide about half.
                var thick = 1 - MathF.Exp(-(distance - water) * way.Length() * 0.035f);
                var hidden = seen.Found[at] < 0 ? Vector3.Zero : Surface(eye + way * distance, triangles[seen.Found[at]]);
                return Hazed(Vector3.Lerp(hidden, above + sun * 0.25f, thick * (0.85f + 0.3f * (Noise.At(place.X * 0.012f, place.Z * 0.03f) - 0.5f))), way * water);
            }
            // The ground is seen through shallow water; flat waves mirror the sky.
            var deep = 1 - MathF.Exp(-(distance - water) * way.Length() * 0.09f);
            // Water takes red light more than green and blue.
            var ground = seen.Found[at] < 0 ? Vector3.Zero : Surface(eye + way * distance, triangles[seen.Found[at]]) * new Vector3(0.35f, 0.75f, 0.7f);
            var own = Vector3.Lerp(ground, new Vector3(0.016f, 0.09f, 0.15f), deep);
            var wave = 0.35f * (Noise.At(place.X * 0.35f, place.Z * 0.8f) - 0.5f);
            // Looking straight down on calm water mirrors 0.04 of the sky, and a flat look towards
            // the horizon 0.84.
            var mirrored = 0.04f + 0.8f * MathF.Pow(Math.Clamp(1 + towards.Y + wave * 0.5f, 0, 1), 4);
            return Hazed(Vector3.Lerp(own, Sky(towards with { Y = MathF.Abs(towards.Y) + 0.05f }), mirrored), way * water);
        }

        Vector3 Surface(Vector3 place, Triangle triangle)
        {
            var normal = triangle.Normal;
            // Turns the normal to the eye, so that thin things such as leaves are lit properly
            // from both sides.
            if (Vector3.Dot(normal, place - eye) > 0)
                normal = -normal;
            var facing = MathF.Max(-Vector3.Dot(normal, sunAhead), 0);
            // Light from all around depends on where the face points: above for level ground,
            // around for a wall, below for an underside.
            var air = normal.Y > 0 ? Vector3.Lerp(around, above, normal.Y) : Vector3.Lerp(around, below, -normal.Y);
            // The place is moved a quarter of a metre off the face before the shadow test, or the
            // face would shade itself. Faces turned from the sun skip the test.
            return triangle.Color * (air + sun * facing * (facing > 0 ? Sunlit(place + normal * 0.25f) : 0));
        }

        float Sunlit(Vector3 place)
        {
            var at = FromSun(place);
            var (x, y) = ((int)at.X, (int)at.Y);
            // The margin of one leaves room for the neighbours read below. Outside the shadow map
            // everything counts as sunlit.
            if (x < 1 || y < 1 || x >= shadowSize - 1 || y >= shadowSize - 1)
                return 1;
            var lit = 0;
            // Nine neighbouring cells are asked, which softens the edge: 6 lit cells give 0.67. A
            // cell is dark only if something lies at least 0.15 metres nearer to the sun.
            for (var i = 0; i < 9; i++)
                if (shadows.Depths[(y + i / 3 - 1) * shadowSize + x + i % 3 - 1] < at.Z + 0.15f)
                    lit++;
            return lit / 9f;
        }

        Vector3 Sky(Vector3 towards)
        {
            var glow = MathF.Max(-Vector3.Dot(towards, sunAhead), 0);
            // The disc of the sun is about two degrees in radius, with a glow around it. The sky
            // goes from haze at the horizon to its own colour higher up, half of it at a height of
            // 0.2.
            var color = (glow > 0.9994f ? sun * 4 : Vector3.Zero) + Vector3.Lerp(haze + sun * (0.1f * MathF.Pow(glow, 8) + 0.2f * MathF.Pow(glow, 90)), sky, 1 - MathF.Exp(-MathF.Max(towards.Y, 0) * 3.4f));
            // Spreads the clouds over a flat layer, so they crowd together towards the horizon.
            // The 0.12 keeps the division from running to infinity there.
            var cloud = towards.ToGround() / (MathF.Max(towards.Y, 0) + 0.12f);
            var cover = Noise.At(cloud.X * 0.9f, cloud.Z * 0.9f) * 0.6f + Noise.At(cloud.X * 2.6f, cloud.Z * 2.2f) * 0.3f + Noise.At(cloud.X * 7, cloud.Z * 6) * 0.1f;
            return Vector3.Lerp(color, haze * 0.4f + sun * 0.3f, 0.8f * Relief.Step(0.52f, 0.68f, cover) * Relief.Step(0.01f, 0.15f, towards.Y));
        }

        // The first 60 metres stay clear, and haze then thickens faster than distance: at 560
        // metres it covers about 53 percent.
        Vector3 Hazed(Vector3 color, Vector3 way) => Vector3.Lerp(color, haze, 1 - MathF.Exp(-0.0009f * MathF.Max(way.Length() - 60, 0) * (0.8f + way.Length() * 0.0016f)));
    }

    private static Vector3 Linear(string color) => Color.TryParse(color, out var value) ? Linear(value) : throw new FormatException(color);

    private static Vector3 Linear(Color color) => new(MathF.Pow(color.R, 2.2f), MathF.Pow(color.G, 2.2f), MathF.Pow(color.B, 2.2f));

    /// <summary>Turns light into colours as the game does: bright ones roll off softly, and shadows stay clear.</summary>
    private static Vector3 Film(Vector3 x)
    {
        var color = new Vector3(One(x.X), One(x.Y), One(x.Z));
        var light = Vector3.Dot(color, new(0.299f, 0.587f, 0.114f));
        // Adds contrast around the middle: a brightness of 0.25 is multiplied by 0.85, 0.5 stays,
        // and 0.75 is multiplied by 1.05. The next steps measure brightness again and move each
        // colour 15 percent further from its grey.
        color *= 1 + 0.4f * (light * (3 - 2 * light) - 1);
        light = Vector3.Dot(color, new(0.299f, 0.587f, 0.114f));
        return new Vector3(light) + (color - new Vector3(light)) * 1.15f;

        static float One(float v) => MathF.Pow(Math.Clamp(v * (1 + v * 0.06f) / (1 + v * 0.78f) * 1.24f, 0, 1), 1 / 2.2f);
    }

    private void AddGround()
    {
        var heights = map.terrain.heightmap.Decode();
        var cover = map.terrain.alphamap;
        var weights = GridText.DecodeWeights(cover.data, cover.resolution, Covers.Count);
        // One mean colour per cover, in the order of the enum, which is also the order of the
        // weights in the map file.
        var tones = Enum.GetValues<Cover>().Select(kind => Mean(PictureFile.Read(Path.Combine(folder, $"textures/ground/{kind.ToString().ToLowerInvariant()}.png")))).ToArray();
        var half = map.terrain.size / 2f;
        for (var z = 0; z + step < heights.GetLength(1); z += step)
            for (var x = 0; x + step < heights.GetLength(0); x += step)
            {
                var color = Vector3.Zero;
                // Clamped, because there can be more height samples than cover cells along a side.
                var cell = Math.Min(z, cover.resolution - 1) * cover.resolution + Math.Min(x, cover.resolution - 1);
                for (var i = 0; i < tones.Length; i++)
                    color += tones[i] * weights[cell * tones.Length + i];
                color *= 0.8f + 0.4f * Noise.At(x * 0.09f, z * 0.09f);
                Vector3 a = At(x, z), b = At(x, z + step), c = At(x + step, z + step), d = At(x + step, z);
                // Corners run so that the normal of level ground points up.
                triangles.Add(new(a, b, c, color));
                triangles.Add(new(a, c, d, color));
            }

        Vector3 At(int x, int z) => new Vector3(x - half, (float)heights[x, z] * highest, z - half);
    }

    private static Vector3 Mean(Texture picture)
    {
        // Reads every eighth pixel both ways, so a side should divide by 8: 512 by 512 gives 64 *
        // 64 samples.
        var sum = Vector3.Zero;
        for (var y = 0; y < picture.Height; y += 8)
            for (var x = 0; x < picture.Width; x += 8)
                sum += Linear(picture[x, y]);
        return sum / (picture.Width / 8 * (picture.Height / 8));
    }

    /// <summary>Adds the triangles of a thing. Those without a model of their own, such as sounds and lights, are not seen.</summary>
    private void AddModel(string name, TransformDataV1 pose, float distance)
    {
        if (!models.TryGetValue(name, out var known))
        {
            var file = Path.Combine(folder, $"models/{name}.glb");
            models[name] = known = File.Exists(file) ? (ModelReader.Read(file), PictureFile.Read(Path.Combine(folder, "textures/palette.png"))) : null;
        }
        if (known is not var (model, colors))
            return;
        // Vectors stand on the left of these matrices, so the order is scale, turn, then move.
        var place = Matrix4x4.CreateScale(pose.scale) * Matrix4x4.CreateFromQuaternion(Maths.FromAngles(pose.rotation)) * Matrix4x4.CreateTranslation(pose.position);
        for (var i = 0; i < model.Nodes.Length; i++)
        {
            var node = model.Nodes[i];
            var coarser = Array.Exists(model.Nodes, other => other.Mesh is not null && other.BaseName == node.BaseName && other.Detail == node.Detail + 1);
            // Near things show only detail 0. Far ones show only the coarsest, which has no node
            // of the next detail: of 0, 1 and 2 that is 2. Collision shapes are left out.
            if (node.Mesh is not { } mesh || node.Collider != ColliderShape.None || (distance < fineReach ? node.Detail > 0 : coarser))
                continue;
            var points = Array.ConvertAll(mesh.Positions, point => Vector3.Transform(point, model.PlaceOf(i) * place));
            for (var part = 0; part < mesh.Parts.Length; part++)
            {
                if (node.Materials[part] is not ("palette" or "plant" or "cloth" or "team"))
                    continue;
                // Parts holds where each part starts in Triangles; the last one runs to the end.
                var end = part + 1 < mesh.Parts.Length ? mesh.Parts[part + 1] : mesh.Triangles.Length;
                for (var corner = mesh.Parts[part]; corner < end; corner += 3)
                {
                    var (a, b, c) = (mesh.Triangles[corner], mesh.Triangles[corner + 1], mesh.Triangles[corner + 2]);
                    var shade = (mesh.Traits[a].R + mesh.Traits[b].R + mesh.Traits[c].R) / 3;
                    var uv = mesh.Uvs[a];
                    // Each triangle has one flat colour, read at its first corner. The shade
                    // counts twice, so 0.5 leaves a quarter of the light.
                    triangles.Add(new(points[a], points[b], points[c], Linear(colors[(int)(uv.X * colors.Width), (int)(uv.Y * colors.Height)]) * shade * shade));
                }
            }
        }
    }

    /// <param name="project">Gives a place on the picture, or null for what lies behind the eye.</param>
    private (Vector3 A, Vector3 B, Vector3 C)?[] OnPicture(Func<Vector3, Vector3?> project)
    {
        // Each triangle keeps its own slot even when it is left out, so that an index found by the
        // raster also fits the list of triangles.
        var corners = new (Vector3 A, Vector3 B, Vector3 C)?[triangles.Count];
        Parallel.For(0, corners.Length, i =>
        {
            // A triangle with even one corner behind the near limit is dropped whole, not cut.
            if (project(triangles[i].A) is { } a && project(triangles[i].B) is { } b && project(triangles[i].C) is { } c)
                corners[i] = (a, b, c);
        });
        return corners;
    }
}
