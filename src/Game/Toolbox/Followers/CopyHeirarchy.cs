namespace Game;

/// <summary>Poses a tree like another one of the same build, child by child.</summary>
public sealed class CopyHeirarchy : Component
{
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
