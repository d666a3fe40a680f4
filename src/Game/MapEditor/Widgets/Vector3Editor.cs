/*
 * Keeps a whole vector beside three number fields, which show one axis each. SetValue fills the
 * fields from outside, while an edit in one field goes through Take, which stores the new vector
 * before it tells the listeners.
 */
namespace Game;

/// <summary>An input for three numbers. Only the number that was typed changes; the others keep all their digits.</summary>
public sealed class Vector3Editor : Component
{
    public FloatInput? xInput, yInput, zInput;
    public Text? description;
    public event Action<Vector3>? onValueChanged;
    private Vector3 value;

    public bool isFocused => xInput!.isFocused || yInput!.isFocused || zInput!.isFocused;

    public void SetDescription(string text) => description!.Value = text;
    public void SetLeast(float least) => xInput!.least = yInput!.least = zInput!.least = least;
    public Vector3 GetValue() => value;

    public void SetValue(Vector3 value)
    {
        this.value = value;
        xInput!.SetValue(value.X);
        yInput!.SetValue(value.Y);
        zInput!.SetValue(value.Z);
    }

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnStarted()
    {
        // The handlers read the stored vector when they run, not when they are attached, so edits
        // add up: from (1, 2, 3), typing 5 for y gives (1, 5, 3).
        xInput!.onValueChanged += x => Take(value with { X = x });
        yInput!.onValueChanged += y => Take(value with { Y = y });
        zInput!.onValueChanged += z => Take(value with { Z = z });
    }

    private void Take(Vector3 typed)
    {
        value = typed;
        onValueChanged?.Invoke(value);
    }
}
