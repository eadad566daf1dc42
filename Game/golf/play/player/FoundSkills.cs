using Q4.GAME;

namespace Plumefrolic;

/// <summary>The special skills that a golfer has found but not used yet, and those that abilities provide.</summary>
public sealed class FoundSkills(CPlayer golfer)
{
    internal LastTurnSkills LastTurnSkills { get; private set; } = LastTurnSkills.None;

    /// <summary>Notes that the current stroke has opened a box.</summary>
    internal void StoreFoundSkill(SKILL skill) => LastTurnSkills = LastTurnSkills with { m_eLastTurnSpecialSkillGet = skill };

    /// <summary>
    /// A solo round can be left while the ball is flying. When the stroke is repeated, the same skill must be found again.
    /// </summary>
    /// <param name="draw">Different numbers give independent results for the same stroke.</param>
    public RandomSource GetFindRandom(int draw) => !SingleRoundingSave.IsRoundResumable ? RandomSource.Shared
        : new RandomSource((uint)CUtil.GetStringHashCode(
            $"{SingleRoundingSave.Instance.SaveKey.Text()} {Terrain.GetHoleIndex()} {golfer.GetHoleShotCount()} {draw}"));

    /// <summary>Puts a special skill into a free slot, or replaces the oldest one. A black hole in stock is never replaced.</summary>
    /// <param name="thishole">Whether it was found on the current hole.</param>
    /// <returns>The slot, or -1 if there was no room.</returns>
    public int GetSpecialSkill(SKILL skill, bool thishole)
    {
        if (golfer.GetNetPlayer() is not { } participant || SpecialRules.IsBanFieldSkill(skill)) return -1;
        thishole |= participant.IsAcquiredSpecialSkillInCurrentHole(); // an opened box stays away, even if the skill has another source
        (SKILL first, SKILL second) = (participant.GetSpecialSkillHave(0), participant.GetSpecialSkillHave(1));
        bool keepsBlackHole = golfer.GetAbility(eABILITY_EFFECT.KEEPBLACKHOLE) > 0f;
        if (golfer.Abilities.m_nSpecialSkillSlotCount < GolferAbilities.MaxHeldSkills)
        {
            if (keepsBlackHole && first == SKILL.BLACKHOLE) return -1;
            participant.GetSpecialSkill(skill, SKILL.COUNT, thishole);
            return 0;
        }
        if (keepsBlackHole && first == SKILL.BLACKHOLE && second == SKILL.BLACKHOLE) return 0;
        if (TryAddBlackHole(hasRoom: !(keepsBlackHole && (first == SKILL.BLACKHOLE || second == SKILL.BLACKHOLE))))
        {
            participant.GetSpecialSkill(skill, SKILL.BLACKHOLE, thishole);
            return 0;
        }
        SKILL remainingSkill = second == SKILL.COUNT || keepsBlackHole && first == SKILL.BLACKHOLE ? first : second;
        if (remainingSkill == SKILL.COUNT)
        {
            participant.GetSpecialSkill(skill, SKILL.COUNT, thishole);
            return 0;
        }
        participant.GetSpecialSkill(remainingSkill, skill, thishole);
        return 1;
    }

    /// <summary>Some abilities can add a black hole to a find. If that fails, others help with the next stroke.</summary>
    bool TryAddBlackHole(bool hasRoom)
    {
        float chance = 0f;
        foreach (AbilityData ability in golfer.Abilities.m_sAbilityList)
        {
            bool addsBlackHole = ability.condition == eABILITY_CONDITION.GETFIELDITEM
                && ability.m_eEffectList.Contains(eABILITY_EFFECT.GETBLACKHOLE);
            if (addsBlackHole) chance += golfer.Abilities.GetAbilityValue(ability);
        }
        if (chance <= 0f || !golfer.m_bMyPlayer || Room.IsGameTipMode) return false;
        bool isAdded = GetFindRandom(draw: 1).Range(0f, 100f) - MathF.Max(golfer.GetAbility(eABILITY_EFFECT.CHARGETSKILLRATE), 0f) < chance
            && hasRoom;
        golfer.HoleState.m_nGetBlackHoleFailShotCount = isAdded ? 0 : golfer.GetHoleShotCount() + 1;
        return isAdded;
    }

    /// <param name="normaluse">Whether a skill was played; if false, all are removed.</param>
    public void RemoveSpecialSkill(bool normaluse, SKILL normaluseskill) =>
        golfer.GetNetPlayer()?.mRoundingRecords.RemoveSpecialSkill(normaluse, normaluseskill);

    /// <summary>Uses up the special skill of a shot.</summary>
    /// <param name="isFromPress">Whether the press triggered the skill, so that it wasn't in stock.</param>
    internal void SpendSpecialSkill(SKILL usedSkill, bool isFromPress)
    {
        if (golfer.GetNetPlayer() is not { } participant) return;
        LastTurnSkills = new LastTurnSkills(participant.GetSpecialSkillHave(0), participant.GetSpecialSkillHave(1))
        {
            m_eLastTurnSpecialSkillUse = usedSkill == SKILL.NONE ? SKILL.COUNT : usedSkill,
        };
        if (!LastTurnSkills.HasUsed) return;
        RemoveSpecialSkill(normaluse: true, isFromPress ? SKILL.COUNT : usedSkill);
        Hud?.UiSkill?.RememberFoundSkills(golfer.mVexaID);
        if (golfer.m_bMyPlayer) SharedRoundMemory.Save(); // after reconnecting, the player must not have it again
    }

