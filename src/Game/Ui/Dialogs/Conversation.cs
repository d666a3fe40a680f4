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
        /// <summary>Name of the speaker. Empty: the name that is shown already stays.</summary>
        public string character = "";
        /// <summary>"\n" begins a new line.</summary>
        public string text = "";
        /// <summary>Who speaks, by his number in <see cref="DialogCanvas.actors"/>; nobody when there is no such number.</summary>
        public int actorIndex;
        public ActorAction[] actorActions = [];
        public AudioClip? sound;
        public Effect effect;
        public NextLineTrigger nextLineTrigger;
        /// <summary>Seconds for which the line stays at least.</summary>
        public float nextLineDelay;
    }

    /// <summary>Lets one of the speakers take a pose.</summary>
    public sealed class ActorAction
    {
        public int actorIndex;
        public string actionName = "";
    }
}
