/*
 * Loads the skill tables and indexes them for lookup by golfer, skill group or animation phase.
 * Parse has to run before the skill lookups return anything, as it fills the dictionaries that
 * they read. Trees, nature skills and default skills refer to a skill only by its group number,
 * which GetSkillByCharGroup turns into a row. Missing keys give null, an empty list or a neutral
 * number instead of an exception.
 */
using static Q4.BinaryParser;

namespace Q4;

/// <summary>
/// The golfers' initial skills, and those that they can learn, according to the tables. The server provides the skills that they have
/// learned.
/// </summary>
public sealed partial class CharacterSkillManager : Singleton<CharacterSkillManager>
{
    /// <summary>
    /// Loaded on construction, unlike the other tables, so golfers can be looked up before Parse.
    /// </summary>
    readonly List<CharacterData> characters = StartLoadData<CharacterData>("CHARACTER_TABLE_data");
    readonly Dictionary<eCHAR_TYPE, List<CharacterSampleVoiceData>> m_characterSampleVoiceDataDic = [];
    /// <summary>
    /// Each list keeps the order of the table, and the first row of a group must be its first level
    /// because GetSkillByCharGroup takes element 0.
    /// </summary>
    readonly Dictionary<int, List<CharacterSkillData>> m_characterSkillDataDicByGroup = [];
    readonly Dictionary<int, List<CharacterSkillTree>> m_characterSkillTreeDic = [];
    readonly Dictionary<int, List<CharacterNatureSkillTree>> m_characterNatureSkillTreeDic = [];
    readonly Dictionary<int, List<CharacterSkillDefaultData>> m_skillDefaultDic = [];
    readonly Dictionary<NATURE_SKILL_ANI_TYPE, CharacterSkillNatureAni> m_characterNatureAniDic = [];
    List<CharacterSkillReset> m_skillResetTableDataList = [];

    /// <summary>
    /// Meant to run once: rows are appended to the grouped lists, so a second run would double
    /// them.
    /// </summary>
    public void Parse()
    {
        foreach (CharacterSkillData level in StartLoadData<CharacterSkillData>("CHARACTER_SKILL_TABLE_data"))
        {
            // Set before the row is registered as an ability, so that it is registered with its
            // maximum.
            level.maxlevel = level.maxSkill;
            Items.AddAbilityData(level, ABILITY_SOURCE.CHARACTER_SKILL);
            m_characterSkillDataDicByGroup.GetOrAddList(level.group_idx).Add(level);
        }
        foreach (CharacterSkillTree treeSlot in StartLoadData<CharacterSkillTree>("CHARACTER_SKILL_TREE_TABLE_data"))
        {
            // Turns "12 15" into 12 and 15. Blank text gives an empty array, meaning no
            // prerequisites; empty pieces are removed because int.Parse would throw on them.
            treeSlot.prior_skill = [.. treeSlot.priorSkillString.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
            m_characterSkillTreeDic.GetOrAddList(treeSlot.group_num).Add(treeSlot);
        }
        foreach (CharacterNatureSkillTree natureSkill in StartLoadData<CharacterNatureSkillTree>("CHARACTER_SKILL_NATURE_TABLE_data"))
            m_characterNatureSkillTreeDic.GetOrAddList(natureSkill.group_num).Add(natureSkill);
        foreach (CharacterSkillDefaultData ownSkill in StartLoadData<CharacterSkillDefaultData>("CHARACTER_SKILL_DEFAULT_TABLE_data"))
            m_skillDefaultDic.GetOrAddList(ownSkill.charId).Add(ownSkill);
        foreach (CharacterSampleVoiceData line in StartLoadData<CharacterSampleVoiceData>("CHARACTER_SAMPLE_VOICE_data"))
            m_characterSampleVoiceDataDic.GetOrAddList(line.charType).Add(line);
        // There is one row per phase; a later row with the same type replaces the earlier one.
        foreach (CharacterSkillNatureAni phase in StartLoadData<CharacterSkillNatureAni>("CHARACTER_SKILL_NATURE_ANI_data"))
            m_characterNatureAniDic[phase.ani_type] = phase;
        m_skillResetTableDataList = StartLoadData<CharacterSkillReset>("CHARACTER_SKILL_RESET_TABLE_data");
    }

    public CharacterData? GetCharacterData(eCHAR_TYPE type) => characters.Find(row => row.charType == type);

    public IReadOnlyList<CharacterSampleVoiceData> GetCharacterSampleVoiceDatas(eCHAR_TYPE type) =>
        m_characterSampleVoiceDataDic.GetValueOrDefault(type) ?? [];

    /// <summary>The first level of a skill. Its number stands for all levels.</summary>
    public CharacterSkillData? GetSkillByCharGroup(int groupId) => m_characterSkillDataDicByGroup.GetValueOrDefault(groupId)?[0];

    /// <summary>The same for several; groups without a skill are passed over.</summary>
    public IEnumerable<CharacterSkillData> GetSkillsByCharGroup(IEnumerable<int> groups) =>
        groups.Select(GetSkillByCharGroup).OfType<CharacterSkillData>();

    /// <summary>
    /// Needs an exact match, so a level beyond the last row gives null.
    /// </summary>
    public CharacterSkillData? GetCharacterSkillData(int groupId, int level) =>
        m_characterSkillDataDicByGroup.GetValueOrDefault(groupId)?.Find(row => row.lv == level);

    /// <summary>
    /// The golfer's row names the tree, which lets golfers share one. Without a row, the golfer's
    /// own number is the key.
    /// </summary>
    public IReadOnlyList<CharacterSkillTree> GetSkillTree(eCHAR_TYPE golfer) =>
        m_characterSkillTreeDic.GetValueOrDefault(GetCharacterData(golfer)?.skill_tree_index ?? (int)golfer) ?? [];

    public IReadOnlyList<CharacterNatureSkillTree> GetNatureSkills(eCHAR_TYPE golfer) =>
        m_characterNatureSkillTreeDic.GetValueOrDefault((int)golfer) ?? [];

    public IReadOnlyList<CharacterSkillDefaultData> GetDefaultSkills(eCHAR_TYPE golfer) =>
        m_skillDefaultDic.GetValueOrDefault((int)golfer) ?? [];

    /// <summary>
    /// Both types must match; the first such row counts.
    /// </summary>
    public CharacterSkillReset? GetResetTableData(eSKILL_RESET_TYPE type, eSKILL_RESET_TYPE_SUB subType) =>
        m_skillResetTableDataList.Find(row => row.skillResetType == type && row.skillResetSubType == subType);

    /// <summary>The number of steps that the ring makes in a phase of the draw, whose duration is random.</summary>
    public int GetNatureStepCount(NATURE_SKILL_ANI_TYPE phase) => m_characterNatureAniDic.GetValueOrDefault(phase) is { } animation
        ? RandomSource.Shared.Range(animation.min_move, animation.max_move + 1) * animation.speed : 0;

    /// <summary>
    /// At least 1, even if the phase has no row or its speed is 0.
    /// </summary>
    public float GetNatureSpeed(NATURE_SKILL_ANI_TYPE phase) => Math.Max(1, m_characterNatureAniDic.GetValueOrDefault(phase)?.speed ?? 1);
}
