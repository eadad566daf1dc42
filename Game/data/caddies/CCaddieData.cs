/*
 * Keeps the caddie tables in memory: caddies, levels, skills, the abilities each skill slot may
 * hold, and clothes. Parse clears and refills each collection, and the lookups then return null,
 * or an empty result, for unknown keys. Skills and clothes are also registered with Items, so the
 * same rows can be found there as abilities and as items. A skill is reached in steps: the caddie
 * names a set for each slot, the set lists ability groups, and a group holds one row per level.
 */
namespace Plumefrolic;

/// <summary>All caddies, with what they wear and learn.</summary>
public sealed partial class CCaddieData : Singleton<CCaddieData>
{
    /// <summary>
    /// Ordered, because GetCaddieDic promises the order of the table.
    /// </summary>
    readonly OrderedDictionary<eCADDIE_TYPE, CCaddie> m_CDicCaddieData = [];
    readonly Dictionary<int, CCaddieLevel> m_CDicCaddieLevelData = [];
    /// <summary>
    /// Keyed by ability group; each list holds the levels of that ability.
    /// </summary>
    readonly Dictionary<long, List<CCaddieSkill>> m_CDicCaddieSkillData = [];
    /// <summary>
    /// Keyed by the set number that a caddie's skill slot names; the values are ability groups,
    /// which are keys of m_CDicCaddieSkillData.
    /// </summary>
    readonly Dictionary<int, List<long>> m_CDicCaddieSkillGroupData = [];
    /// <summary>
    /// First by part of the body, then by costume id.
    /// </summary>
    readonly OrderedDictionary<eCADDIE_COSTUME, Dictionary<long, CCaddieCostume>> m_CDicCaddieCostumeData = [];

    /// <summary>Reads the tables again. Items must be loaded first, because caddies add their own clothes and abilities.</summary>
    public void Parse()
    {
        // Has to come before ParseEvolution, which goes through the caddies loaded here.
        ParseCaddie();
        ParseSkill();
        ParseCostume();
        ParseAdvice();
        ParseEvolution();
    }

    void ParseCaddie()
    {
        m_CDicCaddieData.Clear();
        foreach (CCaddie caddie in BinaryParser.StartLoadData<CCaddie>("CADDIE_TABLE_data"))
        {
            // MAX in the table means that the caddie refers to itself, so later code can use both
            // fields without testing for it.
            if (caddie.reftype == eCADDIE_TYPE.MAX) caddie.reftype = caddie.type;
            if (caddie.voicecaddie == eCADDIE_TYPE.MAX) caddie.voicecaddie = caddie.type;
            // If a type or level occurs twice, the first row is kept.
            m_CDicCaddieData.TryAdd(caddie.type, caddie);
        }
        m_CDicCaddieLevelData.Clear();
        foreach (CCaddieLevel level in BinaryParser.StartLoadData<CCaddieLevel>("CADDIE_LEVEL_TABLE_data"))
            m_CDicCaddieLevelData.TryAdd(level.level, level);
    }

    void ParseSkill()
    {
        m_CDicCaddieSkillData.Clear();
        foreach (CCaddieSkill skill in BinaryParser.StartLoadData<CCaddieSkill>("CADDIE_SKILL_TABLE_data"))
        {
            m_CDicCaddieSkillData.GetOrAddList(skill.group).Add(skill);
            // GetSkillAtRank finds a learned ability through Items and recognises it as a
            // CCaddieSkill, which works only because the rows are registered here.
            Items.AddAbilityData(skill, ABILITY_SOURCE.CADDIE_SKILL);
        }
        m_CDicCaddieSkillGroupData.Clear();
        foreach (CCaddieSkillGroup member in BinaryParser.StartLoadData<CCaddieSkillGroup>("CADDIE_SKILL_GROUP_TABLE_data"))
        {
            List<long> abilities = m_CDicCaddieSkillGroupData.GetOrAddList(member.id);
            // Leaves out repeated rows, so each ability group is listed once per set.
            if (!abilities.Contains(member.ability_group)) abilities.Add(member.ability_group);
        }
    }

