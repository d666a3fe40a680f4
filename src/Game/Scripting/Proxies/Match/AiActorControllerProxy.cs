namespace Game;

/// <summary>The mind of a bot. It decides for itself again when its movement is released.</summary>
[Proxy("AiActorController")]
public static class AiActorControllerProxy
{
    extension(AiActorController self)
    {
        /// <summary>Metres within which he charges with a weapon for close combat; he must have one.</summary>
        public float meleeChargeRange { get => self.modifier.meleeChargeRange; set => self.modifier.meleeChargeRange = value; }
        public bool canSprint { get => self.modifier.canSprint; set => self.modifier.canSprint = value; }
        public bool canJoinPlayerSquad { get => self.modifier.canJoinPlayerSquad; set => self.modifier.canJoinPlayerSquad = value; }
        public bool ignoreFovCheck { get => self.modifier.ignoreFovCheck; set => self.modifier.ignoreFovCheck = value; }
        public bool alwaysChargeTarget { get => self.modifier.alwaysChargeTarget; set => self.modifier.alwaysChargeTarget = value; }
        /// <summary>Metres above the ground at which he flies; chosen anew with each aircraft that he takes.</summary>
        public float targetFlightAltitude { get => self.targetFlightHeight; set => self.targetFlightHeight = value; }
        public bool hasPath => self.HasPath();
        public bool isDefaultMovementOverridden => self.isDefaultMovementOverridden;
        public bool hasTargetVehicle => self.HasTargetVehicle();
        /// <summary>He is on his way to it.</summary>
        public bool isEnteringVehicle => self.IsEnteringVehicle();
        public Vehicle? targetVehicle => self.targetVehicle;
        public Vector3 lastGotoPoint => self.lastGotoPoint;
        public Vector3 lastWaypoint => self.lastWaypoint;
        public Vector3 currentWaypoint => self.CurrentWaypoint(out var waypoint) ? waypoint : self.lastGotoPoint;

        /// <summary>From now on he goes only where the script sends him.</summary>
        public void OverrideDefaultMovement() => self.OverrideDefaultMovement();
        public void ReleaseDefaultMovementOverride() => self.ReleaseDefaultMovementOverride();
        public void Goto(Vector3 destination) => self.Goto(destination, true);
        /// <summary>Straight on, without looking for a way.</summary>
        public void GotoDirect(Vector3 destination) => self.GotoDirect(destination, true);
        public void CancelPath() => self.CancelPath(true);
        public void GotoAndEnterVehicle(Vehicle? vehicle) => self.GotoAndEnterVehicle(vehicle!, true);
        public void LeaveVehicle() => self.LeaveVehicle(true);
        public bool IsInFOV(Actor? targetActor) => self.CanSeeActorFOV(targetActor!);
        public bool IsInFOV(Vector3 position) => self.CanSeePointFOV(position);
    }
}
