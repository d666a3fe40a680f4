namespace Game;

/// <summary>
/// Gives its object and all below it the pose of another tree of objects that is built in the same way: a shadow, a second body that moves
/// like the first.
/// </summary>
[ForAuthors("Followers")]
public sealed class CopyHeirarchy : Component
{
    /// <summary>The topmost object of the other tree.</summary>
    public Transform? targetRoot;
    private readonly List<(Transform Own, Transform Partner)> map = new(64);

    protected override void OnCreated()
    {
        if (targetRoot)
            Pair(Transform, targetRoot);
    }

    protected override void OnLateFrame()
    {
        for (var i = 0; i < map.Count; i++)
        {
            var (own, partner) = map[i];
            if (i == 0)
                own.SetPlace(partner.Position, partner.Rotation);
            else
                (own.LocalPosition, own.LocalRotation) = (partner.LocalPosition, partner.LocalRotation);
        }
    }

    private void Pair(Transform own, Transform partner)
    {
        map.Add((own, partner));
        for (var i = 0; i < Math.Min(own.Children.Count, partner.Children.Count); i++)
            Pair(own.Children[i], partner.Children[i]);
    }
}