    /// <summary>The same rows are clothes of a caddie and items that can be owned.</summary>
    void ParseCostume()
    {
        m_CDicCaddieCostumeData.Clear();
        // The same costumes by id alone, since the item rows read below are matched without
        // knowing their part.
        var clothes = new Dictionary<int, CCaddieCostume>();
        foreach (CCaddieCostume costume in BinaryParser.StartLoadData<CCaddieCostume>("CADDIE_COSTUME_TABLE_data"))
        {
            if (!m_CDicCaddieCostumeData.ContainsKey(costume.costumetype)) m_CDicCaddieCostumeData[costume.costumetype] = [];
            m_CDicCaddieCostumeData[costume.costumetype].TryAdd(costume.idx, costume);
            clothes.TryAdd(costume.idx, costume);
        }
        // Reads the table a second time, now as items. An item takes its type and price from the
        // costume with the same id, so this loop has to follow the one that fills clothes.
        foreach (ItemData item in BinaryParser.StartLoadData<ItemData>("CADDIE_COSTUME_TABLE_data"))
        {
            if (clothes.TryGetValue(item.table_idx, out CCaddieCostume? costume))
                (item.type, item.buyCostumeCost) = (InventoryManager.CaddieCostumeToITEMTYPE(costume.costumetype), costume.buyCostumeCost);
            // Also runs for an item without a matching costume, which then keeps the type it was
            // loaded with.
            Items.AddItemToIndexDic(item.table_idx, item);
        }
    }

    /// <summary>In the order of the table.</summary>
    public IReadOnlyDictionary<eCADDIE_TYPE, CCaddie> GetCaddieDic() => m_CDicCaddieData;

    public CCaddie? GetCaddie(eCADDIE_TYPE type) => m_CDicCaddieData.GetValueOrDefault(type);

    public CCaddieLevel? GetCaddieLevel(int level) => m_CDicCaddieLevelData.GetValueOrDefault(level);

    /// <param name="maxlevel">Returns the highest level, ignoring the given one.</param>
    public CCaddieSkill? GetCaddieSkillByGroup(long group, int level, bool maxlevel = false) =>
        m_CDicCaddieSkillData.GetValueOrDefault(group)?.Find(skill => skill.lv == (maxlevel ? skill.maxlevel : level));

    /// <summary>The improved version of a learned ability after a rise in rank.</summary>
    public long GetSkillAtRank(long ability, int rank) =>
        Items.GetAbilityData(ability) is CCaddieSkill learnedSkill && GetCaddieSkillByGroup(learnedSkill.group, rank) is { } upgradedSkill
        ? upgradedSkill.idx : ability;

    /// <summary>All abilities that the caddie's skill slots can hold. Without a first slot there are none.</summary>
    public List<long> GetCaddieSkillGroupList(eCADDIE_TYPE type) =>
        GetCaddie(type) is { } caddie && m_CDicCaddieSkillGroupData.ContainsKey(caddie.skill_1)
            ? [.. new[] { caddie.skill_1, caddie.skill_2, caddie.skill_3 }
                .SelectMany(set => m_CDicCaddieSkillGroupData.GetValueOrDefault(set) ?? []).Distinct()]
            : [];

    /// <summary>The levels at which a caddie may learn an ability: not every skill slot can hold each.</summary>
    public IEnumerable<int> GetSkillUnlockLevels(CCaddie caddie, long group) => Enumerable.Range(0, caddie.GetSkillSlotCount())
        .Where(slot => m_CDicCaddieSkillGroupData.GetValueOrDefault(caddie.GetSkillSet(slot))?.Contains(group) == true)
        .Select(caddie.GetSkillNeedLevel);

    /// <summary>
    /// Null if the table has no clothes for the part.
    /// </summary>
    public IReadOnlyDictionary<long, CCaddieCostume>? GetCaddieCostumeDictionary(eCADDIE_COSTUME part) =>
        m_CDicCaddieCostumeData.GetValueOrDefault(part);

    /// <summary>
    /// Null if either the part or the id is unknown; an id that exists under another part is not
    /// found.
    /// </summary>
    public CCaddieCostume? GetCaddieCostume(eCADDIE_COSTUME part, long id) => GetCaddieCostumeDictionary(part)?.GetValueOrDefault(id);

    /// <summary>All costumes that can be bought for a caddie.</summary>
    public IEnumerable<CCaddieCostume> GetCostumesForSale(eCADDIE_TYPE caddie) => m_CDicCaddieCostumeData.Values
        .SelectMany(part => part.Values).Where(costume => costume.caddietype == caddie && costume.buyActive)
        .OrderBy(costume => costume.idx);

    /// <summary>
    /// Searches part by part, for callers that know only the id. If two parts share an id, the part
    /// that appears first in the table wins.
    /// </summary>
    public CCaddieCostume? GetCaddieCostumeByIdx(int id)
    {
        foreach (Dictionary<long, CCaddieCostume> costumes in m_CDicCaddieCostumeData.Values)
            if (costumes.TryGetValue(id, out CCaddieCostume? costume)) return costume;
        return null;
    }
}
