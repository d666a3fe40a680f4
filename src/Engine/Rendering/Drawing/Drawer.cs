namespace Engine;

/// <summary>Draws one kind of thing into every picture. All drawers are called in turn at each step of a picture, see <see cref="Painter"/>.</summary>
internal abstract class Drawer
{
    /// <summary>Finds out what the camera and the sun see, and writes the instances.</summary>
    public virtual void Prepare(Picture picture) { }

    public virtual void DrawShadows(Picture picture, int cascade) { }

    public virtual void DrawSolid(Picture picture) { }

    /// <summary>Draws flat marks on solid things, such as bullet holes.</summary>
    public virtual void DrawMarks(Picture picture) { }

    /// <summary>Draws what lets the background through. This comes after all solid things and the sky.</summary>
    public virtual void DrawClear(Picture picture) { }
}
