/*
 * Combines what the active layout elements on a widget ask for along one axis. Minimum, preferred
 * and flexible sizes are decided separately, so each may come from a different component. Fitters
 * and stack layouts read the result.
 */
namespace Engine;

/// <summary>The space that a widget needs along one axis, combined from all its layout elements.</summary>
internal readonly record struct LayoutSizes(float Min, float Preferred, float Flexible)
{
    public static LayoutSizes Of(RectTransform widget, int axis)
    {
        var (min, preferred, flexible) = (-1f, -1f, -1f);
        var (minRank, preferredRank, flexibleRank) = (int.MinValue, int.MinValue, int.MinValue);
        var components = widget.Object.Components;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is not ILayoutElement element || !components[i].IsActiveAndEnabled)
                continue;
            var rank = element.LayoutPriority;
            Take(ref min, ref minRank, axis == 0 ? element.MinWidth : element.MinHeight, rank);
            Take(ref preferred, ref preferredRank, axis == 0 ? element.PreferredWidth : element.PreferredHeight, rank);
            Take(ref flexible, ref flexibleRank, axis == 0 ? element.FlexibleWidth : element.FlexibleHeight, rank);
        }
        // An undecided value is still -1 here; it becomes 0, or the minimum in the case of the
        // preferred size, which is never below it.
        min = Math.Max(min, 0);
        return new LayoutSizes(min, Math.Max(min, preferred), Math.Max(flexible, 0));
    }

    private static void Take(ref float best, ref int bestRank, float value, int rank)
    {
        // Negative values leave the choice to other elements: 80 at priority 0 loses to 120 at
        // priority 1, but stands against -1. At equal priority the larger value wins.
        if (value < 0 || rank < bestRank)
            return;
        best = rank > bestRank ? value : Math.Max(best, value);
        bestRank = rank;
    }
}
