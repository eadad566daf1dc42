/*
 * Turns the condition words of an ability into fields and then tests those fields against the
 * state of play. Init calls ReadCondition for each word, before it reads the effects, and the
 * words add up in the same fields. Each Is...Satisfied method checks one aspect and passes if the
 * ability does not restrict it, so a caller has to combine the checks it needs. Two of them also
 * look at m_eEffectList and are complete only after the effects are read.
 */
using System.Collections.Immutable;

namespace Q4;

/// <content>Conditions of the ability.</content>
public partial class AbilityData
{
    /// <summary>All lies that count as rough.</summary>
    static readonly eTERRAIN_TYPE[] RoughLies =
    [
        eTERRAIN_TYPE.SEMIROUGH, eTERRAIN_TYPE.HEAVYROUGH, eTERRAIN_TYPE.SEMIROUGHFLOAT,
        eTERRAIN_TYPE.SEMIROUGH_SKILL, eTERRAIN_TYPE.SEMIROUGHFLOAT_SKILL, eTERRAIN_TYPE.HEAVYROUGH_SKILL,
    ];

    /// <summary>Most words name what they ask for: a mode, a kind of club, a course, a golfer, a lie, a skill, something in use.</summary>
    void ReadCondition(string word)
    {
        eABILITY_CONDITION condition = XMLUtil.StringToEnum(word, eABILITY_CONDITION.NONE);
        // Members up to ALL restrict nothing, and a word that was already read is skipped.
        if (condition <= eABILITY_CONDITION.ALL || m_eConditionList.Contains(condition)) return;
        m_eConditionList.Add(condition);
        // One word is tried against several enumerations. Single fields take a word only while
        // they hold their "anything" value, so the first match stays; lies and skills are
        // collected, and one of them is enough later.
        if (m_eMode == SETITEM_GAMEMODE.ALL) m_eMode = XMLUtil.StringToEnum(word, SETITEM_GAMEMODE.ALL);
        if (m_eClubGroup == eCLUB_GROUP.CG_COUNT) m_eClubGroup = XMLUtil.StringToEnum("CG_" + word, eCLUB_GROUP.CG_COUNT);
        if (m_eCourse == COURSE.MAX) m_eCourse = XMLUtil.StringToEnum(word, COURSE.MAX);
        if (m_eCharType == eCHAR_TYPE.NONE) m_eCharType = XMLUtil.StringToEnum(word, eCHAR_TYPE.NONE);
        if (m_eSpendItem == eSPEND_TYPE.MAX) m_eSpendItem = XMLUtil.StringToEnum(word, eSPEND_TYPE.MAX);
        if (XMLUtil.StringToEnum(word, eTERRAIN_TYPE.COUNT) is var lie and not eTERRAIN_TYPE.COUNT) m_eTerrainTypeList.Add(lie);
        if (XMLUtil.StringToEnum(word, SKILL.NONE) is var skill and not SKILL.NONE) m_eSkillList.Add(skill);
        switch (condition)
        {
            case >= eABILITY_CONDITION.PAR3 and <= eABILITY_CONDITION.PAR5:
                // PAR4 gives 1 + 3 = 4. This needs the three members to be consecutive.
                m_nPar = condition - eABILITY_CONDITION.PAR3 + 3;
                break;
            case eABILITY_CONDITION.NORMALSHOT:
                m_eImpactZone = eIMPACT_ZONE.NORMAL;
                break;
            case eABILITY_CONDITION.GOODSHOT:
                m_eImpactZone = eIMPACT_ZONE.GOOD;
                break;
            case eABILITY_CONDITION.NICESHOT:
                m_eImpactZone = eIMPACT_ZONE.NICE;
                break;
            case eABILITY_CONDITION.PERFECTSHOT:
                m_eImpactZone = eIMPACT_ZONE.PERFECT;
                break;
            // Init clears this flag and the shot flag again if the conditions tie the ability to
            // skills.
            case eABILITY_CONDITION.MATCHLOSE or eABILITY_CONDITION.MATCHWIN or eABILITY_CONDITION.MATCHOVERTIME
                or eABILITY_CONDITION.HOLESTARTLAST:
                IsHoleInvokeAbility = true;
                break;
            case eABILITY_CONDITION.TEEOFF or eABILITY_CONDITION.HOLESTART or eABILITY_CONDITION.MOREBLACKHOLEFAIL:
                IsShotInvokeAbility = true;
                break;
            case eABILITY_CONDITION.DISTANCE5:
                // The distance itself is checked in IsDistanceConditionSatisfied; here the ability
                // is only bound to the green.
                m_eTerrainTypeList.Add(eTERRAIN_TYPE.GREEN);
                break;
            case eABILITY_CONDITION.ROUGH:
                m_eTerrainTypeList.AddRange(RoughLies);
                break;
            case eABILITY_CONDITION.HAVEFIELDITEM2:
                m_nSpecialSkillCount = 2;
                break;
        }
        // Looks at everything gathered so far, not just this word. A lie takes precedence, because
        // it is known before the shot, while a zone is only known at impact.
        if (m_eTerrainTypeList.Count > 0) IsShotInvokeAbility = true;
        else if (m_eImpactZone != eIMPACT_ZONE.MAX) IsImpactInvokeAbility = true;
    }

