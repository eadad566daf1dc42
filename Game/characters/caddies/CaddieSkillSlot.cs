namespace Plumefrolic;

/// <summary>A caddie's slot for a trick.</summary>
/// <param name="Ability">The trick; null if the slot is empty.</param>
/// <param name="NeedLevel">The level that unlocks the slot.</param>
/// <param name="IsOpen">Whether the caddie can learn a trick in it now.</param>
readonly record struct CaddieSkillSlot(AbilityData? Ability, int NeedLevel, bool IsOpen)
{
    /// <param name="place">The index of the slot; 0 is the caddie's own trick, which it has from the start.</param>
    public static CaddieSkillSlot Of(CCaddie caddie, CADDIE_INFO owned, int place)
    {
        if (place == 0) return new CaddieSkillSlot(caddie.GetDefaultSkillData(), 1, false);
        AbilityData? learned = Items.GetAbilityData(owned.skill[place - 1]);
        int need = caddie.GetSkillNeedLevel(place - 1);
        return new CaddieSkillSlot(learned, need, learned is null && owned.level >= need);
    }
}
