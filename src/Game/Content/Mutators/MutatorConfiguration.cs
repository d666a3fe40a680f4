/*
 * Keeps a mutator's settings in one array per kind and joins them for code that treats all kinds
 * alike.
 */
namespace Game;

/// <summary>The settings of a mutator. Menus and saved configurations write straight into them.</summary>
public sealed class MutatorConfiguration
{
    public MutatorConfigurationLabel[] labels = [];
    public IntegerConfigurationField[] integers = [];
    public FloatConfigurationField[] floats = [];
    public RangeConfigurationField[] ranges = [];
    public StringConfigurationField[] strings = [];
    public BoolConfigurationField[] bools = [];
    public DropdownConfigurationField[] dropdowns = [];

    /// <summary>
    /// Grouped by kind, not by orderPriority. The entries are the fields themselves, so writing to
    /// one changes the setting.
    /// </summary>
    public IEnumerable<MutatorConfigurationSortableField> GetAllFields() => [.. labels, .. integers, .. floats, .. ranges, .. strings, .. bools, .. dropdowns];

    public bool HasAnyFields() => GetAllFields().Any();
}
