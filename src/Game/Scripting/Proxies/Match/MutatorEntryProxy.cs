namespace Game;

/// <summary>A mutator with the settings that the player chose for it.</summary>
[Proxy("Mutator")]
public static class MutatorEntryProxy
{
    extension(MutatorEntry self)
    {
        public string name => self.name;
        public string description => self.description;
        public float GetConfigurationInt(string id) => Find(self.configuration.integers, id)?.value ?? 0;
        public float GetConfigurationFloat(string id) => Find(self.configuration.floats, id)?.value ?? 0;
        public string GetConfigurationString(string id) => Find(self.configuration.strings, id)?.value ?? "";
        public bool GetConfigurationBool(string id) => Find(self.configuration.bools, id)?.value ?? false;
        public float GetConfigurationRange(string id) => Find(self.configuration.ranges, id)?.value.value ?? 0;
        /// <summary>The index of the entry that the player has chosen in a dropdown list, counted from 0.</summary>
        public int GetConfigurationDropdown(string id) => Find(self.configuration.dropdowns, id)?.value.index ?? 0;
    }

    private static T? Find<T>(T[] fields, string id) where T : MutatorConfigurationSortableField
    {
        var found = Array.Find(fields, field => field.id == id);
        if (found is null)
            TolvanscriptManager.engine.Complain("No configuration found with id " + id);
        return found;
    }
}
