namespace Plumefrolic;

/// <summary>
/// The bonuses of gear, cards, clothes and caddie for a golfer's shots. Bonuses on stats are part of the stats; this class provides all
/// others by their effect.
/// </summary>
public sealed class GolferAbilities(CPlayer golfer)
{
    public const int MaxHeldSkills = 2;

    /// <summary>The shapes that the golfer's abilities allow in addition to normal shots.</summary>
    public readonly List<SKILL> m_sNormalSkillList = [];

    /// <summary>The percentages by which the golfer is more likely to find certain special skills.</summary>
    public readonly Dictionary<SKILL, float> m_sSpecialSkillRateUpDic = [];

    /// <summary>How many special skills the golfer can hold: one, or two with an ability.</summary>
    public int m_nSpecialSkillSlotCount { get; private set; } = 1;

    internal readonly List<AbilityData> ownAbilities = [];

    /// <summary>All abilities that apply to the current hole, including those of the team.</summary>
    internal readonly List<AbilityData> m_sAbilityList = [];

    /// <summary>The raised values of the golfer's own skills, by group.</summary>
    readonly Dictionary<int, float> raisedSkills = [];

    /// <summary>The difference of each stat from power, and the resulting abilities.</summary>
    internal readonly PowerGapData[] m_sPowerGapDatas = [.. Enumerable.Repeat(PowerGapData.NULL, (int)eABILITY_TYPE.MAX)];

    public IReadOnlyList<PowerGapData> PowerGapDatas => m_sPowerGapDatas;

    /// <summary>Whether a bonus of equipped gear applies to this hole.</summary>
    public bool IsAbilityShown(AbilityData ability) => ability.IsParConditionSatisfied(golfer.Par) && !SpecialRules.IsBanAbility(ability)
        && (ability.IsFixedStatAbility() && ability.IsStatWriteAbility(eShowStatType.ALL) || m_sAbilityList.Contains(ability));

    /// <summary>
    /// The abilities that the start of a turn, a choice or the press has activated. Those that depend on luck are only included if they had
    /// an effect.
    /// </summary>
    public IEnumerable<AbilityData> GetInvokedAbilities(INVOKEABILITYTYPE invoketype) => invoketype switch
    {
        INVOKEABILITYTYPE.IMPACT => golfer.Swing.m_sImpactAbilityList,
        INVOKEABILITYTYPE.USESKILL => m_sAbilityList.Where(ability => ability.IsSkillAbility() && IsActive(ability)),
        INVOKEABILITYTYPE.USEITEM => m_sAbilityList.Where(ability => ability.m_eSpendItem != eSPEND_TYPE.MAX && IsActive(ability)),
        _ => m_sAbilityList.Where(ability => (ability.IsShotInvokeAbility || ability.IsHoleInvokeAbility && golfer.GetHoleShotCount() == 1)
            && IsActive(ability) && (!ability.IsSpecialSkillGetAbility || ability == golfer.FoundSkills.skillProvider)),
    };

    /// <summary>Collects the abilities from everything that the golfer has equipped.</summary>
    public void SetAbility()
    {
        ownAbilities.Clear();
        IEnumerable<AbilityData> equippedAbilities = golfer.m_bMyPlayer && !golfer.m_bFriendChar ? GetOwnAbilities() : GetDeckAbilities();
        if (!Room.IsBuiltInTutorialMode) ownAbilities.AddRange(equippedAbilities.Where(golfer.IsApplicable));
        foreach (AbilityData ability in ownAbilities)
            if (ability.m_eEffectList.Contains(eABILITY_EFFECT.SPECIALRULEBAN))
                SpecialRules.RemoveSetSpecialRule([.. ability.target_id.Split([',', '|']).Select(static id => XMLUtil.TryParse<int>(id))]);
        if (golfer.m_bMyPlayer) InGameDataManager.Instance.SetTeamAbility(golfer, ownAbilities);
        RefreshAbility();
    }

