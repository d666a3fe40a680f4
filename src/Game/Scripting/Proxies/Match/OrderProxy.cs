using MoonSharp.Interpreter;

namespace Game;

/// <summary>An order for a squad.</summary>
[Proxy("Order")]
public static class OrderProxy
{
    extension(Order self)
    {
        public Order.OrderType type => self.type;
        public SpawnPoint? sourcePoint => self.source;
        public SpawnPoint? targetPoint => self.target;
        public bool isIssuedByPlayer => self.isIssuedByPlayer;
        public int basePriority { get => self.basePriority; set => self.basePriority = value; }
        /// <summary>
        /// The effective priority: <c>basePriority</c>, changed by the squads that follow the order already and by how the battle stands.
        /// </summary>
        public int priority => self.GetPriority();
        public bool hasOverrideTargetPosition => self.hasOverrideTargetPosition;
        public Vector3 GetOverrideTargetPosition() => self.overrideTargetPosition;
        public void SetOverrideTargetPosition(Vector3 position) => self.SetOverrideTargetPosition(position);
        public void DropOverrideTargetPosition() => self.DropOverrideTargetPosition();
    }

    public static Order Create(Order.OrderType type, SpawnPoint? source, SpawnPoint? target) => new(type, source!, target, true);

    public static Order Create(Order.OrderType type, SpawnPoint? source, SpawnPoint? target, Vector3 overridePosition)
    {
        var order = Create(type, source, target);
        order.SetOverrideTargetPosition(overridePosition);
        return order;
    }

    /// <summary>Sends a squad to a place.</summary>
    public static Order CreateMoveOrder(Vector3 targetPosition) => Create(Order.OrderType.Move, null, null, targetPosition);
}
