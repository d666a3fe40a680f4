/*
 * Gives fixed replies where a bot has no input device to read, and ignores notices that call for
 * no reaction from him. He looks, sprints and changes stance through the state kept in the other
 * parts of the class, so nothing here depends on that state except the weapon parent.
 */
namespace Game;

/// <summary>Answers to questions that an <see cref="Actor"/> asks its controller, as far as they are the same for every bot.</summary>
public sealed partial class AiActorController
{
    public override bool OnGround() => true;
    public override bool ProjectToGround() => true;
    /// <summary>
    /// He aims by turning lookRotation towards a wished direction, so there is no stick or mouse
    /// movement to report.
    /// </summary>
    public override Vector2 AimInput() => default;
    public override float RangeInput() => 0;
    public override bool Jump() => false;
    public override bool Aiming() => false;
    public override bool SwitchFireMode() => false;
    public override bool NextSightMode() => false;
    public override bool PreviousSightMode() => false;
    public override bool DeployParachute() => true;
    public override bool HoldingSprint() => false;
    public override bool IsAirborne() => false;
    /// <summary>
    /// EnableMovement and DisableMovement do nothing, so calling them does not change this answer.
    /// </summary>
    public override bool IsMovementEnabled() => false;
    public override Transform? WeaponParent() => weaponParent;
    public override Transform? TpWeaponParent() => weaponParent;

    public override void SwitchedToWeapon(Weapon? weapon) { }
    public override void ChangeAimFieldOfView(float fov) { }
    public override void DisableInput() { }
    public override void EnableInput() { }
    public override void StartLadder(Ladder ladder) { }
    public override void StartRagdoll() { }
    public override void GettingUp() { }
    public override void ForceChangeStance(Actor.Stance stance) { }
    public override void DisableMovement() { }
    public override void EnableMovement() { }
}
