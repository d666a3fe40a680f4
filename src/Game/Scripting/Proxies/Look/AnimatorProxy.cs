/*
 * Gives scripts an Animator under the member names that they expect, and passes most calls
 * straight on to it. The real work lies in converting units: the animator takes start times as a
 * part of a state's length and fades in seconds, so PartOf and SecondsOf translate where a
 * script's method counts the other way. Hips, Named and these two are private helpers on which the
 * public members rely. Members that the engine has no use for either keep what was assigned in
 * KeptValues or give a fixed answer, so that scripts using them do not fail.
 */
namespace Game;

/// <summary>
/// Animates a body according to its controller. Parameters and states are given by name, or by the number that StringToHash returns for the name.
/// </summary>
[Proxy("Animator")]
public static class AnimatorProxy
{
    extension(Animator self)
    {
        public AnimatorController? runtimeAnimatorController { get => self.Controller; set => self.Controller = value; }
        public float speed { get => self.Speed; set => self.Speed = value; }
        public bool applyRootMotion { get => self.ApplyRootMotion; set => self.ApplyRootMotion = value; }
        public bool fireEvents { get => self.FireEvents; set => self.FireEvents = value; }
        public AnimatorUpdateMode updateMode { get => self.UpdateMode; set => self.UpdateMode = value; }
        public AnimatorCullingMode cullingMode { get => self.CullingMode; set => self.CullingMode = value; }
        public int layerCount => self.LayerCount;
        public int parameterCount => self.ParameterCount;
        public bool isHuman => self.IsHuman;
        public bool isInitialized => self.IsInitialized;
        // Reports the applyRootMotion setting itself, so it changes as soon as a script sets that.
        public bool hasRootMotion => self.ApplyRootMotion;
        public Vector3 velocity => self.Velocity;
        public Vector3 angularVelocity => self.AngularVelocity;
        public Vector3 deltaPosition => self.DeltaPosition;
        public Quaternion deltaRotation => self.DeltaRotation;
        /// <summary>The position of the hips, or of the object itself if it has none.</summary>
        public Vector3 bodyPosition { get => self.Hips().Position; set => self.Hips().Position = value; }
        // Uses the same fallback as bodyPosition: on a body without living hips, setting this
        // turns the whole object.
        public Quaternion bodyRotation { get => self.Hips().Rotation; set => self.Hips().Rotation = value; }
        // Root means the object's own transform, whatever bones the body has, so setting it moves
        // the whole object and not only the hips.
        public Vector3 rootPosition { get => self.Transform.Position; set => self.Transform.Position = value; }
        public Quaternion rootRotation { get => self.Transform.Rotation; set => self.Transform.Rotation = value; }

        public bool GetBool(string name) => self.GetBool(name);
        // The number is one from StringToHash. Name and number variants exist side by side
        // throughout, so a change to one usually has to be made to its twin as well.
        public bool GetBool(int id) => self.GetBool(id);
        public float GetFloat(string name) => self.GetFloat(name);
        public float GetFloat(int id) => self.GetFloat(id);
        public int GetInteger(string name) => self.GetInteger(name);
        public int GetInteger(int id) => self.GetInteger(id);
        public void SetBool(string name, bool value) => self.SetBool(name, value);
        public void SetBool(int id, bool value) => self.SetBool(id, value);
        public void SetInteger(string name, int value) => self.SetInteger(name, value);
        public void SetInteger(int id, int value) => self.SetInteger(id, value);
        /// <summary>Sets a parameter. With dampTime it changes gradually.</summary>
        public void SetFloat(string name, float value) => self.SetFloat(name, value);
        public void SetFloat(int id, float value) => self.SetFloat(id, value);
        // The fading variant needs both times: dampTime says how slowly the value follows, and
        // deltaTime how much time this call accounts for. It moves the value one step, so it is
        // called repeatedly until the target is reached.
        public void SetFloat(string name, float value, float dampTime, float deltaTime) => self.SetFloat(name, value, dampTime, deltaTime);
        public void SetFloat(int id, float value, float dampTime, float deltaTime) => self.SetFloat(id, value, dampTime, deltaTime);
        public void SetTrigger(string name) => self.SetTrigger(name);
        public void SetTrigger(int id) => self.SetTrigger(id);
        public void ResetTrigger(string name) => self.ResetTrigger(name);
        public void ResetTrigger(int id) => self.ResetTrigger(id);
        // Answers false for whatever name or number is given, without looking at the controller.
        public bool IsParameterControlledByCurve(string name) => false;
        public bool IsParameterControlledByCurve(int id) => false;

