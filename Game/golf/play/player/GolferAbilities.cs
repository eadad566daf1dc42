namespace Plumefrolic;

/// <summary>
/// What gear, the cards in it, clothes and the caddie add to a golfer's shots. What they write into the golfer's stats counts there; the
/// rest is asked for here, by what it works on.
/// </summary>
public sealed class GolferAbilities(CPlayer golfer)
{
    static CEngine Engine => CEngine.Instance!;
    static CTerrain Terrain => CTerrain.Instance;

    public const int MostHeldSkills = 2;

    /// <summary>What the golfer's abilities allow besides plain shots.</summary>
    public readonly List<SKILL> m_sNormalSkillList = [];

    /// <summary>How much likelier, in percent, the golfer finds certain special skills.</summary>
    public readonly Dictionary<SKILL, float> m_sSpecialSkillRateUpDic = [];

    /// <summary>How many special skills the golfer can hold: one, or two with an ability.</summary>
    public int m_nSpecialSkillSlotCount { get; private set; } = 1;

    internal readonly List<AbilityData> ownAbilities = [];

    /// <summary>All that works on the present hole, the team's help included.</summary>
    internal readonly List<AbilityData> m_sAbilityList = [];

    /// <summary>The greater values of the golfer's own skills, by their group.</summary>
    readonly Dictionary<int, float> raisedSkills = [];

    /// <summary>How each stat compares with power, and what that gives.</summary>
    internal readonly PowerGapData[] m_sPowerGapDatas = [.. Enumerable.Repeat(PowerGapData.NULL, (int)eABILITY_TYPE.MAX)];

    public IReadOnlyList<PowerGapData> PowerGapDatas => m_sPowerGapDatas;

    /// <summary>Whether a bonus of worn gear works on this hole.</summary>
    public bool IsAbilityShown(AbilityData ability) => ability.IsParConditionSatisfied(golfer.Par) && !SpecialRules.IsBanAbility(ability)
        && (ability.IsFixedStatAbility() && ability.IsStatWriteAbility(eShowStatType.ALL) || m_sAbilityList.Contains(ability));

    /// <summary>
    /// What the begin of a turn, a choice or the press has brought into force. Luck is only worth a word if it has brought something.
    /// </summary>
    public IEnumerable<AbilityData> GetInvokedAbilities(INVOKEABILITYTYPE invoketype) => invoketype switch
    {
        INVOKEABILITYTYPE.IMPACT => golfer.Swing.m_sImpactAbilityList,
        INVOKEABILITYTYPE.USESKILL => m_sAbilityList.Where(ability => ability.IsSkillAbility() && IsInForce(ability)),
        INVOKEABILITYTYPE.USEITEM => m_sAbilityList.Where(ability => ability.m_eSpendItem != eSPEND_TYPE.MAX && IsInForce(ability)),
        _ => m_sAbilityList.Where(ability => (ability.IsShotInvokeAbility || ability.IsHoleInvokeAbility && golfer.GetHoleShotCount() == 1)
            && IsInForce(ability) && (!ability.IsSpecialSkillGetAbility || ability == golfer.Found.skillBringer)),
    };

    /// <summary>Takes all that the golfer brings along.</summary>
    public void SetAbility()
    {
        ownAbilities.Clear();
        IEnumerable<AbilityData> brought = golfer.m_bMyPlayer && !golfer.m_bFriendChar ? GetOwnAbilities() : GetDeckAbilities();
        if (!Room.IsBuiltInTutorialMode) ownAbilities.AddRange(brought.Where(golfer.IsMeantHere));
        foreach (AbilityData ability in ownAbilities)
            if (ability.m_eEffectList.Contains(eABILITY_EFFECT.SPECIALRULEBAN))
                SpecialRules.RemoveSetSpecialRule([.. ability.target_id.Split([',', '|']).Select(static id => XMLUtil.TryParse<int>(id))]);
        if (golfer.m_bMyPlayer) InGameDataManager.Instance.SetTeamAbility(golfer, ownAbilities);
        RefreshAbility();
    }

    /// <summary>Puts together what works on this hole: what helps a whole team counts once, however many of it bring it.</summary>
    internal void RefreshAbility()
    {
        m_sAbilityList.Clear();
        m_sNormalSkillList.Clear();
        m_sSpecialSkillRateUpDic.Clear();
        if (golfer.m_bMyPlayer) m_sAbilityList.AddRange(InGameDataManager.Instance.TeamAbilities);
        m_sAbilityList.AddRange(InGameDataManager.Instance.ClubAbilities); // everybody in the room has them
        m_sAbilityList.AddRange(ownAbilities.Where(IsCounted));
        RaiseSkills();
        foreach (AbilityData ability in m_sAbilityList)
        {
            SKILL skill = ability.m_eGetSkill;
            if (ability.IsNormalSkillGetAbility && !m_sNormalSkillList.Contains(skill)) m_sNormalSkillList.Add(skill);
            if (ability.IsSpecialSkillRateAbility)
                m_sSpecialSkillRateUpDic[skill] = m_sSpecialSkillRateUpDic.GetValueOrDefault(skill) + Worth(ability);
        }
        bool carriesTwo = !Room.IsNearPinGame && !Room.IsGameTipMode
            && m_sAbilityList.Exists(static ability => ability.m_eEffectList.Contains(eABILITY_EFFECT.ADDFIELDITEMSLOT));
        m_nSpecialSkillSlotCount = carriesTwo ? MostHeldSkills : 1;
    }

