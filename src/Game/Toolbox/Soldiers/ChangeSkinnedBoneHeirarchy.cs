namespace Game;

/// <summary>Makes clothes move with the body that is their parent: they follow those of its bones that have the same names as their own.</summary>
[ForAuthors("Soldiers")]
public sealed class ChangeSkinnedBoneHeirarchy : Component
{
    protected override void OnEnabled()
    {
        if (Get<SkinnedRenderer>() is not { IsAlive: true } renderer || Transform.Parent is not { IsAlive: true } body)
            return;
        var bones = new Transform[renderer.Bones.Length];
        for (var i = 0; i < bones.Length; i++)
        {
            var name = renderer.Bones[i].Name;
            Log.Info("Matching " + name);
            if (FindDeepChild(body, name) is not { IsAlive: true } bone)
            {
                Log.Error("Could not match bone " + name);
                return;
            }
            bones[i] = bone;
        }
        Log.Info("Bone references updated!");
        renderer.Bones = bones;
    }

    /// <summary>Finds an object below another one by its name. Children come before grandchildren.</summary>
    public static Transform? FindDeepChild(Transform parent, string name)
    {
        foreach (var child in parent.Children)
            if (child.Name == name)
                return child;
        foreach (var child in parent.Children)
            if (FindDeepChild(child, name) is { IsAlive: true } found)
                return found;
        return null;
    }
}
