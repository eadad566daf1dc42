/*
 * Loads the active rows of the skill table and keeps each accepted skill in a dictionary for
 * lookup by key and in a list in table order; the keys of special skills also go into a list of
 * their own. The getters only read these collections, so they need OnInstance to have filled them.
 * GetRandomSpecialSkill makes a weighted draw with the caller's generator and resolves the drawn
 * key through GetSkill.
 */
namespace Plumefrolic;

/// <summary>All shot skills.</summary>
public sealed class CSkillData : Singleton<CSkillData>
{
    public const short SKILL_POINT_MAX = 5;
    public const short SKILL_POINT_DEFAULT = 2;
    public const short SKILL_REGEN_FACTOR = 100;

    readonly Dictionary<SKILL, CSkill> m_sSkillDictionary = [];
    readonly List<CSkill> skillsInOrder = [];
    readonly List<SKILL> m_eSpecialSkillList = [];

    const string TableName = "SKILL_TABLE_data";

    /// <summary>Reading stops at the first invalid text.</summary>
    protected override void OnInstance()
    {
        try
        {
            AddSkills(BinaryParser.StartLoadData<CSkill>(TableName, autoArray: true));
        }
        catch (FormatException exception)
        {
            BinaryParser.ReportDamagedTable(TableName, exception.Message);
        }
    }

    void AddSkills(List<CSkill> rows)
    {
        foreach (CSkill skill in rows)
        {
            if (!skill.m_bActive) continue;
            // The count before adding is the index that the skill is about to get, which keeps
            // m_nSkillOrder in step with GetSkillAtOrder. Inactive and duplicate rows leave no
            // gap, as the list doesn't grow for them.
            skill.ParseTextColumns(skillsInOrder.Count);
            if (!m_sSkillDictionary.TryAdd(skill.m_eSkill, skill))
            {
                Log.Error($"Duplicated skill info[{skill.m_eSkill}]");
                continue;
            }
            skillsInOrder.Add(skill);
            if (skill.m_eSkillType == SKILLTYPE.SPECIAL) m_eSpecialSkillList.Add(skill.m_eSkill);
        }
    }

    public CSkill? GetSkill(SKILL skill) => m_sSkillDictionary.GetValueOrDefault(skill);

    public CSkill? GetSkillAtOrder(int order) => order >= 0 && order < skillsInOrder.Count ? skillsInOrder[order] : null;

    /// <summary>The skills that a golfer has learned at this level, the earliest first.</summary>
    public List<CSkill> GetNormalSkillList(eCHAR_TYPE type, int level) =>
    [
        .. skillsInOrder.Where(skill => skill.m_eSkillType == SKILLTYPE.NORMAL && skill.GetReqLevel(type) > 0
            && skill.GetReqLevel(type) <= level)
            .OrderBy(skill => skill.GetReqLevel(type)),
    ];

    public IReadOnlyList<SKILL> GetSpecialSkillList() => m_eSpecialSkillList;

    public CSkill? GetSpecialSkill(SKILL skill) => GetSkill(skill) is { m_eSkillType: SKILLTYPE.SPECIAL } special ? special : null;

    /// <summary>
    /// Draws a special skill from the list, or from all of them if it is empty, except those that the round's rules forbid. A skill with a
    /// bonus gets an even share plus that many percent; the others split the rest.
    /// </summary>
    public CSkill? GetRandomSpecialSkill(IReadOnlyList<SKILL> skillsourcelist, IReadOnlyDictionary<SKILL, float> skillrateupeffects,
        RandomSource random)
    {
        // A copy, because the next step removes entries and must change neither the caller's list
        // nor m_eSpecialSkillList.
        List<SKILL> candidates = [.. skillsourcelist.Count > 0 ? skillsourcelist : m_eSpecialSkillList];
        candidates.RemoveAll(SpecialRules.IsBanFieldSkill);
        if (candidates.Count == 0) return null;
        if (skillrateupeffects.Count == 0) return GetSkill(candidates[random.Range(0, candidates.Count)]);

        // With four candidates and a bonus of 20 for one, the even share is 25: that skill gets
        // 45, and the other three split the remaining 55, about 18.3 each.
        float evenShare = 100f / candidates.Count;
        (float remainingPercent, int skillsWithoutBonus) = (100f, candidates.Count);
        foreach ((SKILL skill, float bonus) in skillrateupeffects)
        {
            if (!candidates.Contains(skill)) continue;
            remainingPercent -= bonus + evenShare;
            skillsWithoutBonus--;
        }
        // Large bonuses can use up more than 100 percent; the others then get 0 instead of a
        // negative share.
        float shareWithoutBonus = skillsWithoutBonus > 0 ? MathF.Max(remainingPercent / skillsWithoutBonus, 0f) : 0f;
        float GetShare(SKILL skill) => skillrateupeffects.TryGetValue(skill, out float bonus) ? bonus + evenShare : shareWithoutBonus;

        // Rolls up to the real sum, since the shares may not add up to 100: two candidates with a
        // bonus of 20 each have 70 + 70 = 140.
        float roll = random.Range(0f, candidates.Sum(GetShare));
        foreach (SKILL skill in candidates)
        {
            roll -= GetShare(skill);
            if (roll < 0f) return GetSkill(skill);
        }
        return GetSkill(candidates[0]);
    }
}
