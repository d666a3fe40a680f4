namespace Game;

/// <summary>Some soldiers who go together and follow the same order.</summary>
[Proxy("Squad")]
public static class SquadProxy
{
    extension(Squad self)
    {
        public Actor[] members => [.. self.members.Select(member => member.actor)];
        public Actor? leader => self.Leader() is { IsAlive: true } first ? first.actor : null;
        public bool hasPlayerLeader => self.HasPlayerLeader();
        public Order? order => self.order;
        public Vehicle? squadVehicle => self.squadVehicle;
        public Actor? attackTarget { get => self.attackTarget; set => self.attackTarget = value; }

        /// <summary>
        /// Gives the squad an order. Fails when the order lacks what its type needs: a place to go to, a base to patrol or repair, or
        /// waypoints, which only the game's own patrols have.
        /// </summary>
        public void AssignOrder(Order? order)
        {
            if (order?.Missing is { } missing)
                throw new ArgumentException($"an order of type {order.type} needs {missing}");
            self.AssignOrder(order);
        }

        public void SetFormation(Squad.FormationType formation) => self.SetFormation(formation);
        public void SetRandomFormation() => self.SetRandomFormation();
        /// <summary>Gives each follower a place in the squad's formation, in metres relative to the leader.</summary>
        public void SetCustomFormation(Vector2[] formation) =>
            self.SetCustomFormation(formation.Length > 0 ? formation : throw new ArgumentException("a formation has at least one place"));
        public void SetFormationSize(float formationWidth, float formationDepth) => self.SetFormationSize(formationWidth, formationDepth);

        public void AddMember(Actor? newMember)
        {
            if (newMember!.controller.GetSquad() != self)
                newMember.controller.ChangeToSquad(self);
        }

        /// <summary>Takes a soldier out of the squad. He then gets a squad of his own.</summary>
        public void RemoveMember(Actor? member)
        {
            if (self.IsMember(member!))
                self.SplitSquad([member!.controller]);
        }

        /// <summary>
        /// Splits some members off into a new squad: this many, or those in the list. If the player is among them, he leads the
        /// new squad.
        /// </summary>
        public Squad? SplitSquad(int count) => self.KickMembersFromSquad(count);
        public Squad? SplitSquad(Actor[] membersToDrop) => self.SplitSquad([.. membersToDrop.OrderBy(actor => actor.aiControlled).Select(actor => actor.controller)]);
    }

    /// <summary>Makes a squad of these soldiers. The player is left out: nobody else commands him.</summary>
    public static Squad Create(List<Actor> actors)
    {
        actors.RemoveAll(actor => actor == ActorManager.instance.player);
        if (actors.Count == 0)
            throw new ArgumentException("a squad has at least one soldier");
        return new Squad(actors);
    }
}