    /// <summary>
    /// Collects the abilities for this hole. Those that help a whole team count only once, however many golfers have them.
    /// </summary>
    internal void RefreshAbility()
    {
        m_sAbilityList.Clear();
        m_sNormalSkillList.Clear();
        m_sSpecialSkillRateUpDic.Clear();
        if (golfer.m_bMyPlayer) m_sAbilityList.AddRange(InGameDataManager.Instance.TeamAbilities);
        m_sAbilityList.AddRange(InGameDataManager.Instance.ClubAbilities); // these apply to everybody in the room
        m_sAbilityList.AddRange(ownAbilities.Where(IsCounted));
        RaiseSkills();
        foreach (AbilityData ability in m_sAbilityList)
        {
            SKILL skill = ability.m_eGetSkill;
            if (ability.IsNormalSkillGetAbility && !m_sNormalSkillList.Contains(skill)) m_sNormalSkillList.Add(skill);
            if (ability.IsSpecialSkillRateAbility)
                m_sSpecialSkillRateUpDic[skill] = m_sSpecialSkillRateUpDic.GetValueOrDefault(skill) + GetAbilityValue(ability);
        }
        bool hasSecondSlot = !Room.IsNearPinGame && !Room.IsGameTipMode
            && m_sAbilityList.Exists(static ability => ability.m_eEffectList.Contains(eABILITY_EFFECT.ADDFIELDITEMSLOT));
        m_nSpecialSkillSlotCount = hasSecondSlot ? MaxHeldSkills : 1;
    }

    /// <summary>
    /// Team abilities of the player's golfer are counted with the team. For golfers that are played elsewhere, bonuses on stats are already
    /// in their stats.
    /// </summary>
    bool IsCounted(AbilityData ability) =>
        golfer.m_bMyPlayer ? !ability.IsTeamAbility() : golfer.IsPlayedHere || !ability.IsStatWriteAbility(eShowStatType.ALL);

    /// <summary>Some abilities strengthen the golfer's own skills. Only the best one counts.</summary>
    void RaiseSkills()
    {
        raisedSkills.Clear();
        foreach (AbilityData ability in m_sAbilityList)
        {
            if (ability.CharacterSkillUp is not { } skillUp || skillUp.Golfer != golfer.mCharType) continue;
            int group = Skills.GetDefaultSkills(golfer.mCharType).Where(static own => IsNotShotSkill(own.skillGroup))
                .ElementAtOrDefault(skillUp.Main)?.GetGroup(skillUp.Sub) ?? 0;
            raisedSkills[group] = MathF.Max(raisedSkills.GetValueOrDefault(group), ability.GetValue());
        }

        static bool IsNotShotSkill(int group) => Skills.GetCharacterSkillData(group, 1) is { IsNormalSkillGetAbility: false };
    }

    /// <summary>The factor by which the golfer's side enlarges the cup; 0 if nobody does.</summary>
    public float CupWidthBonus =>
        InGameDataManager.GetBestValue(
            recordedAbilities ?? CPlayerManager.GetPlayers(golfer.mVexaID).SelectMany(static mate => mate.Abilities.ownAbilities),
            eABILITY_EFFECT.HOLECUPRADIUS);

    /// <summary>
    /// The abilities with which a recorded opponent's ball was struck; with others, it would take a different path. Null for everybody who
    /// plays live.
    /// </summary>
    List<AbilityData>? recordedAbilities;

    internal void LoadRecordedAbilities() =>
        recordedAbilities = golfer.IsReplayAI && golfer.GetNetPlayer()?.GetRecordedAbility(golfer.mCharType) is { } abilities
            ? [.. abilities.Where(golfer.IsApplicable)] : null;

    internal float GetAbilityValue(AbilityData ability) =>
        ability is CharacterSkillData skill && raisedSkills.TryGetValue(skill.group_idx, out float raised) ? raised : ability.GetValue();

