namespace Engine;

/// <summary>
/// Arranges children in a row or a column. Each gets at least its minimum, then up to what it prefers; what is left over goes to those that
/// are flexible. In the other direction they fill the whole room unless <see cref="FillsAcross"/> is off.
/// </summary>
public abstract class StackLayout : LayoutGroup
{
    private float spacing;
    private bool fillsAcross = true, setsSizes = true, expands;

    [Setting] public float Spacing { get => spacing; set => Change(ref spacing, value); }
    /// <summary>Whether children are as wide as the column, or as high as the row.</summary>
    [Setting] public bool FillsAcross { get => fillsAcross; set => Change(ref fillsAcross, value); }
    /// <summary>Whether the layout sets the sizes of its children; if not, it only places them.</summary>
    [Setting] public bool SetsSizes { get => setsSizes; set => Change(ref setsSizes, value); }
    /// <summary>Whether all children share the room that is left over, not only flexible ones.</summary>
    [Setting] public bool Expands { get => expands; set => Change(ref expands, value); }

    private protected abstract int Along { get; }

    private protected override LayoutSizes Measure(int axis)
    {
        var (min, preferred, flexible) = (0f, 0f, 0f);
        for (var i = 0; i < Children.Count; i++)
        {
            var child = SizesOf(Children[i], axis);
            if (axis == Along)
                (min, preferred, flexible) = (min + child.Min, preferred + child.Preferred, flexible + child.Flexible);
            else
                (min, preferred, flexible) = (Math.Max(min, child.Min), Math.Max(preferred, child.Preferred), Math.Max(flexible, child.Flexible));
        }
        var extra = PaddingOf(axis) + (axis == Along ? spacing * Math.Max(0, Children.Count - 1) : 0);
        return new LayoutSizes(min + extra, preferred + extra, flexible);
    }

    private protected override void Arrange(int axis)
    {
        if (axis == Along)
            ArrangeAlong(axis);
        else
            ArrangeAcross(axis);
    }

    private void ArrangeAcross(int axis)
    {
        var room = Rect.Size[axis] - PaddingOf(axis);
        foreach (var child in Children)
        {
            var sizes = SizesOf(child, axis);
            var length = !setsSizes ? child.Size[axis] : fillsAcross || sizes.Flexible > 0 ? room : Math.Min(sizes.Preferred, room);
            child.SetSpan(axis, PaddingStart(axis) + (room - length) * AlignOn(axis), length);
        }
    }

    private void ArrangeAlong(int axis)
    {
        var wanted = Measure(axis);
        var room = Rect.Size[axis];
        var between = wanted.Preferred == wanted.Min ? 1 : Math.Clamp((room - wanted.Min) / (wanted.Preferred - wanted.Min), 0, 1);
        var left = Math.Max(0, room - wanted.Preferred);
        var shares = expands ? Children.Count : wanted.Flexible;
        var isShared = setsSizes && shares > 0;
        // Rows begin at the left, columns at the top.
        var at = PaddingStart(axis) + (isShared ? 0 : left * AlignOn(axis));
        if (axis == 1)
            at = room - (PaddingOf(1) - PaddingStart(1)) - (isShared ? 0 : left * (1 - AlignOn(1)));
        foreach (var child in Children)
        {
            var sizes = SizesOf(child, axis);
            var length = Maths.Lerp(sizes.Min, sizes.Preferred, between);
            if (isShared)
                length += left * (expands ? 1 : sizes.Flexible) / shares;
            child.SetSpan(axis, axis == 1 ? at - length : at, length);
            at += (axis == 1 ? -1 : 1) * (length + spacing);
        }
    }

    private LayoutSizes SizesOf(RectTransform child, int axis)
    {
        if (setsSizes)
            return LayoutSizes.Of(child, axis);
        var length = child.Size[axis];
        return new LayoutSizes(length, length, 0);
    }
}

/// <summary>Arranges children from left to right.</summary>
public sealed class RowLayout : StackLayout
{
    private protected override int Along => 0;
}

/// <summary>Arranges children from top to bottom.</summary>
public sealed class ColumnLayout : StackLayout
{
    private protected override int Along => 1;
}
