namespace Game;

/// <summary>A conversation, line by line. A template of its own; <see cref="DialogCanvas"/> plays it.</summary>
public sealed class Conversation : Component
{
    /// <summary>Where painted speakers find their poses.</summary>
    public SpriteActorDatabase[] spriteDatabases = [];
    public List<DialogLine> lines = [];

    [SharedRecord]
    public sealed class DialogLine
    {
        public enum Effect { None, Flash, FadeIn, FadeOut }
        public enum NextLineTrigger { PlayerInput, Automatic, AnimationTriggered }

        /// <summary>Off: the panel is closed and nothing is said.</summary>
        public bool showDialogPanel = true;
        /// <summary>Off: the words follow those that are shown already.</summary>
        public bool clearText = true;
        /// <summary>Empty: the name before stays.</summary>
        public string character = "";
        /// <summary>"\n" begins a new line.</summary>
        public string text = "";
        /// <summary>Who speaks, by his number on the canvas; nobody beyond its ends.</summary>
        public int actorIndex;
        public ActorAction[] actorActions = [];
        public AudioClip? sound;
        public Effect effect;
        public NextLineTrigger nextLineTrigger;
        /// <summary>The line stays at least so long.</summary>
        public float nextLineDelay;
    }

    /// <summary>Somebody takes a pose.</summary>
    public sealed class ActorAction
    {
        public int actorIndex;
        public string actionName = "";
    }
}