    /// <summary>Leaves out bonuses that are already in the golfer's stats.</summary>
    IEnumerable<AbilityData> GetOwnAbilities() => Inventory.GetEquipAbility(golfer.mCharType, eShowStatType.ALL)
        .Where(static ability => !ability.IsStatWriteAbility(eShowStatType.ALL))
        .Concat(Inventory.GetEquipSkillCardAbility(golfer.mCharType))
        .Concat(PCIBuffManager.Instance.ActiveNonStatBuffs);

    /// <summary>The stats of a friend's golfer are already complete, so bonuses on stats are left out.</summary>
    IEnumerable<AbilityData> GetDeckAbilities() => golfer.GetNetPlayer() is { } participant
        ? participant.GetPlayerAbility(golfer.mCharType)
            .Where(ability => !golfer.m_bFriendChar || !ability.IsStatWriteAbility(eShowStatType.ALL))
            .Concat(participant.GetPlayerSkillAbility(golfer.mCharType)) : [];

    internal IEnumerable<AbilityData> GetAllAbilities() =>
        m_sAbilityList.Concat(m_sPowerGapDatas.SelectMany(static gap => gap.m_sPowerGapAbilityList));

    /// <summary>The sum of all active bonuses for an effect, usually in percent.</summary>
    public float GetAbility(eABILITY_EFFECT effect, eCLUB_GROUP clubgroup) => SumEffects(m_sAbilityList, effect, clubgroup);

    /// <summary>The same for effects on the ball.</summary>
    public float GetBallAbility(eABILITY_EFFECT effect) => SumEffects(recordedAbilities ?? m_sAbilityList, effect, golfer.m_eClubGroup);

    float SumEffects(List<AbilityData> abilities, eABILITY_EFFECT effect, eCLUB_GROUP clubgroup)
    {
        float sum = 0f;
        foreach (AbilityData ability in abilities) sum += GetEffectValue(ability, effect, clubgroup);
        foreach (PowerGapData gap in m_sPowerGapDatas)
            for (int i = 0; i < gap.m_sPowerGapAbilityList.Count; i++)
                sum += GetEffectValue(gap.m_sPowerGapAbilityList[i], effect, clubgroup);
        return sum;
    }

    float GetEffectValue(AbilityData ability, eABILITY_EFFECT effect, eCLUB_GROUP clubgroup) =>
        GetMultiplier(ability, effect) is > 0f and var factor && ability.IsClubGroupConditionSatisfied(clubgroup) && IsActive(ability)
            ? GetAbilityValue(ability) * factor
            : 0f;

    /// <summary>Abilities that depend on the press aren't active before it.</summary>
    internal bool IsActive(AbilityData ability) => !ability.HasEnded && (!ability.IsHoleInvokeAbility || IsInvokedByHole(ability))
        && (!ability.IsImpactInvokeAbility || CountsPerfectShots(ability) || golfer.Swing.m_sImpactAbilityList.Contains(ability))
        && ability.IsSpecialSkillCountConditionSatisfied(golfer.GetNetPlayer()?.GetSpecialSkillHaveCount() ?? 0)
        && ability.IsBlackHoleFailConditionSatisfied(golfer.GetHoleShotCount(), golfer.HoleState.m_nGetBlackHoleFailShotCount)
        && DoesLieFit(ability)
        && ability.IsParConditionSatisfied(golfer.Par)
        && DoesSkillFit(ability)
        && ability.IsSpendItemConditionSatisfied(golfer.m_eCurSpendItemList)
        && ability.IsWindConditionSatisfied((int)Terrain.m_fCurWindSpeed)
        && ability.IsDistanceConditionSatisfied(golfer.m_fHoleDistXZ);

    /// <summary>Whether the lie and the stroke number fit. One condition needs only one of the two.</summary>
    bool DoesLieFit(AbilityData ability)
    {
        bool lie = ability.IsTerrainTypeConditionSatisfied(golfer.m_bIsTShot, golfer.m_eBallTerrainType);
        bool stroke = ability.IsShotCountConditionSatisfied(golfer.IsHoleStart ? 1 : 2);
        return ability.condition == eABILITY_CONDITION.HOLESTART_EDGE_FAIRWAY ? lie || stroke : lie && stroke;
    }

