/*
 * Checks what the editor's rays hit, and what lights, sounds and the scenery camera do once
 * placed. The things are created directly from their asset path and changed through their
 * GoPropertyProvider, as no palette or window is needed here. Each test opens a fresh small map
 * first, since the camera, the assistant and the asset table are used through the running editor.
 */
namespace Game.Tests;

/// <summary>What a click finds.</summary>
public sealed class PickingTests : EditorScreen
{
    /// <summary>Lights and sounds are nothing to see in a match; reeds and masts are thin. All can be clicked from forty metres, without a steady hand.</summary>
    [Fact]
    public void Thin_and_unseen_things_are_easy_to_hit()
    {
        OpenEditor(SmallMap.Make());
        var place = new Vector3(-100, 120, -100);
        var misses = new List<string>();
        foreach (var path in "Plants/reed Plants/bush-fern Structures/signpost Structures/lamp Structures/radio-mast Special/light Special/sound Structures/stairs Structures/block".Split(' '))
        {
            var thing = MeoPrefab.Create(SmallMap.Id(path), null);
            thing.Transform.Position = place;
            Frames(2);
            LookAt(place + Vector3.UnitY * 0.3f, distance: 40, pitch: 10);
            var middle = Editor.GetCamera().WorldToScreen(place + Vector3.UnitY * 0.3f);
            // Sends 61 rays along one row, from 30 pixels left of the middle to 30 right, and
            // counts those that find the thing. Hits from -6 to 5 make 12 and pass; one fewer is
            // noted as a miss.
            var wide = Enumerable.Range(-30, 61).Count(x => SelectableObject.RayCast(Editor.GetCamera().ScreenToRay(new(middle.X + x, middle.Y))) == thing.GetSelectableObject());
            if (wide < 12)
                misses.Add($"{path}: {wide} pixels");
            // The next thing stands on the same spot, so this one must be gone at once.
            thing.Object.DestroyNow();
        }
        Assert.Empty(misses);
    }

    [Fact]
    public void Lamps_and_sounds_keep_their_own_settings_in_the_file()
    {
        OpenEditor(SmallMap.Make());
        var (light, sound) = (Place("Special/light"), Place("Special/sound"));
        Set(light, "range", 33.5f);
        Set(light, "color", new Color(0.25f, 0.5f, 1));
        Set(sound, "audioClip", AssetTable.GetAudioClip(SmallMap.Id("Sounds/siren")));
        var saved = DescriptorConstructorV1.ConstructFromScene(new());
        OpenEditor(saved, "Lit");
        // These numbers are exact in binary, so they can be compared without a tolerance.
        Assert.Equal((33.5f, new Color(0.25f, 0.5f, 1)), (Thing("light").GetInChildren<MeLight>()!.range, Thing("light").GetInChildren<MeLight>()!.color));
        Assert.Equal("Content/MapEditor/Sounds/siren", Thing("sound").GetInChildren<MeAudioSource>()!.audioClip.path);
        Assert.Empty(failures);

        static MeoPrefab Place(string path) => MeoPrefab.Create(SmallMap.Id(path), MapEditorAssistant.instance!.lateAwake);
        // Single throws unless the thing has exactly one provider, so a value cannot land on the
        // wrong one.
        static void Set(MeoPrefab thing, string name, object value) => thing.Object.GetAllInChildren<GoPropertyProvider>().Single().SetValue(name, value);
    }

    [Fact]
    public void A_sound_is_heard_as_soon_as_it_is_chosen_in_place_of_another()
    {
        OpenEditor(SmallMap.Make());
        var sound = MeoPrefab.Create(SmallMap.Id("Special/sound"), MapEditorAssistant.instance!.lateAwake);
        var heard = new List<string>();
        AudioOutput.Began += (_, clip) => heard.Add(clip.Name);
        foreach (var chosen in new[] { AssetTable.GetAudioClip(SmallMap.Id("Sounds/siren")), AssetTable.GetAudioClip(SmallMap.Id("Sounds/sea")), AudioAsset.empty })
            sound.Get<GoPropertyProvider>()!.SetValue("audioClip", chosen);
        // Three choices but two sounds: the empty one starts nothing and also stops the sea.
        Assert.Equal(["siren-loop", "sea-loop"], heard);
        Assert.False(sound.GetInChildren<AudioSource>()!.IsPlaying);
    }

    /// <summary>The author sees the camera and can click it, but the camera does not see itself.</summary>
    [Fact]
    public void The_camera_of_the_scenery_does_not_stand_in_its_own_picture()
    {
        OpenEditor(SmallMap.Make());
        var camera = Editor.GetSceneryCamera();
        (camera.Transform.Position, camera.Transform.Rotation) = (Vector3.Zero, Quaternion.Identity);
        var parts = camera.Object.GetAllInChildren<ModelRenderer>();
        // Assert.All passes on an empty list, so this must come first.
        Assert.NotEmpty(parts);
        // With the camera at zero and unturned, Z is the depth in its view. A part that ends
        // before the near plane cannot be drawn.
        Assert.All(parts, part => Assert.InRange(part.Bounds.Max.Z, -10, camera.Get<Camera>()!.Near));
    }
}
