namespace Engine;

/// <summary>
/// An object that all matches share, such as a material. A script may change it, but only until the match ends; see <see cref="Originals"/>.
/// </summary>
public interface ILasting
{
    /// <summary>Returns a function that restores the values that the object has now. Usually these are its public fields.</summary>
    Action Remember() => Originals.FieldsOf(this);
}