    /// <summary>
    /// What helps the own team counts with the team. What is written into the stats of somebody who strikes elsewhere counts there.
    /// </summary>
    bool IsCounted(AbilityData ability) =>
        golfer.m_bMyPlayer ? !ability.IsTeamAbility() : golfer.IsPlayedHere || !ability.IsStatWriteAbility(eShowStatType.ALL);

    /// <summary>Some abilities make what a golfer can do by itself stronger; the best of them counts.</summary>
    void RaiseSkills()
    {
        raisedSkills.Clear();
        foreach (AbilityData ability in m_sAbilityList)
        {
            if (ability.CharacterSkillUp is not { } up || up.Golfer != golfer.mCharType) continue;
            int group = Skills.GetDefaultSkills(golfer.mCharType).Select(static own => own.skillGroup)
                .Where(IsNoShape).ElementAtOrDefault(up.Main);
            raisedSkills[group] = MathF.Max(raisedSkills.GetValueOrDefault(group), ability.GetValue());
        }

        static bool IsNoShape(int group) => Skills.GetCharacterSkillData(group, 1) is { IsNormalSkillGetAbility: false };
    }

    /// <summary>How wide the golfer's side makes the cup; 0 if nobody of it does.</summary>
    public float CupTalent =>
        InGameDataManager.BestOf(
            recordedHelp ?? CPlayerManager.PlayersOf(golfer.mVexaID).SelectMany(static mate => mate.Abilities.ownAbilities),
            eABILITY_EFFECT.HOLECUPRADIUS);

    /// <summary>
    /// An opponent's ball needs the help that it had when it was recorded, or it would be seen to run elsewhere. Null for everybody who
    /// plays now.
    /// </summary>
    List<AbilityData>? recordedHelp;

    internal void TakeRecordedHelp() =>
        recordedHelp = golfer.IsReplayAI && golfer.GetNetPlayer()?.GetRecordedAbility(golfer.mCharType) is { } help
            ? [.. help.Where(golfer.IsMeantHere)] : null;

    internal float Worth(AbilityData ability) =>
        ability is CharacterSkillData skill && raisedSkills.TryGetValue(skill.group_idx, out float raised) ? raised : ability.GetValue();

    /// <summary>What the stats of the player's golfers already hold isn't counted again.</summary>
    IEnumerable<AbilityData> GetOwnAbilities() => Bag.GetEquipAbility(golfer.mCharType, eShowStatType.ALL)
        .Where(static ability => !ability.IsStatWriteAbility(eShowStatType.ALL)).Concat(Bag.GetEquipSkillCardAbility(golfer.mCharType))
        .Concat(PCIBuffManager.Instance.ActiveHelp);

    /// <summary>A friend's golfer has brought his stats whole, as his page tells them.</summary>
    IEnumerable<AbilityData> GetDeckAbilities() => golfer.GetNetPlayer() is { } participant
        ? participant.GetPlayerAbility(golfer.mCharType)
            .Where(ability => !golfer.m_bFriendChar || !ability.IsStatWriteAbility(eShowStatType.ALL))
            .Concat(participant.GetPlayerSkillAbility(golfer.mCharType)) : [];

    internal IEnumerable<AbilityData> GetAllAbilities() =>
        m_sAbilityList.Concat(m_sPowerGapDatas.SelectMany(static gap => gap.m_sPowerGapAbilityList));

    /// <summary>The sum of all that works on something now, mostly in percent.</summary>
    public float GetAbility(eABILITY_EFFECT effect, eCLUB_GROUP clubgroup) => SumUp(m_sAbilityList, effect, clubgroup);

    /// <summary>The same for what becomes of the ball.</summary>
    public float GetBallAbility(eABILITY_EFFECT effect) => SumUp(recordedHelp ?? m_sAbilityList, effect, golfer.m_eClubGroup);

    float SumUp(List<AbilityData> abilities, eABILITY_EFFECT effect, eCLUB_GROUP clubgroup)
    {
        float sum = 0f;
        foreach (AbilityData ability in abilities) sum += ValueOf(ability, effect, clubgroup);
        foreach (PowerGapData gap in m_sPowerGapDatas)
            for (int i = 0; i < gap.m_sPowerGapAbilityList.Count; i++) sum += ValueOf(gap.m_sPowerGapAbilityList[i], effect, clubgroup);
        return sum;
    }

