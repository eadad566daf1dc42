namespace Plumefrolic;

/// <content>
/// What gear, the cards in it, clothes and the caddie add to a shot. What they write into the golfer's stats counts there; the rest is
/// asked for here, by what it works on.
/// </content>
public sealed partial class CPlayer
{
    readonly List<AbilityData> m_sAbilityList = [];

    /// <summary>How each stat compares with power, and what that gives.</summary>
    readonly PowerGapData[] m_sPowerGapDatas = [.. Enumerable.Repeat(PowerGapData.NULL, (int)eABILITY_TYPE.MAX)];

    public IReadOnlyList<PowerGapData> PowerGapDatas => m_sPowerGapDatas;

    /// <summary>Whether a bonus of worn gear works on this hole.</summary>
    public bool IsAbilityShown(AbilityData ability) => ability.IsParConditionSatisfied((int)Terrain.GetParNumber())
        && (ability.IsFixedStatAbility() && ability.IsStatWriteAbility(eShowStatType.ALL) || m_sAbilityList.Contains(ability));

    /// <summary>What the begin of a turn, or the press, has brought into force.</summary>
    public IEnumerable<AbilityData> GetInvokedAbilities(INVOKEABILITYTYPE invoketype) => invoketype == INVOKEABILITYTYPE.IMPACT
        ? m_sImpactAbilityList
        : m_sAbilityList.Where(ability => !ability.IsPassiveAbility() && !ability.IsImpactInvokeAbility && IsInForce(ability));

    /// <summary>Takes all that works for the golfer in this round. Others' golfers bring no more than their stats.</summary>
    public void SetAbility()
    {
        m_sAbilityList.Clear();
        m_sNormalSkillList.Clear();
        m_sSpecialSkillRateUpDic.Clear();
        if (Room.IsBuiltInTutorialMode) return;
        m_sAbilityList.AddRange((m_bMyPlayer && !m_bFriendChar ? GetOwnAbilities() : GetDeckAbilities()).Where(IsMeantHere));
        foreach (AbilityData ability in m_sAbilityList)
        {
            SKILL skill = ability.m_eGetSkill;
            if (ability.IsNormalSkillGetAbility && !m_sNormalSkillList.Contains(skill)) m_sNormalSkillList.Add(skill);
            if (ability.IsSpecialSkillRateAbility)
                m_sSpecialSkillRateUpDic[skill] = m_sSpecialSkillRateUpDic.GetValueOrDefault(skill) + ability.GetValue();
        }
        bool carriesTwo = m_sAbilityList.Exists(static ability => ability.m_eEffectList.Contains(eABILITY_EFFECT.ADDFIELDITEMSLOT));
        m_nSpecialSkillSlotCount = carriesTwo ? MostHeldSkills : 1;
        if (m_bMyPlayer) InGameDataManager.Instance.SetTeamAbility(this, m_sAbilityList);
    }

    /// <summary>What the stats of the player's golfers already hold isn't counted again.</summary>
    IEnumerable<AbilityData> GetOwnAbilities() => InventoryManager.Instance.GetEquipAbility(mCharType, eShowStatType.ALL)
        .Where(static ability => !ability.IsStatWriteAbility(eShowStatType.ALL)).Concat(InventoryManager.Instance.GetEquipSkillCardAbility(mCharType));

    IEnumerable<AbilityData> GetDeckAbilities() =>
        GetNetPlayer() is { } participant ? participant.GetPlayerAbility(mCharType).Concat(participant.GetPlayerSkillAbility(mCharType)) : [];

    bool IsMeantHere(AbilityData ability)
    {
        int course = Engine.m_tSceneName.Length >= 3 && int.TryParse(Engine.m_tSceneName.AsSpan(1, 2), out int number) ? number : 0;
        return !InGameSpecialRuleManager.Instance.IsBanAbility(ability)
            && (ability.m_eMode == SETITEM_GAMEMODE.ALL || ability.m_eMode == Room.GetSetItemGameMode())
            && (course == 0 || ability.m_eCourse == COURSE.MAX || (int)ability.m_eCourse == course)
            && (ability.m_eCharType == eCHAR_TYPE.NONE || ability.m_eCharType == mCharType);
    }

    IEnumerable<AbilityData> GetAllAbilities() => m_sAbilityList.Concat(m_sPowerGapDatas.SelectMany(static gap => gap.m_sPowerGapAbilityList));

    /// <summary>The sum of all that works on something now, mostly in percent.</summary>
    public float GetAbility(eABILITY_EFFECT effect) => GetAbility(effect, m_eClubGroup);

    /// <summary>The same for another club than the one in hand.</summary>
    float GetAbility(eABILITY_EFFECT effect, eCLUB_GROUP clubgroup)
    {
        float sum = 0f;
        foreach (AbilityData ability in m_sAbilityList) sum += ValueOf(ability, effect, clubgroup);
        foreach (PowerGapData gap in m_sPowerGapDatas)
            for (int i = 0; i < gap.m_sPowerGapAbilityList.Count; i++) sum += ValueOf(gap.m_sPowerGapAbilityList[i], effect, clubgroup);
        return sum;
    }

    float ValueOf(AbilityData ability, eABILITY_EFFECT effect, eCLUB_GROUP clubgroup) =>
        TimesOf(ability, effect) is > 0f and var times && ability.IsClubGroupConditionSatisfied(clubgroup) && IsInForce(ability)
            ? ability.GetValue() * times
            : 0f;

    /// <summary>What depends on the strike can't be in force at address.</summary>
    bool IsInForce(AbilityData ability) => (!ability.IsHoleInvokeAbility || IsInvokedByHole(ability))
        && (!ability.IsImpactInvokeAbility || CountsPerfectShots(ability) || m_sImpactAbilityList.Contains(ability))
        && ability.IsSpecialSkillCountConditionSatisfied(GetNetPlayer()?.GetSpecialSkillHaveCount() ?? 0)
        && ability.IsBlackHoleFailConditionSatisfied(GetHoleShotCount(), m_nGetBlackHoleFailShotCount)
        && ability.IsTerrainTypeConditionSatisfied(m_bIsTShot, m_eBallTerrainType)
        && ability.IsShotCountConditionSatisfied(m_bIsTShot ? 1 : 2)
        && ability.IsParConditionSatisfied((int)Terrain.GetParNumber())
        && SuitsSkill(ability)
        && ability.IsSpendItemConditionSatisfied(m_eCurSpendItemList)
        && ability.IsWindConditionSatisfied((int)Terrain.m_fCurWindSpeed)
        && ability.IsDistanceConditionSatisfied(m_fHoleDistXZ);

    bool SuitsSkill(AbilityData ability) =>
        ability.IsSkillConditionSatisfied(GetCurSkill(SKILLTYPE.NORMAL)) || ability.IsSkillConditionSatisfied(GetCurSkill(SKILLTYPE.SPECIAL));

    /// <summary>The same as a share, from none to all of it.</summary>
    public float GetAbilityShare(eABILITY_EFFECT effect) => Math.Clamp(GetAbility(effect) * 0.01f, 0f, 1f);

    void ComparePower()
    {
        int power = GetPlayerStat(eABILITY_TYPE.POWER) / CharacterStats.Point;
        for (eABILITY_TYPE stat = eABILITY_TYPE.CONTROL; m_bMyPlayer && stat < eABILITY_TYPE.MAX; stat++)
            m_sPowerGapDatas[(int)stat] = ItemManager.Instance.GetPowerGapData(stat, GetPlayerStat(stat) / CharacterStats.Point - power);
    }
}
