/*
 * Keeps the list of clickable things and the groups that the current view allows, and switches
 * colliders to match. Each thing registers itself when it starts, and CommandRoomMainCamera passes
 * in new groups whenever it sets a view.
 */
namespace Game;

/// <summary>Knows all that can be clicked in the command room, and which groups of it the current view allows.</summary>
public sealed class ClickableManager : Component
{
    public static ClickableManager? instance;

    private readonly List<CommandRoomClickable> clickables = [];
    /// <summary>
    /// Until the first view is set, only things of group 0 get their colliders switched on.
    /// </summary>
    private int[] currentClickableGroups = [0];

    protected override void OnCreated() => instance = this;

    public static void RegisterClickable(CommandRoomClickable clickable)
    {
        if (!instance)
            return;
        instance.clickables.Add(clickable);
        // A thing that registers after a view was set still gets the right state, as it is checked
        // against the groups now in force.
        Refresh(clickable);
    }

    public static void OnClickableGroupsChanged(int[] newClickableGroups)
    {
        if (!instance)
            return;
        instance.currentClickableGroups = newClickableGroups;
        instance.clickables.ForEach(Refresh);
    }

    public static bool IsClickableGroupActive(int group) => instance && instance.currentClickableGroups.Contains(group);
    public static bool IsAnyClickableGroupActive(int[] groups) => Array.Exists(groups, IsClickableGroupActive);

    private static void Refresh(CommandRoomClickable clickable)
    {
        if (IsClickableGroupActive(clickable.clickableGroup))
            clickable.ActivateColliders();
        else
            clickable.DeactivateColliders();
    }
}
