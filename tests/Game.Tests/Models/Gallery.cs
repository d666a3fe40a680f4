/*
 * Renders each clip or weapon offscreen as a strip of eight cells, stacks the strips into one
 * picture per sheet and saves it as a PNG. The constructor opens the window and sets up the light
 * and the camera, whose target is the strip. Soldier and Weapons then build their scene, point the
 * camera with Look and hand Draw a callback that prepares one row. Draw runs that callback,
 * renders a single frame and copies the strip out before the next row overwrites it. The only
 * automatic check is that each cell holds some contrast.
 */
using SDL;

namespace Game.Tests;

/// <summary>Draws sheets of all movements and weapons into shots/, for eyes to judge: a row for each clip, eight moments from left to right.</summary>
[Trait("Category", "Demo")]
public sealed class Gallery : IDisposable
{
    private const int moments = 8, cell = 150;
    /// <summary>
    /// One strip of 1200 by 150 pixels, drawn over again for each row of a sheet.
    /// </summary>
    private readonly RenderTexture row = new(moments * cell, cell);
    private readonly Camera camera;

    public Gallery()
    {
        Statics.ResetAll();
        Content.AddGameFolders();
        // SDL reads this hint when video starts, so it must be set before the window opens; the
        // offscreen driver needs no display.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        Window.Open("gallery", row.Width, row.Height);
        Quality.Level = 0;
        RenderSettings.Fog = false;
        new SceneObject("sun").Add(new Light { Type = LightType.Sun }).Transform.Angles = new Vector3(40, -50, 0);
        camera = new SceneObject("camera").Add(new Camera { Clear = ClearMode.Color, BackgroundColor = new Color(0.75f, 0.8f, 0.85f), Target = row, FieldOfView = 9 });
    }

    public void Dispose()
    {
        Statics.ResetAll();
        Window.Close();
    }

    [Theory]
    [InlineData("on-foot", "stand,jump,land,stroll-ahead,walk-ahead,walk-back,walk-right,run-ahead,run-ahead-left,run-left,run-back,sprint")]
    [InlineData("low", "kneel,creep-ahead,sneak-ahead,sneak-right,prone,crawl-ahead,crawl-back,crawl-left")]
    [InlineData("hands", "aim-rifle,aim-pistol,aim-launcher,aim-heavy,aim-thrown,fire,reload,reload-pistol,reload-launcher,reload-heavy,throw,melee,unholster,hail,regroup,move,halt,point")]
    [InlineData("elsewhere", "climb,ladder,tread-water,swim,parachute,sit-chair,sit-quad,sit-standing,sit-relaxed,sit-left,sit-back,fall,die,lie-back,get-up-back,lie-belly,get-up-belly")]
    public void Soldier(string sheet, string clips)
    {
        var moves = Content.Load<Model>("models/soldier-moves")!;
        var soldiers = Enumerable.Range(0, moments).Select(i =>
        {
            // Centres the eight on x = 0, from -8.05 to 8.05. The gap of 2.3 is about what one
            // cell covers: 2 * 14.6 * tan(4.5°), from the camera's distance and half its angle.
            // Change one of these and soldiers drift out of their cells.
            var soldier = Place(i % 2 == 0 ? "soldier-blue-1" : "soldier-red-1", (i - (moments - 1) / 2f) * 2.3f);
            soldier.Transform.LocalAngles = new Vector3(0, 80, 0);
            soldier.Transform.Find("Weapon")!.Object.Add(new ModelRenderer { Model = Content.Load<Model>("models/rifle"), Node = "gun" });
            // Nothing may play by itself, since the callback below chooses clip and speed for each
            // row.
            return soldier.Add(new SimpleClipPlayer { Model = moves, PlayAutomatically = false });
        }).ToArray();
        Look(0.95f);
        Draw(sheet, clips.Split(','), clip =>
        {
            // For a clip of 2 seconds, soldier 4 gets speed 2 * 4 / 8 * 60 = 60, so a frame of
            // 1/60 second takes him to 1 second, the middle. Soldier 7 stops at seven eighths; the
            // very end is not shown.
            var length = moves.FindClip(clip)!.Length;
            for (var i = 0; i < moments; i++)
            {
                // One frame of a second brings each soldier to his moment.
                soldiers[i].Speed = length * i / moments * 60;
                Assert.True(soldiers[i].Play(clip));
            }
        });
    }

