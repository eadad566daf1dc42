namespace Plumefrolic;

/// <content>
/// What gear, the cards in it, clothes and the caddie add to a shot. What they write into the golfer's stats counts there; the rest is
/// asked for here, by what it works on.
/// </content>
public partial class CPlayer
{
    readonly List<AbilityData> ownAbilities = [];

    /// <summary>All that works on the present hole, the team's help included.</summary>
    readonly List<AbilityData> m_sAbilityList = [];

    /// <summary>The greater values of the golfer's own skills, by their group.</summary>
    readonly Dictionary<int, float> raisedSkills = [];

    /// <summary>How each stat compares with power, and what that gives.</summary>
    readonly PowerGapData[] m_sPowerGapDatas = [.. Enumerable.Repeat(PowerGapData.NULL, (int)eABILITY_TYPE.MAX)];

    public IReadOnlyList<PowerGapData> PowerGapDatas => m_sPowerGapDatas;

    /// <summary>Whether a bonus of worn gear works on this hole.</summary>
    public bool IsAbilityShown(AbilityData ability) => ability.IsParConditionSatisfied(Par) && !SpecialRules.IsBanAbility(ability)
        && (ability.IsFixedStatAbility() && ability.IsStatWriteAbility(eShowStatType.ALL) || m_sAbilityList.Contains(ability));

    /// <summary>What the begin of a turn, a choice or the press has brought into force. Luck is only worth a word if it has brought something.</summary>
    public IEnumerable<AbilityData> GetInvokedAbilities(INVOKEABILITYTYPE invoketype) => invoketype switch
    {
        INVOKEABILITYTYPE.IMPACT => Swing.m_sImpactAbilityList,
        INVOKEABILITYTYPE.USESKILL => m_sAbilityList.Where(ability => ability.IsSkillAbility() && IsInForce(ability)),
        INVOKEABILITYTYPE.USEITEM => m_sAbilityList.Where(ability => ability.m_eSpendItem != eSPEND_TYPE.MAX && IsInForce(ability)),
        _ => m_sAbilityList.Where(ability => (ability.IsShotInvokeAbility || ability.IsHoleInvokeAbility && GetHoleShotCount() == 1)
            && IsInForce(ability) && (!ability.IsSpecialSkillGetAbility || ability == skillBringer)),
    };

    /// <summary>Tells what helps because of a choice. Where nothing does, the list from the turn's start goes on.</summary>
    void TellHelpOf(INVOKEABILITYTYPE choice)
    {
        if (GetInvokedAbilities(choice).Any()) Hud?.UiAbilityEffect?.SetInvokeAbilityEffect(choice);
    }

    /// <summary>Takes all that the golfer brings along.</summary>
    public void SetAbility()
    {
        ownAbilities.Clear();
        if (!Room.IsBuiltInTutorialMode) ownAbilities.AddRange((m_bMyPlayer && !m_bFriendChar ? GetOwnAbilities() : GetDeckAbilities()).Where(IsMeantHere));
        foreach (AbilityData ability in ownAbilities)
            if (ability.m_eEffectList.Contains(eABILITY_EFFECT.SPECIALRULEBAN)) SpecialRules.RemoveSetSpecialRule([.. ability.target_id.Split([',', '|']).Select(static id => XMLUtil.TryParse<int>(id))]);
        if (m_bMyPlayer) InGameDataManager.Instance.SetTeamAbility(this, ownAbilities);
        RefreshAbility();
    }

