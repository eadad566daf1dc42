namespace Q4;

/// <content>Every ability of the game, wherever it comes from.</content>
public sealed partial class ItemManager
{
    readonly Dictionary<long, AbilityData> abilityScript = [];
    readonly Dictionary<long, int> abilityGroupMaxLevelDic = [];

    /// <summary>If two abilities have the same number, the first one stays. Numbers begin at 1.</summary>
    public void AddAbilityData(AbilityData ability, ABILITY_SOURCE source)
    {
        if (ability.idx <= 0 || !abilityScript.TryAdd(ability.idx, ability)) return;
        ability.Init(source);
        abilityGroupMaxLevelDic[ability.m_nGroup] = Math.Max(abilityGroupMaxLevelDic.GetValueOrDefault(ability.m_nGroup, ability.lv),
            ability.lv);
    }

    public AbilityData? GetAbilityData(long id) => abilityScript.GetValueOrDefault(id);

    public int GetAbilityMaxLevel(AbilityData ability) =>
        ability.maxlevel > 0 ? ability.maxlevel : abilityGroupMaxLevelDic.GetValueOrDefault(ability.m_nGroup);
}
