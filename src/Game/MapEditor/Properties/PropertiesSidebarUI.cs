namespace Game;

/// <summary>
/// Shows the settings of the selected objects, each in a row that can be edited. For a single object the values are kept up to date while it moves.
/// For several objects, a change applies to all of them, and a row is empty if their values differ.
/// </summary>
public sealed partial class PropertiesSidebarUI : SidebarBase
{
    /// <summary>A row that always shows the current value of its setting.</summary>
    /// <param name="updateValue">Writes the value into the row.</param>
    /// <param name="canUpdate">Whether the value may be written now. It may not while the player is typing in the row.</param>
    private readonly record struct EditorInfo(Action updateValue, Func<bool> canUpdate);

    public RectTransform? layoutPanel;

    private readonly List<EditorInfo> editorsToUpdate = [];
    /// <summary>Whether the rows still belong to an earlier selection. They are only rebuilt when the sidebar is visible.</summary>
    private bool isStale;

    public override void Show()
    {
        base.Show();
        RefreshRows();
    }

    public override void Expand()
    {
        base.Expand();
        RefreshRows();
    }

    protected override void DoInitialize()
    {
        base.DoInitialize();
        editor.onSelectionChanged += SelectionChanged;
        SelectionChanged();
    }

    protected override void OnFrame()
    {
        foreach (var row in editorsToUpdate)
            if (row.canUpdate())
                row.updateValue();
    }

    private void SelectionChanged()
    {
        isStale = true;
        RefreshRows();
    }

    private void RefreshRows()
    {
        if (!isStale || !panel!.IsActive)
            return;
        isStale = false;
        ClearProperties();
        var chosen = editor.GetSelection().GetObjects();
        layoutPanel!.Object.SetActive(chosen.Length > 0);
        if (chosen.Length == 1)
        {
            foreach (var (binding, action) in PlaceOf(chosen[0].Transform))
            {
                editorsToUpdate.Add(AddPropertyEditor(binding));
                // What no handle may change is not typed either: the map's file does not keep it.
                if (chosen[0].IsActionDisabled(action))
                    layoutPanel.Transform.Children[^1].Object.Add<CanvasGroup>().Interactable = false;
            }
            editorsToUpdate.AddRange(BindingsOf(chosen[0]).Where(binding => !binding.hide).Select(AddPropertyEditor));
            return;
        }
        foreach (var alike in chosen.SelectMany(BindingsOf).GroupBy(binding => binding.name))
            if (alike.All(binding => binding.type == alike.First().type))
                AddPropertyEditor(new PropertyBinding([.. alike]));
    }

    private void ClearProperties()
    {
        editorsToUpdate.Clear();
        Utils.DestroyChildren(layoutPanel!.Object);
    }

    private static PropertyBinding[] BindingsOf(SelectableObject thing) => thing.GetOrCreateComponent<PropertyProvider>().GetBindings() ?? [];

    private static (PropertyBinding, MapEditor.Action)[] PlaceOf(Transform place) =>
    [
        (new(typeof(Vector3), "Position", value => place.Position = (Vector3)value!, () => place.Position, new(-3)), MapEditor.Action.Translate),
        (new(typeof(Vector3), "Rotation", value => place.LocalAngles = (Vector3)value!, () => place.LocalAngles, new(-2)), MapEditor.Action.Rotate),
        (new(typeof(Vector3), "Scale", value => place.LocalScale = (Vector3)value!, () => place.LocalScale, new(-1), (ScaleTool.LEAST, float.MaxValue)), MapEditor.Action.Scale),
    ];

    /// <summary>
    /// Applies a value that the player has entered. Successive changes in one row, as when a slider is dragged, are undone in a single step.
    /// </summary>
    private void PropertyChanged(PropertyBinding binding, object? value)
    {
        if (Array.TrueForAll(binding.GetValues(), old => Equals(old, value)))
            return;
        var history = editor.GetActionHistory();
        // After a step back, a new step makes the history forget what was taken back.
        if (!history.CanRedo && history.TopOfUndoStack<SetPropertyAction>() is { } step && step.property == binding)
        {
            step.newValue = value;
            editor.CountChange();
        }
        else
        {
            editor.AddUndoableAction(new SetPropertyAction(binding, value));
        }
        binding.SetValue(value);
    }
}
