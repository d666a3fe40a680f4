/*
 * Extends the wrench's stroke to loose physics bodies: the first thing in reach is lifted, pushed
 * away and covered in gold. Kinematic bodies, things without a body and misses go to the inherited
 * stroke instead. The gold is applied by a routine that runs on after the stroke, to the whole
 * object that the struck collider belongs to.
 */
namespace Game;

/// <summary>A wrench that turns what it strikes to gold and sends it flying.</summary>
public sealed class SuperWrench : Wrench
{
    private const int HIT_MASK = ~(1 << Projectile.IGNORE_RAYCAST_LAYER);
    private const float LIFT = 0.1f, RISE = 0.05f, FORCE_SHARE = 0.02f, DRAG = 0.2f;

    public Material? goldMaterial;
    public ParticleSystem? cashParticles;

    protected override void ShootMeleeRay()
    {
        var muzzle = configuration.muzzles[0];
        if (!Physics.SphereCast(new Ray(muzzle.Position, muzzle.Forward.Normalized()), radius, out var hit, range, HIT_MASK)
            || hit.Body is not { IsAlive: true, IsKinematic: false } body)
        {
            base.ShootMeleeRay();
            return;
        }
        body.MovePosition(body.Position + new Vector3(0, LIFT, 0));
        // VelocityChange disregards mass, so light and heavy bodies gain the same speed: a force
        // of 500 gives about 10 metres per second.
        body.AddForceAtPosition((Transform.Forward + new Vector3(0, RISE, 0)) * (force * FORCE_SHARE), hit.Point, ForceMode.VelocityChange);
        body.Drag = body.AngularDrag = DRAG;
        PlaySound(hitSound);
        HitSomething(hit.Collider);
    }

    private void HitSomething(Collider struck)
    {
        if (cashParticles)
            cashParticles.Play();
        Run(ApplyMaterial(FindHighestParent(struck.Transform)));
    }

    /// <summary>Finds the topmost object that contains a part, but not the ones that contain the whole level.</summary>
    private static Transform FindHighestParent(Transform part)
    {
        var level = part.GetInParents<MapEditorGameAssistant>(includeInactive: true);
        // The climb stops just below the level's own object or its lateAwake object, or else one
        // stroke would gild the whole map. Without a level it goes on to the root.
        while (part.Parent is { IsAlive: true } parent && !(level && (parent == level.Transform || parent.Object == level.lateAwake)))
            part = parent;
        return part;
    }

    private IEnumerator<Wait> ApplyMaterial(Transform thing)
    {
        yield return Wait.Step;
        // The thing may have been destroyed during the wait.
        if (!thing || goldMaterial is null)
            yield break;
        if (thing.Get<Actor>() is { IsAlive: true } soldier)
            soldier.Cover(goldMaterial);
        else
            foreach (var renderer in thing.Object.GetAllInChildren<Renderer>())
                renderer.SharedMaterials = [.. renderer.SharedMaterials.Select(_ => goldMaterial)];
    }
}
