/*
 * Checks what the quality level leaves of the scenery, and how a machine is graded. The first test
 * builds a level with things for each scenery group, lets NewGameSetting.Arrange sort them and
 * asks SceneryTrimmer which remain. The second compares grades on both sides of the limits.
 */
using System.Reflection;

namespace Game.Tests;

public sealed class QualityTests : FreshGame
{
    [Theory]
    [InlineData(0, "Low_Tree Low_Tree Low_Tree Other")]
    [InlineData(1, "Low_Tree Low_Tree Low_Tree Low_Tree Low_Tree Low_Tree Low_Tree Low_detall Other ZaiJu")]
    [InlineData(2, "Dapao Low_Tree Low_Tree Low_Tree Low_Tree Low_Tree Low_Tree Low_Tree Low_detall MidStone Mid_CzechHedgehog Mid_cao Mid_mub_TPY Other ZaiJu")]
    public void Weak_machines_see_less_of_the_valley(int quality, string expected)
    {
        Options.dropdowns[OptionDropdown.Id.Quality] = quality;
        var setting = new SceneObject("Scenery").Add<NewGameSetting>();
        var (level, placed) = (new SceneObject("Level"), new List<SceneObject>());
        // Goes through the fields by reflection, so a new group joins the test by itself. A group
        // lists its field's name, and the things placed below bear the same name.
        foreach (var field in typeof(NewGameSetting).GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var group = new SceneObject(field.Name, setting.Object);
            group.Add<SceneryGroup>().things = [field.Name];
            field.SetValue(setting, group);
            // Seven trees, because the lowest quality thins them out instead of removing them:
            // three of the seven remain.
            for (var i = field.Name == "Low_Tree" ? 7 : 1; i > 0; i--)
                placed.Add(new SceneObject(field.Name, level));
        }
        // Belongs to no group, so it has to remain at all three levels.
        placed.Add(new SceneObject("Other", level));
        setting.Arrange(level, placed);
        // Ordinal order does not depend on the system's language. It puts capitals before the
        // underscore and that before small letters, hence MidStone before Mid_cao.
        var seen = placed.Where(SceneryTrimmer.Remains).Select(thing => thing.Name).Order(StringComparer.Ordinal);
        Assert.Equal(expected, string.Join(' ', seen));
    }

    /// <summary>
    /// An Intel device or four processors mean Low however much memory there is. With eight
    /// processors, 6000 and 8000 just reach High, and one less system memory gives Mid; 2000 and
    /// 4000 just reach Mid, and falling below either gives Low.
    /// </summary>
    [Theory]
    [InlineData(true, 16, 16000, 32000, DevicePerformanceLevel.Low)]
    [InlineData(false, 4, 16000, 32000, DevicePerformanceLevel.Low)]
    [InlineData(false, 8, 6000, 8000, DevicePerformanceLevel.High)]
    [InlineData(false, 8, 6000, 7999, DevicePerformanceLevel.Mid)]
    [InlineData(false, 8, 2000, 4000, DevicePerformanceLevel.Mid)]
    [InlineData(false, 8, 1999, 32000, DevicePerformanceLevel.Low)]
    [InlineData(false, 8, 6000, 3999, DevicePerformanceLevel.Low)]
    public void Machines_are_judged_by_their_weakest_part(bool isIntel, int processors, int graphics, int system, DevicePerformanceLevel level) =>
        Assert.Equal(level, DevicePerformanceUtil.GetDevicePerformanceLevel(isIntel, processors, graphics, system));
}
