namespace Game;

/// <summary>The lines of a conversation, in a template of its own. <see cref="DialogCanvas"/> plays them.</summary>
public sealed class Conversation : Component
{
    /// <summary>The databases with the portraits of speakers who are shown as drawings, in all their poses.</summary>
    public SpriteActorDatabase[] spriteDatabases = [];
    public List<DialogLine> lines = [];

    [SharedRecord]
    public sealed class DialogLine
    {
        public enum Effect { None, Flash, FadeIn, FadeOut }
        public enum NextLineTrigger { PlayerInput, Automatic, AnimationTriggered }

        /// <summary>Whether the panel with the text is shown. If not, the line has no text, but its sound and effects still play.</summary>
        public bool showDialogPanel = true;
        /// <summary>Whether this line takes the place of the words that are shown already. If not, it follows them.</summary>
        public bool clearText = true;
        /// <summary>The name of the speaker; empty to keep the name that is shown already.</summary>
        public string character = "";
        /// <summary>The words of the line. "\n" begins a new row.</summary>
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

    /// <summary>Makes one of the speakers take a pose.</summary>
    public sealed class ActorAction
    {
        public int actorIndex;
        public string actionName = "";
    }
}
