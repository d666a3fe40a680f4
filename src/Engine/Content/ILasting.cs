namespace Engine;

/// <summary>
/// An object that all matches share, such as a material. A script may change it, but only until the match ends; see <see cref="Originals"/>.
/// </summary>
public interface ILasting
{
    /// <summary>Returns a call that gives the object its present values again. Usually these are its public fields.</summary>
    Action Remember() => Originals.FieldsOf(this);
}
