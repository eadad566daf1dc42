namespace Plumefrolic;

/// <summary>A caddie's slot for a trick.</summary>
/// <param name="Ability">The trick; null if the slot is empty.</param>
/// <param name="RequiredLevel">The level that unlocks the slot.</param>
/// <param name="IsOpen">Whether the caddie can learn a trick in it now.</param>
readonly record struct CaddieSkillSlot(AbilityData? Ability, int RequiredLevel, bool IsOpen)
{
    /// <param name="slotIndex">The index of the slot; 0 is the caddie's own trick, which it has from the start.</param>
    public static CaddieSkillSlot Create(CCaddie caddie, CADDIE_INFO ownedCaddie, int slotIndex)
    {
        if (slotIndex == 0) return new CaddieSkillSlot(caddie.GetDefaultSkillData(), 1, false);
        AbilityData? learnedSkill = Items.GetAbilityData(ownedCaddie.skill[slotIndex - 1]);
        int requiredLevel = caddie.GetSkillNeedLevel(slotIndex - 1);
        return new CaddieSkillSlot(learnedSkill, requiredLevel, learnedSkill is null && ownedCaddie.level >= requiredLevel);
    }
}
