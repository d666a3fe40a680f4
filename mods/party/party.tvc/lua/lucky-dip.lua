-- Each kill puts another weapon into the winner's hands.

behaviour("LuckyDip")

function LuckyDip:Start()
    self.everybody = self.script.mutator:GetConfigurationBool("everybody")
    self.weapons = {}
    for _, entry in ipairs(WeaponManager.allWeapons) do
        if entry.slot == WeaponSlot.Primary then self.weapons[#self.weapons + 1] = entry end
    end
    GameEvents.onActorDied:AddListener(self, "Draw")
end

function LuckyDip:Draw(actor, killer, isSilentKill)
    if killer and killer ~= actor and not isSilentKill and not killer.isDead and (killer.isPlayer or self.everybody) then
        killer:EquipNewWeaponEntry(self.weapons[Random.Range(1, #self.weapons + 1)], 0, true)
    end
end
