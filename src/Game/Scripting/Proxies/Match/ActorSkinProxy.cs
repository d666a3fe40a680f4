namespace Game;

/// <summary>How the soldiers of a side look: their bodies, and the arms and leg that the player sees of himself.</summary>
[Proxy("ActorSkin")]
public static class ActorSkinProxy
{
    extension(ActorSkin self)
    {
        public string name { get => self.name; set => self.name = value; }
        public ActorSkin.MeshSkin? characterSkin { get => self.characterSkin; set => self.characterSkin = value; }
        public ActorSkin.MeshSkin? armSkin { get => self.armSkin; set => self.armSkin = value; }
        public ActorSkin.MeshSkin? kickLegSkin { get => self.kickLegSkin; set => self.kickLegSkin = value; }
    }

    [Constructor] public static ActorSkin New() => new();
}