        /// <summary>Starts a state at once, from its beginning, or from its middle if normalizedTime is 0.5.</summary>
        public void Play(string stateName, int layer = -1, float normalizedTime = 0) => self.Play(stateName, layer, normalizedTime);
        // The layer goes on to the animator as it is, even the default of -1. Only the length
        // helpers below read a negative layer as layer 0.
        public void Play(int stateNameHash, int layer = -1, float normalizedTime = 0) => self.Play(stateNameHash, layer, normalizedTime);
        // fixedTime is in seconds, but Play wants a part of the state's length. For a state of 2
        // seconds, a fixedTime of 0.5 becomes 0.25.
        public void PlayInFixedTime(string stateName, int layer = -1, float fixedTime = 0) => self.Play(stateName, layer, self.PartOf(stateName, layer, fixedTime));
        // The length can only be looked up by name, so the number is first turned back into one.
        // Starting the state still uses the number.
        public void PlayInFixedTime(int stateNameHash, int layer = -1, float fixedTime = 0) => self.Play(stateNameHash, layer, self.PartOf(self.Named(stateNameHash), layer, fixedTime));
        /// <summary>
        /// Fades into a state. transitionDuration is a part of the current state's length; with CrossFadeInFixedTime it is in seconds.
        /// </summary>
        public void CrossFade(string stateName, float transitionDuration, int layer = -1, float normalizedTime = 0) => self.CrossFade(stateName, self.SecondsOf(transitionDuration, layer), layer, normalizedTime);
        // The duration is measured against the state that the layer is in now, not the one that it
        // fades into. The arguments are worked out before the fade begins, so that state is still
        // the old one.
        public void CrossFade(int stateNameHash, float transitionDuration, int layer = -1, float normalizedTime = 0) => self.CrossFade(stateNameHash, self.SecondsOf(transitionDuration, layer), layer, normalizedTime);
        // The animator's CrossFade takes seconds, so transitionDuration goes through unchanged
        // here, and only fixedTime is converted, by the length of the new state. With a current
        // state of 2 seconds, a duration of 0.25 lasts 0.25 seconds here but 0.5 seconds with
        // CrossFade.
        public void CrossFadeInFixedTime(string stateName, float transitionDuration, int layer = -1, float fixedTime = 0) => self.CrossFade(stateName, transitionDuration, layer, self.PartOf(stateName, layer, fixedTime));
        public void CrossFadeInFixedTime(int stateNameHash, float transitionDuration, int layer = -1, float fixedTime = 0) => self.CrossFade(stateNameHash, transitionDuration, layer, self.PartOf(self.Named(stateNameHash), layer, fixedTime));
        public bool HasState(int layerIndex, int stateID) => self.HasState(layerIndex, stateID);
        public bool IsInTransition(int layerIndex) => self.IsInTransition(layerIndex);
        public int GetLayerIndex(string layerName) => self.GetLayerIndex(layerName);
        public string GetLayerName(int layerIndex) => self.GetLayerName(layerIndex);
        public float GetLayerWeight(int layerIndex) => self.GetLayerWeight(layerIndex);
        public void SetLayerWeight(int layerIndex, float weight) => self.SetLayerWeight(layerIndex, weight);
        public int GetCurrentAnimatorClipInfoCount(int layerIndex) => self.GetClipCount(layerIndex);
        // Outside a transition there is no next state, hence 0.
        public int GetNextAnimatorClipInfoCount(int layerIndex) => self.IsInTransition(layerIndex) ? self.GetClipCount(layerIndex) : 0;

        /// <summary>The point that a hand or foot reaches for. Its weight, from 0 to 1, decides how close it gets to that point.</summary>
        public Vector3 GetIKPosition(LimbGoal goal) => self.GetIkPosition(goal);
        public void SetIKPosition(LimbGoal goal, Vector3 goalPosition) => self.SetIkPosition(goal, goalPosition);
        public Quaternion GetIKRotation(LimbGoal goal) => self.GetIkRotation(goal);
        public void SetIKRotation(LimbGoal goal, Quaternion goalRotation) => self.SetIkRotation(goal, goalRotation);
        public float GetIKPositionWeight(LimbGoal goal) => self.GetIkPositionWeight(goal);
        public void SetIKPositionWeight(LimbGoal goal, float value) => self.SetIkPositionWeight(goal, value);
        public float GetIKRotationWeight(LimbGoal goal) => self.GetIkRotationWeight(goal);
        public void SetIKRotationWeight(LimbGoal goal, float value) => self.SetIkRotationWeight(goal, value);
        /// <summary>The point towards which a knee or elbow bends.</summary>
        public Vector3 GetIKHintPosition(LimbHint hint) => self.GetIkHintPosition((LimbGoal)hint);
        // The cast keeps the number and changes only the type, so RightElbow, number 3, becomes
        // the LimbGoal with number 3. The order of LimbHint must therefore stay in step with that
        // of LimbGoal.
        public void SetIKHintPosition(LimbHint hint, Vector3 hintPosition) => self.SetIkHintPosition((LimbGoal)hint, hintPosition);
        public float GetIKHintPositionWeight(LimbHint hint) => self.GetIkHintPositionWeight((LimbGoal)hint);
        public void SetIKHintPositionWeight(LimbHint hint, float value) => self.SetIkHintPositionWeight((LimbGoal)hint, value);
        public void SetLookAtPosition(Vector3 lookAtPosition) => self.SetLookAtPosition(lookAtPosition);
        // With only the weight given, the head gets a full share of the turn, and the body and
        // eyes none.
        public void SetLookAtWeight(float weight, float bodyWeight = 0, float headWeight = 1, float eyesWeight = 0, float clampWeight = 0.5f) => self.SetLookAtWeight(weight, bodyWeight, headWeight, eyesWeight, clampWeight);
        public Transform? GetBoneTransform(HumanBone humanBoneId) => self.GetBoneTransform(humanBoneId);
        public void SetBoneLocalRotation(HumanBone humanBoneId, Quaternion rotation) => self.SetBoneLocalRotation(humanBoneId, rotation);

