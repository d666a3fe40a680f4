using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A mistake in a content file; <see cref="Line"/> is 0 when no single line is to blame.</summary>
public sealed class ContentException(string reason, int line = 0) : Exception(reason)
{
    public ContentException(string reason, XObject place) : this(reason, ((IXmlLineInfo)place).LineNumber) { }

    public int Line { get; } = line;

    /// <summary>
    /// Whether the mistake makes the whole file useless. Any other mistake in a pack only loses the field or the object that holds it.
    /// </summary>
    public bool CostsAll { get; init; }
}
