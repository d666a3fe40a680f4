/*
 * Turns a set of map objects into a translated heading and sorted, counted row texts, which the
 * sidebar compares with the earlier ones to decide whether its rows must be rebuilt.
 */
namespace Game;

public sealed partial class HierarchySidebarUI
{
    /// <summary>A heading in the editor's list of objects, with one row below it for each kind of object.</summary>
    private sealed class Category
    {
        public readonly string Name;
        public readonly MapEditorObject[] Objects;
        public readonly (string Text, MapEditorObject[] Objects)[] Kinds;

        public Category(string name, MapEditorObject[] objects)
        {
            (Name, Objects) = (multiLangConst.GetValue(name), objects);
            Kinds = [.. objects.GroupBy(thing => thing.GetCategoryName()).OrderBy(kind => kind.Key, StringComparer.InvariantCulture).Select(kind => (TextOf(kind.Key, kind.Count()), kind.ToArray()))];
        }

        public IEnumerable<string> Texts => Kinds.Select(kind => kind.Text).Prepend(Name);

        private static string TextOf(string kind, int count)
        {
            var name = EditorWords.Thing(kind);
            // The count is part of the text, so a kind growing from "Rock" to "Rocks (2)" makes
            // the sidebar rebuild.
            return count == 1 ? name : GameManager.Localized($"{name} ({count})", $"{name}s ({count})");
        }
    }
}
