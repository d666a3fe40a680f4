/*
 * Keeps a polygonal volume in step with its object's transform and hands its data to ActorManager,
 * which holds the record of soldiers inside. Creation builds the bounds; after that, OnFrame
 * refreshes the matrix whenever the transform's version changes. RegisterActorTrigger must come
 * before any question about soldiers, while PointIsInVolume works without it.
 */
namespace Game;

/// <summary>
/// An upright prism of the level: a polygon on the object's own ground, from <see cref="RuntimeData.floor"/> below it to
/// <see cref="RuntimeData.ceiling"/> above. Once registered it also knows which soldiers are inside.
/// </summary>
public sealed partial class TriggerVolume : Component
{
    public RuntimeData data = new();
    /// <summary>Number of the volume in the registry's lists; −1 while nobody watches it.</summary>
    [State] public int actorTriggerIndex = -1;
    private int seenVersion = -1;

    protected override void OnCreated() => UpdateAllData();

    protected override void OnEnabled()
    {
        if (IsRegisteredActorTrigger())
            UpdateActorTriggerData();
    }

    protected override void OnDisabled()
    {
        if (IsRegisteredActorTrigger())
            DisableActorTrigger();
    }

    protected override void OnFrame()
    {
        if (seenVersion != Transform.Version)
            UpdateVolumeTransformData();
    }

    public void UpdateAllData()
    {
        (data.floor, data.ceiling) = (MathF.Max(data.floor, 0), MathF.Max(data.ceiling, 0));
        // Local bounds come first, because the transform step below derives the world bounds from
        // them and sends both to the registry.
        data.GenerateBounds();
        UpdateVolumeTransformData();
    }

    public void UpdateVolumeTransformData()
    {
        seenVersion = Transform.Version;
        data.UpdateTransform(Transform.ToLocal);
        if (IsRegisteredActorTrigger())
            UpdateActorTriggerData();
    }

    public void RegisterActorTrigger()
    {
        if (IsRegisteredActorTrigger())
            return;
        // The index must be stored before the update, which writes to that slot.
        actorTriggerIndex = ActorManager.RegisterTrigger(this);
        UpdateActorTriggerData();
    }

    public bool IsRegisteredActorTrigger() => actorTriggerIndex >= 0;
    public void UpdateActorTriggerData() => Watch(true);
    public void DisableActorTrigger() => Watch(false);

    private void Watch(bool isActive)
    {
        data.actorQueryActive = isActive;
        // RuntimeData is a struct, so the slot gets a copy: later changes to bounds, matrix or
        // flag reach the registry only through another write here.
        if (ActorManager.instance && actorTriggerIndex < ActorManager.instance.activeTriggers.Count)
            ActorManager.instance.activeTriggers[actorTriggerIndex] = data;
    }

    public TriggerVolumeActorState GetActorState() => IsRegisteredActorTrigger() ? ActorManager.instance.triggerStates[actorTriggerIndex]
        : throw new InvalidOperationException("Trigger Volume is not a registered actor trigger");

    /// <summary>
    /// Any team other than 0 gets team 1's count, even −1.
    /// </summary>
    public int GetTeamCount(int team) => team == 0 ? GetActorState().team0Actors : GetActorState().team1Actors;
    public bool ActorIsInside(Actor actor) => GetActorState().GetActorIsInside(actor.actorIndex);
    public bool PointIsInVolume(Vector3 worldPoint) => data.PointIsInVolume(worldPoint);

    public void SetVertexPosition(int index, Vector3 worldPosition)
    {
        data.vertices[index] = data.WorldToLocal(worldPosition).ToVector2XZ();
        // PointIsInVolume rejects places outside the bounds before it tests the outline, so a
        // corner moved outwards would gain no ground with the old bounds.
        data.GenerateBounds();
    }

    public Vector3 GetLocalVertexPosition(int index) => data.vertices[index].ToVector3XZ();
    public Matrix4x4 LocalToWorldMatrix() => Transform.ToWorld;
}