        /// <summary>Advances the animation by this many seconds at once.</summary>
        public void Update(float deltaTime) => self.Advance(deltaTime);
        public void Rebind() => self.Rebind();

        // Scripts may call these, but this engine neither records animations nor matches targets.
        public bool layersAffectMassCenter { get => self.Kept(false); set => self.Keep(value); }
        // Kept returns its argument until a script has assigned a value. Values are stored under
        // the property's name, which the compiler fills in, so renaming a property is harmless as
        // long as getter and setter share it.
        public bool linearVelocityBlending { get => self.Kept(false); set => self.Keep(value); }
        public bool logWarnings { get => self.Kept(true); set => self.Keep(value); }
        public bool stabilizeFeet { get => self.Kept(false); set => self.Keep(value); }
        // The f matters: Kept casts the stored object to the type of its argument. With a plain 0
        // that type would be int, and reading after a script had stored a float would throw.
        public float feetPivotActive { get => self.Kept(0f); set => self.Keep(value); }
        public float playbackTime { get => self.Kept(0f); set => self.Keep(value); }
        public float recorderStartTime { get => self.Kept(0f); set => self.Keep(value); }
        public float recorderStopTime { get => self.Kept(0f); set => self.Keep(value); }
        // With no target matching, the pivot and the target are simply where the object is.
        public Vector3 pivotPosition => self.Transform.Position;
        public Vector3 targetPosition => self.Transform.Position;
        public Quaternion targetRotation => self.Transform.Rotation;
        // Fixed answers, the same for every animator and at every moment.
        public float gravityWeight => 0;
        public float humanScale => 1;
        public float leftFeetBottomHeight => 0;
        public float rightFeetBottomHeight => 0;
        public float pivotWeight => 0.5f;
        public bool hasBoundPlayables => self.IsInitialized;
        public bool hasTransformHierarchy => true;
        public bool isMatchingTarget => false;
        public bool isOptimizable => false;
        public void ApplyBuiltinRootMotion() { }
        public void InterruptMatchTarget(bool completeMatch = true) { }
        public void StartPlayback() { }
        public void StopPlayback() { }
        public void StartRecording(int frameCount) { }
        public void StopRecording() { }

        // The pattern fails for a missing bone as well as for one that is no longer alive, and
        // both lead to the object's own transform. The bone is looked up at each use, so a changed
        // body is noticed.
        private Transform Hips() => self.GetBoneTransform(HumanBone.Hips) is { IsAlive: true } hips ? hips : self.Transform;
        // Falls back to an empty name both when there is no controller and when the controller
        // returns null for the number.
        private string Named(int hash) => self.Controller?.NameOf(hash) ?? "";
        // Turns seconds into a part of the state's length. A layer of -1 is read as layer 0, and a
        // length of 0 gives 0 instead of a division by zero. The result is not limited to 1: 3
        // seconds into a state of 2 seconds give 1.5.
        private float PartOf(string state, int layer, float seconds) => self.GetStateLength(state, Math.Max(layer, 0)) is var length and > 0 ? seconds / length : 0;
        // The reverse of PartOf, but for the layer's current state: a part of 0.25 in a state of 2
        // seconds gives 0.5 seconds. If that state's length is 0, so is the result.
        private float SecondsOf(float part, int layer) => part * self.GetStateLength(self.GetState(Math.Max(layer, 0)), Math.Max(layer, 0));
    }

    [Constructor] public static Animator New() => new();
    /// <summary>The number that can be used instead of a name.</summary>
    public static int StringToHash(string name) => Animator.StringToHash(name);
}

/// <summary>The knees and elbows. A point can be set towards which they bend while a hand or foot reaches for something.</summary>
public enum LimbHint { LeftKnee, RightKnee, LeftElbow, RightElbow }