    [Theory]
    [InlineData("rifles", "rifle,rifle-short,rifle-laser,rifle-battle,rifle-sharp,carbine,marksman,marksman-silent,heavy-rifle,crossbow")]
    [InlineData("short-guns", "machine-pistol,machine-pistol-drum,machine-pistol-silent,drum-gun,shotgun,shotgun-double,pistol,pistol-auto,revolver")]
    [InlineData("heavy-guns", "machine-gun,machine-gun-light,machine-gun-gold,storm-gun,flame-thrower,launcher,launcher-light,grenade-launcher")]
    [InlineData("hand-tools", "grenade,grenade-smoke,grenade-bundle,charge,field-glasses,knife,machete,hatchet,spade,sword")]
    public void Weapons(string sheet, string names)
    {
        Look(0);
        // Narrower than the constructor's 9, to match the gap of 1.25 between guns; a cell now
        // covers about 1.27.
        camera.FieldOfView = 5;
        SceneObject[] shown = [];
        Draw(sheet, names.Split(','), name =>
        {
            // The callback keeps the last row's guns in shown. They must be gone at once, or they
            // would still stand in the frame drawn next.
            foreach (var old in shown)
                old.DestroyNow();
            shown = [.. Enumerable.Range(0, moments).Select(i =>
            {
                var gun = new SceneObject(name);
                // Steps of 45 degrees over eight cells show the gun from all round.
                gun.Transform.SetPlace(new Vector3((i - (moments - 1) / 2f) * 1.25f, -0.05f, 0), Maths.FromAngles(0, 90 + i * 45, 0));
                var model = Content.Load<Model>("models/" + name)!;
                // Takes the rigid meshes of detail 0 only, so that other levels of detail are not
                // drawn on top of them.
                foreach (var part in model.Nodes.Where(node => node is { Mesh: not null, IsSkinned: false, Detail: 0 }))
                {
                    var piece = new SceneObject(part.Name, gun).Add(new ModelRenderer { Model = model, Node = part.Name });
                    piece.Transform.LocalPosition = part.Position;
                }
                return gun;
            })];
        });
    }

    private static SceneObject Place(string model, float x)
    {
        var placed = new SceneObject(model);
        placed.Transform.Position = new Vector3(x, 0, 0);
        ModelParts.Add(Content.Load<Model>("models/" + model)!, placed);
        return placed;
    }

    /// <summary>
    /// A drop of 1.5 over a distance of 14.5 is a slope of about 6 degrees, so the given height at
    /// z = 0 lies in the middle of the view.
    /// </summary>
    private void Look(float height) => camera.Transform.SetPlace(new Vector3(0, height + 1.5f, -14.5f), Maths.FromAngles(6, 0, 0));

    /// <summary>Each row must show something in each of its cells.</summary>
    private void Draw(string sheet, string[] rows, Action<string> prepare)
    {
        var picture = new Texture(row.Width, row.Height * rows.Length);
        for (var i = 0; i < rows.Length; i++)
        {
            prepare(rows[i]);
            Loop.Frame(1 / 60.0);
            row.ReadBack();
            // Strips fill the picture from its end: of 12 clips the first goes to block 11 and the
            // last to block 0.
            row.Pixels.CopyTo(picture.Pixels, (rows.Length - 1 - i) * row.Pixels.Length);
            for (var column = 0; column < moments; column++)
                Assert.True(Contrast(column) > 0.2f, $"{rows[i]}: nothing is seen at moment {column}");
        }
        // Reached only when all rows have passed, so a sheet with an empty cell is not saved.
        PictureFile.Write(picture, Path.Combine(Path.GetDirectoryName(Content.Folders[0])!, "shots", $"gallery-{sheet}.png"));
    }

    /// <summary>
    /// Spread of the green channel over every third pixel each way, 2500 samples a cell. A cell of
    /// nothing but background gives 0.
    /// </summary>
    private float Contrast(int column)
    {
        // Starts the wrong way round, so that the first sample sets both ends.
        var (least, most) = (1f, 0f);
        for (var y = 0; y < cell; y += 3)
            for (var x = column * cell; x < (column + 1) * cell; x += 3)
                (least, most) = (Math.Min(least, row[x, y].G), Math.Max(most, row[x, y].G));
        return most - least;
    }
}
