SceneObject.Destroy(Player.actor.activeVehicle.sceneObject)
