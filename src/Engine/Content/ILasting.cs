namespace Engine;

/// <summary>
/// Something that all matches share. A script may change it, for the match at hand and for everybody in it; see <see cref="Originals"/>.
/// </summary>
public interface ILasting
{
    /// <summary>What gives it its present values again. Usually these are its public fields.</summary>
    Action Remember() => Originals.FieldsOf(this);
}