    /// <summary>Whether the ability depends on the progress of the round.</summary>
    public bool DependsOnRound => IsHoleInvokeAbility || m_eConditionList.Contains(eABILITY_CONDITION.HOLEOUT);

    /// <summary>
    /// TSHOT is matched by the flag, so with tshot set such an ability works whatever ttype is.
    /// </summary>
    public bool IsTerrainTypeConditionSatisfied(bool tshot, eTERRAIN_TYPE ttype) =>
        m_eTerrainTypeList.Count == 0 || tshot && m_eTerrainTypeList.Contains(eTERRAIN_TYPE.TSHOT) || m_eTerrainTypeList.Contains(ttype);

    /// <summary>
    /// The first shot meets both conditions; from the second on, HOLESTART and TEEOFF fail.
    /// </summary>
    public bool IsShotCountConditionSatisfied(int shotcount) =>
        shotcount == 1 || !m_eConditionList.Contains(eABILITY_CONDITION.HOLESTART) && !m_eConditionList.Contains(eABILITY_CONDITION.TEEOFF);

    public bool IsDistanceConditionSatisfied(float dist) => dist >= 5f || !m_eConditionList.Contains(eABILITY_CONDITION.DISTANCE5);

    /// <summary>
    /// A skill passes if it is listed, or if the ability takes any special skill and this is one.
    /// An ability without a tie to skills passes for all.
    /// </summary>
    public bool IsSkillConditionSatisfied(SKILL skill) => !IsSkillAbility() || m_eSkillList.Contains(skill)
        || WorksWithAnySpecialSkill && CSkillData.Instance.GetSkill(skill) is { m_eSkillType: SKILLTYPE.SPECIAL };

    bool WorksWithAnySpecialSkill =>
        m_eConditionList.Contains(eABILITY_CONDITION.FIELDITEM) || m_eEffectList.Contains(eABILITY_EFFECT.ITEMALLSTAT);

    public bool IsClubGroupConditionSatisfied(eCLUB_GROUP clubgroup) => m_eClubGroup == eCLUB_GROUP.CG_COUNT || m_eClubGroup == clubgroup;

    public bool IsParConditionSatisfied(int par) => m_nPar == 0 || m_nPar == par;

    /// <summary>
    /// MISSSHOTCRUSH ignores m_eImpactZone and takes the zones that come after GOOD in the
    /// enumeration, so the order of its members matters.
    /// </summary>
    public bool IsImpactZoneConditionSatisfied(eIMPACT_ZONE impactzone) => m_eEffectList.Contains(eABILITY_EFFECT.MISSSHOTCRUSH)
        ? impactzone > eIMPACT_ZONE.GOOD : m_eImpactZone == eIMPACT_ZONE.MAX || m_eImpactZone == impactzone;

    /// <param name="spenditemtypelist">The active consumables.</param>
    public bool IsSpendItemConditionSatisfied(ImmutableArray<eSPEND_TYPE> spenditemtypelist) =>
        m_eSpendItem == eSPEND_TYPE.MAX || spenditemtypelist.Contains(m_eSpendItem);

    /// <summary>
    /// NOWIND is tested first and passes only at 0. WINDINTENSITY needs more than 2, so 2 fails and
    /// 3 passes.
    /// </summary>
    public bool IsWindConditionSatisfied(int wind) => m_eConditionList.Contains(eABILITY_CONDITION.NOWIND)
        ? wind == 0 : wind > 2 || !m_eConditionList.Contains(eABILITY_CONDITION.WINDINTENSITY);

    /// <summary>
    /// The required count is 0 unless HAVEFIELDITEM2 has set it to 2.
    /// </summary>
    public bool IsSpecialSkillCountConditionSatisfied(int specialskillcount) => specialskillcount >= m_nSpecialSkillCount;

    public bool IsBlackHoleFailConditionSatisfied(int curshotcount, int failshotcount) =>
        curshotcount == failshotcount || !m_eConditionList.Contains(eABILITY_CONDITION.MOREBLACKHOLEFAIL);
}
