namespace Engine;

internal enum CardThing { Buffer, Texture, VertexArray, Framebuffer, Renderbuffer, Program }

/// <summary>
/// An OpenGL object on the graphics card, such as a buffer or a texture. It is deleted some time after the last reference to it is gone.
/// </summary>
internal sealed class CardObject
{
    private readonly CardThing thing;
    private readonly int generation = Card.Generation;

    public CardObject(CardThing thing)
    {
        this.thing = thing;
        Id = thing switch
        {
            CardThing.Buffer => Card.Gl.GenBuffer(),
            CardThing.Texture => Card.Gl.GenTexture(),
            CardThing.VertexArray => Card.Gl.GenVertexArray(),
            CardThing.Framebuffer => Card.Gl.GenFramebuffer(),
            CardThing.Renderbuffer => Card.Gl.GenRenderbuffer(),
            _ => Card.Gl.CreateProgram(),
        };
    }

    ~CardObject() => Card.Discard(thing, Id, generation);

    public uint Id { get; }

    /// <summary>Whether the object no longer exists because the graphics context was created anew.</summary>
    public bool IsLost => generation != Card.Generation;
}