    float ValueOf(AbilityData ability, eABILITY_EFFECT effect, eCLUB_GROUP clubgroup) =>
        TimesOf(ability, effect) is > 0f and var times && ability.IsClubGroupConditionSatisfied(clubgroup) && IsInForce(ability)
            ? Worth(ability) * times
            : 0f;

    /// <summary>What depends on the strike can't be in force at address.</summary>
    internal bool IsInForce(AbilityData ability) => !ability.IsOver && (!ability.IsHoleInvokeAbility || IsInvokedByHole(ability))
        && (!ability.IsImpactInvokeAbility || CountsPerfectShots(ability) || golfer.Swing.m_sImpactAbilityList.Contains(ability))
        && ability.IsSpecialSkillCountConditionSatisfied(golfer.GetNetPlayer()?.GetSpecialSkillHaveCount() ?? 0)
        && ability.IsBlackHoleFailConditionSatisfied(golfer.GetHoleShotCount(), golfer.ThisHole.m_nGetBlackHoleFailShotCount)
        && SuitsPlace(ability)
        && ability.IsParConditionSatisfied(golfer.Par)
        && SuitsSkill(ability)
        && ability.IsSpendItemConditionSatisfied(golfer.m_eCurSpendItemList)
        && ability.IsWindConditionSatisfied((int)Terrain.m_fCurWindSpeed)
        && ability.IsDistanceConditionSatisfied(golfer.m_fHoleDistXZ);

    /// <summary>Where the ball lies, and whether it is the hole's first stroke. Of one kind of ability either will do.</summary>
    bool SuitsPlace(AbilityData ability)
    {
        bool lie = ability.IsTerrainTypeConditionSatisfied(golfer.m_bIsTShot, golfer.m_eBallTerrainType);
        bool stroke = ability.IsShotCountConditionSatisfied(golfer.IsHoleStart ? 1 : 2);
        return ability.condition == eABILITY_CONDITION.HOLESTART_EDGE_FAIRWAY ? lie || stroke : lie && stroke;
    }

    internal bool SuitsSkill(AbilityData ability) =>
        ability.IsSkillConditionSatisfied(golfer.GetCurSkill(SKILLTYPE.NORMAL))
            || ability.IsSkillConditionSatisfied(golfer.GetCurSkill(SKILLTYPE.SPECIAL));

    /// <summary>With all that works on the stats now.</summary>
    internal void ComparePower()
    {
        int power = golfer.GetPlayerAbilityStat(eABILITY_TYPE.POWER) / CharacterStats.Point;
        for (eABILITY_TYPE stat = eABILITY_TYPE.CONTROL; stat < eABILITY_TYPE.MAX; stat++)
            m_sPowerGapDatas[(int)stat] = Items.GetPowerGapData(stat, golfer.GetPlayerAbilityStat(stat) / CharacterStats.Point - power);
    }

    /// <summary>How often an ability's value counts for an effect; 0 for not at all.</summary>
    float TimesOf(AbilityData ability, eABILITY_EFFECT effect)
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
                return effects.Contains(effect) ? golfer.Address.PerfectRow : 0f;
            case eABILITY_EFFECT.CONTROL when effects.Contains(eABILITY_EFFECT.MEMBERCONTROL):
            case eABILITY_EFFECT.CONTROL or eABILITY_EFFECT.IMPACT when effects.Contains(eABILITY_EFFECT.TEAMMEMBERCONTROLIMPACT):
                return CPlayerManager.PlayerCharCount(golfer.mVexaID);
            case eABILITY_EFFECT.CONTROL or eABILITY_EFFECT.IMPACT when effects.Contains(eABILITY_EFFECT.TEAMCONTROLIMPACT):
                return 1f;
            default:
                return effects.Contains(effect) ? 1f : 0f;
        }
    }

    /// <summary>Whether it lives on the shots before this one, instead of on the press.</summary>
    static bool CountsPerfectShots(AbilityData ability) => ability.condition == eABILITY_CONDITION.PERFECTSHOT
        && (ability.m_eEffectList.Contains(eABILITY_EFFECT.ALLSTAT) || ability.m_eEffectList.Contains(eABILITY_EFFECT.WINDINTENSITY));

    /// <summary>How the first hole of a match went works on the second; others wait for the ends of the round.</summary>
    bool IsInvokedByHole(AbilityData ability)
    {
        List<eABILITY_CONDITION> conditions = ability.m_eConditionList;
        if (Terrain.IsExtraHole()) return conditions.Contains(eABILITY_CONDITION.MATCHOVERTIME);
        int hole = Engine.m_nRoundingIndex;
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
