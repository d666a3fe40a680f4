namespace Engine;

/// <summary>
/// Base of the classes that each draw one kind of object, such as meshes or water, into every camera's picture. All drawers are called in turn
/// at each step of a picture, see <see cref="Painter"/>.
/// </summary>
internal abstract class Drawer
{
    /// <summary>Finds out what the camera and the sun see, and writes the instances.</summary>
    public virtual void Prepare(Picture picture) { }

    public virtual void DrawShadows(Picture picture, int cascade) { }

    public virtual void DrawSolid(Picture picture) { }

    /// <summary>Draws flat marks on opaque objects (decals), such as bullet holes.</summary>
    public virtual void DrawMarks(Picture picture) { }

    /// <summary>Draws transparent objects. This comes after all opaque ones and the sky.</summary>
    public virtual void DrawClear(Picture picture) { }
}
