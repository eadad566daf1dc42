namespace Plumefrolic;

/// <content>Special skills that nobody has to find: abilities bring them along, at the begin of a turn or by a press of the gauge.</content>
public partial class CPlayer
{
    /// <summary>What has given a special skill at the begin of this turn.</summary>
    AbilityData? skillBringer;

    /// <summary>No hole has so many strokes: beyond them lies the luck of what they bring.</summary>
    const int PastAllStrokes = 50;

    /// <summary>
    /// Online a stroke brings the same as often as it begins: whoever breaks his line and comes back would else draw anew. A round alone keeps what it has
    /// brought.
    /// </summary>
    RandomSource LuckOfGifts => Room.IsMultiGame ? LuckOfStroke(PastAllStrokes + GetHoleShotCount()) : RandomSource.Shared;

    bool HasRoomForSkill => GetNetPlayer() is { } participant && participant.GetSpecialSkillHaveCount() < m_nSpecialSkillSlotCount;

    /// <summary>What a hole brings before its first stroke. Online the turn brings what luck has, whoever is first on the tee.</summary>
    public void TakeSkillsOfHole()
    {
        TakeSkillByRule(holeBegins: true);
        if (!Room.IsMultiGame) TakeSkillByLuck();
    }

    /// <summary>What the begin of a turn brings. The others hear of what the golfer has now.</summary>
    void TakeSkillByLuck()
    {
        if (!m_bMyPlayer) return;
        bool mayBring = !Room.IsNearPinGame && !Room.IsGameTipMode && HasRoomForSkill && SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.GET) is null;
        AbilityData? promised = TakePromise();
        RandomSource luck = LuckOfGifts;
        skillBringer = mayBring ? promised ?? FindBringer(luck.Range(0f, 100f)) : null;
        if (skillBringer is not null && (SkillOf(skillBringer.m_eGetSkill, luck) is not { } found || GetSpecialSkill(found, thishole: false) < 0)) skillBringer = null;
        if (Room.IsMultiGame && GetNetPlayer() is { } participant)
            Relay.Send(mVexaID, PLAYERACTION.HAVESPECIALSKILL, participant.GetSpecialSkillHave(0), participant.GetSpecialSkillHave(1));
    }

    /// <summary>What the last press has promised comes for certain, but only now: who has no room for it goes without.</summary>
    static AbilityData? TakePromise()
    {
        InGameDataManager team = InGameDataManager.Instance;
        AbilityData? promised = Items.GetAbilityData(team.m_nNextTurnGetSpecialSkillAbilityIdx);
        team.m_nNextTurnGetSpecialSkillAbilityIdx = 0;
        return promised;
    }

    /// <summary>Several chances for the same skill add up.</summary>
    /// <param name="drawn">By luck, from 0 to 100.</param>
    AbilityData? FindBringer(float drawn) => GetAllAbilities()
        .Where(ability => ability.IsSpecialSkillGetAbility && ability.IsShotInvokeAbility && IsInForce(ability))
        .GroupBy(static ability => ability.m_eGetSkill)
        .FirstOrDefault(chances => chances.Sum(Worth) > drawn - chances.Max(HelpFor))?.First();

    /// <summary>An ability that names no skill brings one of those that the hole has.</summary>
    SKILL? SkillOf(SKILL named, RandomSource luck) => named != SKILL.NONE ? named
        : CSkillData.Instance.GetRandomSpecialSkill(Terrain.SkillsOfHole(), m_sSpecialSkillRateUpDic, luck)?.m_eSkill;

    /// <summary>Percent by which the golfer's own talents come more easily.</summary>
    float HelpFor(AbilityData ability) => ability.m_eSource == ABILITY_SOURCE.CHARACTER_SKILL ? MathF.Max(GetAbility(eABILITY_EFFECT.CHARGETSKILLRATE), 0f) : 0f;

    /// <summary>The press has brought the special skill that is played.</summary>
    public bool BringsSkill => Swing.m_sImpactAbilityList.Exists(static ability => ability.IsSpecialSkillUseAbility);

    /// <summary>Plays a special skill with the shot that has just been aimed. Its aim and club stay, and so does what the golfer holds.</summary>
    bool UseSkillAtPress(AbilityData ability)
    {
        SKILL skill = ability.m_eGetSkill;
        if (!HasRoomForSkill || IsSkillTypeUse(SKILLTYPE.SPECIAL) || !IsSkillAbleTerrain(skill) || SkillLimits.Refusal(this, skill) is not null) return false;
        SetSkill(skill, observeshot: true, skilluseability: true);
        return true;
    }

    /// <summary>Luck at this press pays at the begin of the next turn, which may be another golfer's of the player. The computer's have no such thing.</summary>
    void PromiseSkill(AbilityData ability)
    {
        if (m_bMyPlayer && RandomSource.Shared.Range(0f, 100f) - HelpFor(ability) < Worth(ability))
            InGameDataManager.Instance.m_nNextTurnGetSpecialSkillAbilityIdx = ability.idx;
    }
}
