namespace Plumefrolic;

/// <summary>What a caddie knows in one of its places for tricks.</summary>
/// <param name="Ability">Null while it knows none there.</param>
/// <param name="NeedLevel">The level that opens the place.</param>
/// <param name="IsOpen">The caddie could learn one now.</param>
readonly record struct CaddieTrick(AbilityData? Ability, int NeedLevel, bool IsOpen)
{
    /// <param name="place">0 for the caddie's own trick, which it knows from the start.</param>
    public static CaddieTrick Of(CCaddie caddie, CADDIE_INFO owned, int place)
    {
        if (place == 0) return new CaddieTrick(caddie.GetDefaultSkillData(), 1, false);
        AbilityData? learned = Items.GetAbilityData(owned.skill[place - 1]);
        int need = caddie.GetSkillNeedLevel(place - 1);
        return new CaddieTrick(learned, need, learned is null && owned.level >= need);
    }
}