    /// <summary>Puts together what works on this hole: what helps a whole team counts once, whoever of it brings it.</summary>
    void RefreshAbility()
    {
        m_sAbilityList.Clear();
        m_sNormalSkillList.Clear();
        m_sSpecialSkillRateUpDic.Clear();
        if (m_bMyPlayer) m_sAbilityList.AddRange(InGameDataManager.Instance.TeamAbilities);
        m_sAbilityList.AddRange(InGameDataManager.Instance.ClubAbilities); // everybody in the room has them
        m_sAbilityList.AddRange(ownAbilities.Where(IsCounted));
        RaiseSkills();
        foreach (AbilityData ability in m_sAbilityList)
        {
            SKILL skill = ability.m_eGetSkill;
            if (ability.IsNormalSkillGetAbility && !m_sNormalSkillList.Contains(skill)) m_sNormalSkillList.Add(skill);
            if (ability.IsSpecialSkillRateAbility) m_sSpecialSkillRateUpDic[skill] = m_sSpecialSkillRateUpDic.GetValueOrDefault(skill) + Worth(ability);
        }
        bool carriesTwo = !Room.IsNearPinGame && !Room.IsGameTipMode
            && m_sAbilityList.Exists(static ability => ability.m_eEffectList.Contains(eABILITY_EFFECT.ADDFIELDITEMSLOT));
        m_nSpecialSkillSlotCount = carriesTwo ? MostHeldSkills : 1;
    }

    /// <summary>What helps the own team counts with the team. What is written into the stats of somebody who strikes elsewhere counts there.</summary>
    bool IsCounted(AbilityData ability) => m_bMyPlayer ? !ability.IsTeamAbility() : IsPlayedHere || !ability.IsStatWriteAbility(eShowStatType.ALL);

    /// <summary>Some abilities make what a golfer can do by itself stronger; the best of them counts.</summary>
    void RaiseSkills()
    {
        raisedSkills.Clear();
        foreach (AbilityData ability in m_sAbilityList)
        {
            if (ability.CharacterSkillUp is not { } up || up.Golfer != mCharType) continue;
            int group = Skills.GetDefaultSkills(mCharType).Select(static own => own.skillGroup).Where(IsNoShape).ElementAtOrDefault(up.Main);
            raisedSkills[group] = MathF.Max(raisedSkills.GetValueOrDefault(group), ability.GetValue());
        }

        static bool IsNoShape(int group) => Skills.GetCharacterSkillData(group, 1) is { IsNormalSkillGetAbility: false };
    }

    /// <summary>How wide the golfer's side makes the cup; 0 if nobody of it does.</summary>
    public float CupTalent => InGameDataManager.BestOf(recordedHelp ?? CPlayerManager.PlayersOf(mVexaID).SelectMany(static mate => mate.ownAbilities), eABILITY_EFFECT.HOLECUPRADIUS);

    /// <summary>An opponent's ball needs the help that it had when it was recorded, or it would be seen to run elsewhere. Null for everybody who plays now.</summary>
    List<AbilityData>? recordedHelp;

    void TakeRecordedHelp() =>
        recordedHelp = IsReplayAI && GetNetPlayer()?.GetRecordedAbility(mCharType) is { } help ? [.. help.Where(IsMeantHere)] : null;

    float Worth(AbilityData ability) =>
        ability is CharacterSkillData skill && raisedSkills.TryGetValue(skill.group_idx, out float raised) ? raised : ability.GetValue();

    /// <summary>What the stats of the player's golfers already hold isn't counted again.</summary>
    IEnumerable<AbilityData> GetOwnAbilities() => Bag.GetEquipAbility(mCharType, eShowStatType.ALL)
        .Where(static ability => !ability.IsStatWriteAbility(eShowStatType.ALL)).Concat(Bag.GetEquipSkillCardAbility(mCharType))
        .Concat(PCIBuffManager.Instance.ActiveHelp);

    /// <summary>A friend's golfer has brought his stats whole, as his page tells them.</summary>
    IEnumerable<AbilityData> GetDeckAbilities() => GetNetPlayer() is { } participant
        ? participant.GetPlayerAbility(mCharType).Where(ability => !m_bFriendChar || !ability.IsStatWriteAbility(eShowStatType.ALL))
            .Concat(participant.GetPlayerSkillAbility(mCharType)) : [];

    protected virtual int Par => Terrain.GetParNumber();

    /// <summary>Who has lost the ball stands on the tee again, but the hole has begun.</summary>
    protected virtual bool IsHoleStart => m_bIsTShot && GetHoleShotCount() == 1;

