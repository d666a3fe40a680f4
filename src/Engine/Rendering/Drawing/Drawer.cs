namespace Engine;

/// <summary>
/// Base of the classes that each draw one kind of object, such as meshes or water, into every camera's picture. All drawers are called in turn
/// at each step of a picture, see <see cref="Painter"/>.
/// </summary>
internal abstract class Drawer
{
    /// <summary>Finds out what has to be drawn for the camera and for the sun's shadows, and prepares the data for it.</summary>
    public virtual void Prepare(Picture picture) { }

    public virtual void DrawShadows(Picture picture, int cascade) { }

    public virtual void DrawSolid(Picture picture) { }

    /// <summary>Draws flat marks on opaque objects (decals), such as bullet holes.</summary>
    public virtual void DrawMarks(Picture picture) { }

    /// <summary>Draws transparent objects. This comes after all opaque ones and the sky.</summary>
    public virtual void DrawClear(Picture picture) { }
}
