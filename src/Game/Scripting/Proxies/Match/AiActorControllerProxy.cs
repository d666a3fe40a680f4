namespace Game;

/// <summary>The mind of a bot. A script can take over where he goes; ReleaseDefaultMovementOverride lets him decide again.</summary>
[Proxy("AiActorController")]
public static class AiActorControllerProxy
{
    extension(AiActorController self)
    {
        /// <summary>Metres within which the bot charges at an enemy, if he has a weapon for close combat.</summary>
        public float meleeChargeRange { get => self.modifier.meleeChargeRange; set => self.modifier.meleeChargeRange = value; }
        public bool canSprint { get => self.modifier.canSprint; set => self.modifier.canSprint = value; }
        public bool canJoinPlayerSquad { get => self.modifier.canJoinPlayerSquad; set => self.modifier.canJoinPlayerSquad = value; }
        public bool ignoreFovCheck { get => self.modifier.ignoreFovCheck; set => self.modifier.ignoreFovCheck = value; }
        public bool alwaysChargeTarget { get => self.modifier.alwaysChargeTarget; set => self.modifier.alwaysChargeTarget = value; }
        /// <summary>Metres above the ground at which the bot flies. Each aircraft that he takes sets it anew.</summary>
        public float targetFlightAltitude { get => self.targetFlightHeight; set => self.targetFlightHeight = value; }
        public bool hasPath => self.HasPath();
        public bool isDefaultMovementOverridden => self.isDefaultMovementOverridden;
        public bool hasTargetVehicle => self.HasTargetVehicle();
        /// <summary>Whether the bot is on his way to a vehicle.</summary>
        public bool isEnteringVehicle => self.IsEnteringVehicle();
        public Vehicle? targetVehicle => self.targetVehicle;
        public Vector3 lastGotoPoint => self.lastGotoPoint;
        public Vector3 lastWaypoint => self.lastWaypoint;
        public Vector3 currentWaypoint => self.CurrentWaypoint(out var waypoint) ? waypoint : self.lastGotoPoint;

        /// <summary>Makes the bot go only where the script sends him.</summary>
        public void OverrideDefaultMovement() => self.OverrideDefaultMovement();
        public void ReleaseDefaultMovementOverride() => self.ReleaseDefaultMovementOverride();
        public void Goto(Vector3 destination) => self.Goto(destination, true);
        /// <summary>Sends the bot straight to a place, without looking for a path.</summary>
        public void GotoDirect(Vector3 destination) => self.GotoDirect(destination, true);
        public void CancelPath() => self.CancelPath(true);
        public void GotoAndEnterVehicle(Vehicle? vehicle) => self.GotoAndEnterVehicle(vehicle!, true);
        public void LeaveVehicle() => self.LeaveVehicle(true);
        public bool IsInFOV(Actor? targetActor) => self.CanSeeActorFOV(targetActor!);
        public bool IsInFOV(Vector3 position) => self.CanSeePointFOV(position);
    }
}
