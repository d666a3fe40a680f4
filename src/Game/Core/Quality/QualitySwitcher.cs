namespace Game;

/// <summary>Shows one of two objects, depending on the graphics quality that the player has chosen.</summary>
[ForAuthors("Looks")]
public sealed class QualitySwitcher : Component
{
    /// <summary>The lowest quality setting at which <c>hqObject</c> is shown; below it, <c>lqObject</c> is.</summary>
    public int hqLevel = 5;
    public SceneObject? hqObject, lqObject;
    public SceneObject? activeObject { get; private set; }

    protected override void OnCreated()
    {
        var isHigh = Options.GetDropdown(OptionDropdown.Id.Quality) >= hqLevel;
        hqObject.Switch(isHigh);
        lqObject.Switch(!isHigh);
        activeObject = isHigh ? hqObject : lqObject;
    }
}
