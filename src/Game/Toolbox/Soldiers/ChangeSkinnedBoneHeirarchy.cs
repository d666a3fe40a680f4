namespace Game;

/// <summary>Attaches clothes to the body that is their parent: each of their bones follows the body's bone with the same name.</summary>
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

    /// <summary>Finds an object with this name at any depth below another one. Children are searched before grandchildren.</summary>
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