    /// <summary>Gives back the skill that the stroke used, and restores the box that it opened.</summary>
    internal void TakeBackSpecialSkills()
    {
        LastTurnSkills last = LastTurnSkills;
        if (golfer.GetNetPlayer() is not { mRoundingRecords: var round } participant || !last.HasUsed && !last.HasFound) return;
        if (last.HasUsed) round.mSkillUseCount--;
        if (last.HasFound) round.mSkillGetCount--;
        participant.GetSpecialSkill(last.m_eLastTurnSpecialSkillHave, last.m_eLastTurnSpecialSkillHave2,
            participant.IsAcquiredSpecialSkillInCurrentHole() && !last.HasFound);
        LastTurnSkills = LastTurnSkills.None;
        Hud?.UiSkill?.RememberFoundSkills(golfer.mVexaID);
        if (last.HasFound) Terrain.SetSkillFieldEvent(golfer, isHoleStart: false);
    }

    /// <summary>The ability that provided a special skill at the start of this turn.</summary>
    internal AbilityData? skillProvider;

    /// <summary>An offset larger than any stroke number, for random numbers that only concern free skills.</summary>
    const int FreeSkillOffset = 50;

    /// <summary>
    /// Online, a stroke always gets the same free skills, so that reconnecting doesn't draw again. In a solo round, they are saved.
    /// </summary>
    internal RandomSource FreeSkillRandom =>
        Room.Host.RemembersRound ? golfer.GetStrokeRandom(FreeSkillOffset + golfer.GetHoleShotCount()) : RandomSource.Shared;

    internal bool HasRoomForSkill =>
        golfer.GetNetPlayer() is { } participant && participant.GetSpecialSkillHaveCount() < golfer.Abilities.m_nSpecialSkillSlotCount;

    /// <summary>
    /// Adds the free skills of a hole before its first stroke. Online, random ones are drawn at the start of each turn instead.
    /// </summary>
    public void AddFreeSkillsForHole()
    {
        golfer.AddFreeSkillByRule(isHoleStart: true);
        if (!Room.IsShared) PickFreeSkill();
    }

    /// <summary>Draws the free skill at the start of a turn, and sends the golfer's stock to the other players.</summary>
    internal void PickFreeSkill()
    {
        if (!golfer.m_bMyPlayer) return;
        bool canProvide = !Room.IsNearPinGame && !Room.IsGameTipMode && HasRoomForSkill
            && SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.GET) is null;
        AbilityData? promisedAbility = TakePromisedAbility();
        RandomSource random = FreeSkillRandom;
        skillProvider = canProvide ? promisedAbility ?? FindSkillProvider(random.Range(0f, 100f)) : null;
        bool isReceived = skillProvider is not null && ChooseSkill(skillProvider.m_eGetSkill, random) is { } found
            && GetSpecialSkill(found, thishole: false) >= 0;
        if (!isReceived) skillProvider = null;
        if (Room.IsShared && golfer.GetNetPlayer() is { } participant)
            PlayerActions.Send(golfer.mVexaID, PLAYERACTION.HAVESPECIALSKILL, participant.GetSpecialSkillHave(0),
                participant.GetSpecialSkillHave(1));
    }

    /// <summary>
    /// A skill that the last press has earned comes for certain, but only in this turn, and only if there is a free slot.
    /// </summary>
    static AbilityData? TakePromisedAbility()
    {
        InGameDataManager team = InGameDataManager.Instance;
        AbilityData? promisedAbility = Items.GetAbilityData(team.m_nNextTurnGetSpecialSkillAbilityIdx);
        team.m_nNextTurnGetSpecialSkillAbilityIdx = 0;
        return promisedAbility;
    }

    /// <summary>Several chances for the same skill add up.</summary>
    /// <param name="randomPercent">A random number from 0 to 100.</param>
    AbilityData? FindSkillProvider(float randomPercent) => golfer.Abilities.GetAllAbilities()
        .Where(ability => ability.IsSpecialSkillGetAbility && ability.IsShotInvokeAbility && golfer.Abilities.IsActive(ability))
        .GroupBy(static ability => ability.m_eGetSkill)
        .FirstOrDefault(abilities => abilities.Sum(golfer.Abilities.GetAbilityValue) > randomPercent
            - abilities.Max(GetChanceBonus))?.First();

    /// <summary>An ability without a certain skill gives a random one of the hole's.</summary>
    SKILL? ChooseSkill(SKILL fixedSkill, RandomSource random) => fixedSkill != SKILL.NONE ? fixedSkill
        : CSkillData.Instance.GetRandomSpecialSkill(Terrain.GetHoleSkills(), golfer.Abilities.m_sSpecialSkillRateUpDic, random)?.m_eSkill;

    /// <summary>The percentage that is added to the chances of the golfer's own talents.</summary>
    float GetChanceBonus(AbilityData ability) =>
        ability.m_eSource == ABILITY_SOURCE.CHARACTER_SKILL ? MathF.Max(golfer.GetAbility(eABILITY_EFFECT.CHARGETSKILLRATE), 0f) : 0f;

    /// <summary>
    /// If the draw succeeds, the skill comes at the start of the next turn, even if another golfer of the player has it. Only for the
    /// player's golfers, not the computer's.
    /// </summary>
    internal void PromiseSkill(AbilityData ability)
    {
        if (golfer.m_bMyPlayer && RandomSource.Shared.Range(0f, 100f) - GetChanceBonus(ability) < golfer.Abilities.GetAbilityValue(ability))
            InGameDataManager.Instance.m_nNextTurnGetSpecialSkillAbilityIdx = ability.idx;
    }
}
