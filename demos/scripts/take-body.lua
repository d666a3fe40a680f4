for _, soldier in ipairs(ActorManager.GetAliveActorsOnTeam(Player.actor.team)) do
    if soldier.isBot then
        ActorManager.PlayerTakeOverBot(soldier)
        return
    end
end
