/*
 * Checks the options from the stored preference to the effect in the game. Tests change a slider,
 * toggle or dropdown, let Save or Apply carry it out, and read the result from Options, Quality or
 * a scene object. Several need a GameManager first and get it from GameManagerTests.Make.
 */
namespace Game.Tests;

public sealed class OptionsTests : FreshGame
{
    [Fact]
    public void A_change_counts_at_once_and_outlives_the_game_only_when_saved()
    {
        GameManagerTests.Make();
        Options.SetSlider(OptionSlider.Id.Fov, 77);
        Options.toggles[OptionToggle.Id.AutoReload] = false;
        Options.Save();
        Options.SetSlider(OptionSlider.Id.Fov, 88);
        Assert.Equal(88, Options.GetSlider(OptionSlider.Id.Fov));

        // Loading drops the unsaved 88 and brings back the stored 77.
        Options.sliders.Load();
        Options.toggles.Load();
        Preferences.Forget();
        Assert.Equal(77, Options.GetSlider(OptionSlider.Id.Fov));
        Assert.False(Options.GetToggle(OptionToggle.Id.AutoReload));
        // Sliders are stored as floats under "s_" and toggles as whole numbers under "t_". The
        // default 5 shows that the 0 was really stored and not just absent.
        Assert.Equal((77f, 0), (Preferences.Get("s_Fov", 0f), Preferences.Get("t_AutoReload", 5)));
    }

    [Fact]
    public void Only_a_stored_one_is_on()
    {
        Preferences.Set("t_ToggleAim", 2);
        // A toggle is a stored number, and 2 does not count as on.
        Assert.False(Options.GetToggle(OptionToggle.Id.ToggleAim));
    }

    /// <summary>Written by hand, or by a broken disk.</summary>
    [Theory]
    [InlineData("s_MouseSensitivity", float.NaN)]
    [InlineData("s_MouseSensitivity", float.PositiveInfinity)]
    [InlineData("s_Fov", -5f)]
    [InlineData("s_SfxVolume", -1f)]
    [InlineData("QualityLv", int.MinValue)]
    [InlineData("playerLevel", int.MinValue)]
    public void What_makes_no_sense_counts_as_absent(string key, object value)
    {
        // The theory hands over a boxed value; it must be stored with its own type, as the options
        // read floats and whole numbers separately.
        if (value is float number)
            Preferences.Set(key, number);
        else
            Preferences.Set(key, (int)value);
        var registry = new SceneObject("registry");
        registry.Add<ActorManager>();
        registry.Add<Progress>();
        // One case spoils one key, yet all five values are compared: the spoilt one must fall back
        // to its default and the others must not suffer.
        Assert.Equal((0.5f, 90, 1, 0, 1), (Options.GetSlider(OptionSlider.Id.MouseSensitivity), Options.GetSlider(OptionSlider.Id.Fov),
            Options.GetSlider(OptionSlider.Id.SfxVolume), Options.GetDropdown(OptionDropdown.Id.Quality), ActorManager.instance.playerLevel));
    }

    [Theory]
    [InlineData(0, 200)]
    [InlineData(1, 400)]
    [InlineData(2, 400)]
    public void Draw_distance(int step, float metres)
    {
        GameManagerTests.Make();
        // The dropdown holds only a step. Apply turns it into metres, and steps 1 and 2 both give
        // 400.
        Options.dropdowns[OptionDropdown.Id.DrawDistance] = step;
        Options.Apply(startup: false);
        Assert.Equal(metres, Options.maxDrawDistance);
    }

    /// <summary>
    /// Bloom needs both a level above 0 and the player's wish: the first case lacks the level, the
    /// second the wish. Smooth edges depend on the level alone.
    /// </summary>
    [Theory]
    [InlineData(0, 1, false)]
    [InlineData(2, 0, false)]
    [InlineData(2, 1, true)]
    public void Pictures_are_as_rich_as_the_player_wants_them(int level, int bloom, bool glows)
    {
        GameManagerTests.Make();
        Options.dropdowns[OptionDropdown.Id.Quality] = level;
        Options.dropdowns[OptionDropdown.Id.Bloom] = bloom;
        Options.Apply(startup: false);
        Assert.Equal((level, glows, level > 0), (Quality.Level, Quality.Bloom, Quality.SmoothEdges));
    }

    [Fact]
    public void Vehicles_that_stand_there_follow_the_field_of_view()
    {
        GameManagerTests.Make();
        var eyes = new SceneObject("eyes");
        var view = eyes.Add<Camera>();
        eyes.Add<VehicleFov>();
        Options.SetSlider(OptionSlider.Id.VehicleFov, 98);
        // The camera is there before the slider moves, and no frame is played, so Save itself must
        // reach it.
        Options.Save();
        Assert.Equal(98, view.FieldOfView);
    }

    [Fact]
    public void The_ground_of_a_scene_is_thinned_out_once()
    {
        GameManagerTests.Make();
        var terrain = new SceneObject("ground").Add<Terrain>();
        var rain = new SceneObject("rain") { Tag = "Weather" };
        Options.dropdowns[OptionDropdown.Id.TerrainQuality] = 1;
        Options.dropdowns[OptionDropdown.Id.VegetationDensity] = 2;
        Options.toggles[OptionToggle.Id.WeatherEffects] = false;
        Options.ApplyAtEndOfFrame();
        Play(1 / 60f);
        // Saving applies the options again after the end of the frame did. The density must stay
        // at 0.6 and not be reduced a second time.
        Options.Save();
        Assert.Equal((20f, 0.6f, 80f, false), (terrain.PixelError, terrain.DetailDensity, terrain.DetailDistance, rain.IsActive));
    }

    /// <summary>
    /// A full slider leaves the sound unchanged at 0. Half gives -7.94, quieter than the -6.02 of
    /// 20 * log10(0.5), and zero ends at -79 instead of minus infinity.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(0.5, -7.94)]
    [InlineData(0, -79)]
    public void Volume_in_decibels(float slider, float expected) => Assert.Equal(expected, Options.VolumeDB(slider), 0.01f);
}
