/*
 * Turns the effect words of an ability into flags and fields, and answers what kind of ability it
 * is. Init calls ReadEffect for each word after all conditions are read; ReadSkill and ReadCrush
 * depend on that order, because they use the impact flag and zone that the conditions left. Many
 * cases are ranges of eABILITY_EFFECT and cut the rest out of the word itself, so both the order
 * and the spelling of its members matter. The public methods below only read the results.
 */
namespace Q4;

/// <content>Effects of the ability.</content>
public partial class AbilityData
{
    const string BirdPoint = "BIRDPOINT";
    const string Rate = "RATE";

    /// <summary>The ending of effects that strengthen a golfer's skill, as in "D03SKILLUPB2".</summary>
    const string SkillUp = "SKILLUP";

    void ReadEffect(string word)
    {
        eABILITY_EFFECT effect = XMLUtil.StringToEnum(word, eABILITY_EFFECT.NONE);
        if (effect == eABILITY_EFFECT.NONE || m_eEffectList.Contains(effect)) return;
        m_eEffectList.Add(effect);
        // Starts as true, and a single effect outside this list makes it false for good, whatever
        // the other words are.
        IsStatAbility &= effect is eABILITY_EFFECT.ALLSTAT or eABILITY_EFFECT.POWER or eABILITY_EFFECT.CONTROL or eABILITY_EFFECT.IMPACT
            or eABILITY_EFFECT.MENTAL or eABILITY_EFFECT.MEMBERCONTROL or eABILITY_EFFECT.PUTT or eABILITY_EFFECT.TEAMALLSTAT
            or eABILITY_EFFECT.ITEMALLSTAT or eABILITY_EFFECT.TEAMCONTROLIMPACT or eABILITY_EFFECT.TEAMMEMBERCONTROLIMPACT;
        ReadSkill(effect, word);
        ReadCrush(effect);
        // "FREETEE" leaves "TEE". A rest that is no eSPEND_TYPE becomes WINDSHIELD.
        if (effect is >= eABILITY_EFFECT.FREEWINDCONTROLLER and <= eABILITY_EFFECT.FREETEE)
            m_eFreeSpendItem = XMLUtil.StringToEnum(word["FREE".Length..], eSPEND_TYPE.WINDSHIELD);
        // The bare word "BIRDPOINT" has nothing in front of the ending, so the length check leaves
        // the type at TYPE_MAX.
        if (word.EndsWith(BirdPoint, StringComparison.Ordinal) && word.Length > BirdPoint.Length)
            m_eBirdPointType = XMLUtil.StringToEnum(word[..^BirdPoint.Length], eSHOT_COMPENSATION.TYPE_MAX);
        // The range column is not the only source: some effects work for the team by their nature.
        // If neither branch applies, m_eRange keeps its value, which is INDIVIDUAL at first.
        if (range == eABILITY_RANGE.TEAM || m_eBirdPointType != eSHOT_COMPENSATION.TYPE_MAX || effect == eABILITY_EFFECT.LOWWIND
            || word.Contains("TEAM"))
            m_eRange = eABILITY_RANGE.TEAM;
        else if (range == eABILITY_RANGE.CLUB_TEAM) m_eRange = eABILITY_RANGE.CLUB_TEAM;
    }

    /// <summary>
    /// Unlike the lenient lookups in ReadEffect, ParseSkill and Enum.Parse throw on an unknown
    /// name. A new member inside one of these ranges must therefore follow the spelling of its
    /// neighbours.
    /// </summary>
    void ReadSkill(eABILITY_EFFECT effect, string word)
    {
        switch (effect)
        {
            case eABILITY_EFFECT.GETRANDOMSKILL or eABILITY_EFFECT.GETRANDOMSKILL2:
                IsSpecialSkillGetAbility = true;
                // Takes force at the shot, unless a condition has already tied it to the impact.
                IsShotInvokeAbility |= !IsImpactInvokeAbility;
                break;
            case >= eABILITY_EFFECT.GETTORNADO and <= eABILITY_EFFECT.GETWINDBREAKER:
                IsSpecialSkillGetAbility = true;
                IsShotInvokeAbility |= !IsImpactInvokeAbility;
                // "GETTORNADO" gives TORNADO.
                m_eGetSkill = ParseSkill(word["GET".Length..]);
                break;
            case >= eABILITY_EFFECT.GETDRAWSHOT and <= eABILITY_EFFECT.GETLOWSHOT:
                IsNormalSkillGetAbility = true;
                m_eGetSkill = ParseSkill(word["GET".Length..]);
                break;
            case eABILITY_EFFECT.USEROCKETSHOT or eABILITY_EFFECT.USEBURSTSPIN:
                IsSpecialSkillUseAbility = IsImpactInvokeAbility = true;
                m_eGetSkill = ParseSkill(word["USE".Length..]);
                break;
            case >= eABILITY_EFFECT.BLACKHOLERATE and <= eABILITY_EFFECT.BURSTSPINRATE:
                IsSpecialSkillRateAbility = true;
                // "BLACKHOLERATE" without its last four letters gives BLACKHOLE.
                m_eGetSkill = ParseSkill(word[..^Rate.Length]);
                break;
            case eABILITY_EFFECT.PERFECTSHOT:
                IsShotInvokeAbility = true;
                break;
            case >= eABILITY_EFFECT.D01SKILLUPA and < eABILITY_EFFECT.MAX:
                // "D03SKILLUPB2" leaves "B2", which gives golfer D03, Main 1 and Sub 1.
                // "D01SKILLUPA" has no digit, so Main and Sub are both 0. The golfer must take up
                // exactly three letters.
                string skillSuffix = word[(word.IndexOf(SkillUp, StringComparison.Ordinal) + SkillUp.Length)..];
                CharacterSkillUp = (Enum.Parse<eCHAR_TYPE>(word[..3]), skillSuffix[0] - 'A',
                    skillSuffix.Length > 1 ? skillSuffix[1] - '1' : 0);
                break;
        }
    }