    protected virtual bool IsMeantHere(AbilityData ability)
    {
        int course = Engine.m_tSceneName.Length >= 3 && int.TryParse(Engine.m_tSceneName.AsSpan(1, 2), out int number) ? number : 0;
        return !ability.IsClubAbility() // a room tells what all in it have
            && !SpecialRules.IsBanAbility(ability)
            && (ability.m_eMode == SETITEM_GAMEMODE.ALL || ability.m_eMode == Room.GetSetItemGameMode())
            && (course == 0 || ability.m_eCourse == COURSE.MAX || (int)ability.m_eCourse == course)
            && (ability.m_eCharType == eCHAR_TYPE.NONE || ability.m_eCharType == mCharType);
    }

    IEnumerable<AbilityData> GetAllAbilities() => m_sAbilityList.Concat(m_sPowerGapDatas.SelectMany(static gap => gap.m_sPowerGapAbilityList));

    /// <summary>The sum of all that works on something now, mostly in percent.</summary>
    public float GetAbility(eABILITY_EFFECT effect) => GetAbility(effect, m_eClubGroup);

    /// <summary>The same for another club than the one in hand.</summary>
    public float GetAbility(eABILITY_EFFECT effect, eCLUB_GROUP clubgroup) => SumUp(m_sAbilityList, effect, clubgroup);

    /// <summary>The same for what becomes of the ball.</summary>
    public float GetBallAbility(eABILITY_EFFECT effect) => SumUp(recordedHelp ?? m_sAbilityList, effect, m_eClubGroup);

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
    bool IsInForce(AbilityData ability) => !ability.IsOver && (!ability.IsHoleInvokeAbility || IsInvokedByHole(ability))
        && (!ability.IsImpactInvokeAbility || CountsPerfectShots(ability) || Swing.m_sImpactAbilityList.Contains(ability))
        && ability.IsSpecialSkillCountConditionSatisfied(GetNetPlayer()?.GetSpecialSkillHaveCount() ?? 0)
        && ability.IsBlackHoleFailConditionSatisfied(GetHoleShotCount(), m_nGetBlackHoleFailShotCount)
        && SuitsPlace(ability)
        && ability.IsParConditionSatisfied(Par)
        && SuitsSkill(ability)
        && ability.IsSpendItemConditionSatisfied(m_eCurSpendItemList)
        && ability.IsWindConditionSatisfied((int)Terrain.m_fCurWindSpeed)
        && ability.IsDistanceConditionSatisfied(m_fHoleDistXZ);

    /// <summary>Where the ball lies, and whether it is the hole's first stroke. Of one kind of ability either will do.</summary>
    bool SuitsPlace(AbilityData ability)
    {
        bool lie = ability.IsTerrainTypeConditionSatisfied(m_bIsTShot, m_eBallTerrainType);
        bool stroke = ability.IsShotCountConditionSatisfied(IsHoleStart ? 1 : 2);
        return ability.condition == eABILITY_CONDITION.HOLESTART_EDGE_FAIRWAY ? lie || stroke : lie && stroke;
    }

    bool SuitsSkill(AbilityData ability) =>
        ability.IsSkillConditionSatisfied(GetCurSkill(SKILLTYPE.NORMAL)) || ability.IsSkillConditionSatisfied(GetCurSkill(SKILLTYPE.SPECIAL));

    /// <summary>The same as a share, from none to all of it.</summary>
    public float GetAbilityShare(eABILITY_EFFECT effect) => Math.Clamp(GetAbility(effect) * 0.01f, 0f, 1f);

    /// <summary>With all that works on the stats now.</summary>
    void ComparePower()
    {
        int power = GetPlayerAbilityStat(eABILITY_TYPE.POWER) / CharacterStats.Point;
        for (eABILITY_TYPE stat = eABILITY_TYPE.CONTROL; stat < eABILITY_TYPE.MAX; stat++)
            m_sPowerGapDatas[(int)stat] = Items.GetPowerGapData(stat, GetPlayerAbilityStat(stat) / CharacterStats.Point - power);
    }
}