    internal bool DoesSkillFit(AbilityData ability) =>
        ability.IsSkillConditionSatisfied(golfer.GetCurSkill(SKILLTYPE.NORMAL))
            || ability.IsSkillConditionSatisfied(golfer.GetCurSkill(SKILLTYPE.SPECIAL));

    /// <summary>Updates the comparison of each stat with power, including all current bonuses.</summary>
    internal void ComparePower()
    {
        int power = golfer.GetPlayerAbilityStat(eABILITY_TYPE.POWER) / CharacterStats.Point;
        for (eABILITY_TYPE stat = eABILITY_TYPE.CONTROL; stat < eABILITY_TYPE.MAX; stat++)
            m_sPowerGapDatas[(int)stat] = Items.GetPowerGapData(stat, golfer.GetPlayerAbilityStat(stat) / CharacterStats.Point - power);
    }

    /// <summary>The factor for an ability's value in an effect; 0 if it doesn't apply.</summary>
    float GetMultiplier(AbilityData ability, eABILITY_EFFECT effect)
    {
        List<eABILITY_EFFECT> effects = ability.m_eEffectList;
        switch (effect)
        {
            case eABILITY_EFFECT.ALLSTAT when effects.Contains(eABILITY_EFFECT.TIMESTAT):
                return MathF.Floor(golfer.Address.SpareTime);
            case eABILITY_EFFECT.ALLSTAT when effects.Contains(eABILITY_EFFECT.AUTOALLSTAT):
                return golfer.IsAutoPlaying ? 1f : 0f;
            case eABILITY_EFFECT.ALLSTAT when effects.Contains(eABILITY_EFFECT.TEAMALLSTAT):
                return 1f;
            case eABILITY_EFFECT.ALLSTAT or eABILITY_EFFECT.WINDINTENSITY when CountsPerfectShots(ability):
                return effects.Contains(effect) ? golfer.Address.PerfectStreak : 0f;
            case eABILITY_EFFECT.CONTROL when effects.Contains(eABILITY_EFFECT.MEMBERCONTROL):
            case eABILITY_EFFECT.CONTROL or eABILITY_EFFECT.IMPACT when effects.Contains(eABILITY_EFFECT.TEAMMEMBERCONTROLIMPACT):
                return CPlayerManager.PlayerCharCount(golfer.mVexaID);
            case eABILITY_EFFECT.CONTROL or eABILITY_EFFECT.IMPACT when effects.Contains(eABILITY_EFFECT.TEAMCONTROLIMPACT):
                return 1f;
            default:
                return effects.Contains(effect) ? 1f : 0f;
        }
    }

    /// <summary>Whether the ability counts earlier perfect shots, instead of depending on the press.</summary>
    static bool CountsPerfectShots(AbilityData ability) => ability.condition == eABILITY_CONDITION.PERFECTSHOT
        && (ability.m_eEffectList.Contains(eABILITY_EFFECT.ALLSTAT) || ability.m_eEffectList.Contains(eABILITY_EFFECT.WINDINTENSITY));

    /// <summary>
    /// Some abilities depend on the result of a match's first hole and apply to the second; others apply to the first and last hole of the
    /// round.
    /// </summary>
    bool IsInvokedByHole(AbilityData ability)
    {
        List<eABILITY_CONDITION> conditions = ability.m_eConditionList;
        if (Terrain.IsExtraHole()) return conditions.Contains(eABILITY_CONDITION.MATCHOVERTIME);
        int hole = GameEngine.m_nRoundingIndex;
        if ((hole == 1 || hole == Terrain.mCurStage.HoleCount) && conditions.Contains(eABILITY_CONDITION.HOLESTARTLAST)) return true;
        if (hole != 2) return false;
        return Room.GetMatchPrevHoleResult(golfer) switch
        {
            eRESULT.WINNER => conditions.Contains(eABILITY_CONDITION.MATCHWIN),
            eRESULT.LOSE => conditions.Contains(eABILITY_CONDITION.MATCHLOSE),
            _ => false,
        };
    }
}