    /// <summary>
    /// BURSTSPIN is the one effect name that differs from its SKILL member.
    /// </summary>
    static SKILL ParseSkill(string name) => name == "BURSTSPIN" ? SKILL.BURSTBACKSPIN : Enum.Parse<SKILL>(name);

    /// <summary>
    /// Sets the zone a shot must have and the zone it may be raised to. The last two effects keep
    /// the zone from the conditions; if none was named, it is still MAX, which accepts any zone.
    /// </summary>
    void ReadCrush(eABILITY_EFFECT effect)
    {
        (eIMPACT_ZONE From, eIMPACT_ZONE To)? zones = effect switch
        {
            eABILITY_EFFECT.MISSSHOTCRUSH => (eIMPACT_ZONE.MISS, eIMPACT_ZONE.GOOD),
            eABILITY_EFFECT.GOODSHOTCRUSH => (eIMPACT_ZONE.GOOD, eIMPACT_ZONE.NICE),
            eABILITY_EFFECT.NICESHOTCRUSH => (eIMPACT_ZONE.NICE, eIMPACT_ZONE.PERFECT),
            eABILITY_EFFECT.TIMENICESHOTCRUSH or eABILITY_EFFECT.MEMBERNICESHOTCRUSH => (m_eImpactZone, eIMPACT_ZONE.PERFECT),
            _ => null,
        };
        // Other effects leave both zones alone, so m_eCrushImpactZone stays MAX and IsCrushAbility
        // is false.
        if (zones is null) return;
        IsImpactInvokeAbility = true;
        (m_eImpactZone, m_eCrushImpactZone) = zones.Value;
    }

    /// <summary>Whether the ability only applies to special or shaped shots.</summary>
    public bool IsSkillAbility() => m_eSkillList.Count > 0 || WorksWithAnySpecialSkill;

    /// <summary>Whether it comes into force in the course of play.</summary>
    public bool IsInvokeAbility() => IsHoleInvokeAbility || IsShotInvokeAbility || IsImpactInvokeAbility || IsStatInvokeAbility;

    /// <summary>Whether it adds to stats for the whole hole.</summary>
    public bool IsFixedStatAbility() => IsStatAbility && !IsInvokeAbility() && m_eTerrainTypeList.Count == 0 && !IsSkillAbility()
        && m_eSpendItem == eSPEND_TYPE.MAX && m_eImpactZone == eIMPACT_ZONE.MAX && m_nSpecialSkillCount == 0
        && !m_eConditionList.Contains(eABILITY_CONDITION.NOWIND) && !m_eConditionList.Contains(eABILITY_CONDITION.WINDINTENSITY);

    public bool IsTeamAbility() => m_eRange == eABILITY_RANGE.TEAM;

    /// <summary>Whether the ability raises a stat of the whole team. Every such ability raises control.</summary>
    public bool RaisesTeamStat(eABILITY_TYPE stat) => m_eEffectList.Contains(eABILITY_EFFECT.TEAMALLSTAT)
        || stat is eABILITY_TYPE.CONTROL or eABILITY_TYPE.IMPACT && m_eEffectList.Contains(eABILITY_EFFECT.TEAMCONTROLIMPACT);

    public bool IsClubAbility() => m_eRange == eABILITY_RANGE.CLUB_TEAM;

    public bool IsCrushAbility() => m_eCrushImpactZone != eIMPACT_ZONE.MAX;

    /// <summary>
    /// Compares the whole category from the table, not the list of words, which never contains ALL.
    /// </summary>
    public bool IsPassiveAbility() => condition == eABILITY_CONDITION.ALL;

    /// <summary>
    /// ALL on either side matches everything, but a row with NONE matches nothing, not even ALL.
    /// </summary>
    public bool IsStatWriteAbility(eShowStatType statType) => stat_write != eShowStatType.NONE
        && (stat_write == eShowStatType.ALL || statType == eShowStatType.ALL || statType == stat_write);

    /// <summary>Some grow with every hole that is finished.</summary>
    public float GetValue() =>
        m_eConditionList.Contains(eABILITY_CONDITION.HOLEOUT) ? value * ((CEngine.Instance?.m_nRoundingIndex ?? 1) - 1) : value;

    public string GetNameStr() => CTextData.GetTextFormat(name, lv);

    /// <summary>
    /// Uses the plain value and not GetValue, so an ability that grows with finished holes shows
    /// its gain per hole.
    /// </summary>
    public string GetDescStr() => CTextData.GetTextFormat(desc, DisplayValue);

    /// <summary>The value in the player's unit if it is a distance or the strength of wind.</summary>
    public float DisplayValue => IsInMetres ? MathF.Round(DistanceUnits.GetDistance(value), 1) : value;

    /// <summary>
    /// One such effect is enough to convert the value, since all effects of an ability share it.
    /// </summary>
    bool IsInMetres => m_eEffectList.Exists(static effect =>
        effect is eABILITY_EFFECT.WINDINTENSITY or eABILITY_EFFECT.TEAMWIND
            or eABILITY_EFFECT.WINDCONTROLLER or eABILITY_EFFECT.DROPZONEGUIDEEFFECT
            or eABILITY_EFFECT.TEEEFFECT);

    /// <summary>For the log.</summary>
    public string GetAbilityStr() => $"{idx}, {m_eSource}, {condition}, {effect}, lv{lv}, value {value}";
}
