using Q4.GAME;

namespace Plumefrolic;

/// <summary>The special skills that a golfer has found on its way and not yet used, and those that abilities bring along.</summary>
public sealed class FoundSkills(CPlayer golfer)
{
    static CTerrain Terrain => CTerrain.Instance;
    static UIInGame? Hud => UIWindowManager.Instance?.InGame;
    static CPlayerActionManager Relay => CPlayerActionManager.Instance;

    internal LastTurnSkills LastTurn { get; private set; } = LastTurnSkills.None;

    /// <summary>The stroke that is under way has opened a box.</summary>
    internal void NoteFound(SKILL skill) => LastTurn = LastTurn with { m_eLastTurnSpecialSkillGet = skill };

    /// <summary>A round alone may be left while the ball flies: when it flies again, it finds the same.</summary>
    /// <param name="draw">Another number draws something else for the same stroke.</param>
    public RandomSource LuckOfFind(int draw) => !SingleRoundingSave.KeepsRound ? RandomSource.Shared
        : new RandomSource((uint)CUtil.GetStringHashCode(
            $"{SingleRoundingSave.Instance.SaveKey.Text()} {Terrain.GetHoleIndex()} {golfer.GetHoleShotCount()} {draw}"));

    /// <summary>Takes a special skill into a free slot, or in place of the oldest. A kept black hole is never dropped.</summary>
    /// <param name="thishole">It was found on the present hole.</param>
    /// <returns>The slot, or -1 if there is no room for it.</returns>
    public int GetSpecialSkill(SKILL skill, bool thishole)
    {
        if (golfer.GetNetPlayer() is not { } participant || SpecialRules.IsBanFieldSkill(skill)) return -1;
        thishole |= participant.IsAcquiredSpecialSkillInCurrentHole(); // an opened box stays gone, whatever else brings a skill
        (SKILL first, SKILL second) = (participant.GetSpecialSkillHave(0), participant.GetSpecialSkillHave(1));
        bool keeps = golfer.GetAbility(eABILITY_EFFECT.KEEPBLACKHOLE) > 0f;
        if (golfer.Abilities.m_nSpecialSkillSlotCount < GolferAbilities.MostHeldSkills)
        {
            if (keeps && first == SKILL.BLACKHOLE) return -1;
            participant.GetSpecialSkill(skill, SKILL.COUNT, thishole);
            return 0;
        }
        if (keeps && first == SKILL.BLACKHOLE && second == SKILL.BLACKHOLE) return 0;
        if (ComesWithBlackHole(hasRoom: !(keeps && (first == SKILL.BLACKHOLE || second == SKILL.BLACKHOLE))))
        {
            participant.GetSpecialSkill(skill, SKILL.BLACKHOLE, thishole);
            return 0;
        }
        SKILL stays = second == SKILL.COUNT || keeps && first == SKILL.BLACKHOLE ? first : second;
        if (stays == SKILL.COUNT)
        {
            participant.GetSpecialSkill(skill, SKILL.COUNT, thishole);
            return 0;
        }
        participant.GetSpecialSkill(stays, skill, thishole);
        return 1;
    }

    /// <summary>Some abilities let a find bring a black hole along. If it stays away, others help the next stroke.</summary>
    bool ComesWithBlackHole(bool hasRoom)
    {
        float chance = 0f;
        foreach (AbilityData ability in golfer.Abilities.m_sAbilityList)
        {
            bool helps = ability.condition == eABILITY_CONDITION.GETFIELDITEM
                && ability.m_eEffectList.Contains(eABILITY_EFFECT.GETBLACKHOLE);
            if (helps) chance += golfer.Abilities.Worth(ability);
        }
        if (chance <= 0f || !golfer.m_bMyPlayer || Room.IsGameTipMode) return false;
        bool comes = LuckOfFind(draw: 1).Range(0f, 100f) - MathF.Max(golfer.GetAbility(eABILITY_EFFECT.CHARGETSKILLRATE), 0f) < chance
            && hasRoom;
        golfer.ThisHole.m_nGetBlackHoleFailShotCount = comes ? 0 : golfer.GetHoleShotCount() + 1;
        return comes;
    }

    /// <param name="normaluse">It has been played; false drops all.</param>
    public void RemoveSpecialSkill(bool normaluse, SKILL normaluseskill) =>
        golfer.GetNetPlayer()?.mRoundingRecords.RemoveSpecialSkill(normaluse, normaluseskill);

    /// <summary>A shot uses up its special skill.</summary>
    /// <param name="isBrought">It came with the press, and was held by nobody.</param>
    internal void SpendSpecialSkill(SKILL played, bool isBrought)
    {
        if (golfer.GetNetPlayer() is not { } participant) return;
        LastTurn = new LastTurnSkills(participant.GetSpecialSkillHave(0), participant.GetSpecialSkillHave(1))
        {
            m_eLastTurnSpecialSkillUse = played == SKILL.NONE ? SKILL.COUNT : played,
        };
        if (!LastTurn.HasUsed) return;
        RemoveSpecialSkill(normaluse: true, isBrought ? SKILL.COUNT : played);
        Hud?.UiSkill?.NoteHeldSkills(golfer.mVexaID);
        if (golfer.m_bMyPlayer) SharedRoundMemory.Keep(); // a player who comes back after a broken line no longer has it
    }

    /// <summary>What the stroke used comes back, and the box that it opened stands there again.</summary>
    internal void TakeBackSpecialSkills()
    {
        LastTurnSkills last = LastTurn;
        if (golfer.GetNetPlayer() is not { mRoundingRecords: var round } participant || !last.HasUsed && !last.HasFound) return;
        if (last.HasUsed) round.mSkillUseCount--;
        if (last.HasFound) round.mSkillGetCount--;
        participant.GetSpecialSkill(last.m_eLastTurnSpecialSkillHave, last.m_eLastTurnSpecialSkillHave2,
            participant.IsAcquiredSpecialSkillInCurrentHole() && !last.HasFound);
        LastTurn = LastTurnSkills.None;
        Hud?.UiSkill?.NoteHeldSkills(golfer.mVexaID);
        if (last.HasFound) Terrain.SetSkillFieldEvent(golfer, first: false);
    }

    /// <summary>What has given a special skill at the begin of this turn.</summary>
    internal AbilityData? skillBringer;

    /// <summary>No hole has so many strokes: beyond them lies the luck of what they bring.</summary>
    const int PastAllStrokes = 50;

    /// <summary>
    /// Online a stroke brings the same as often as it begins: a player who breaks his line and comes back would else draw anew. A round
    /// alone keeps what it has brought.
    /// </summary>
    internal RandomSource LuckOfGifts =>
        Room.Host.RemembersRound ? golfer.LuckOfStroke(PastAllStrokes + golfer.GetHoleShotCount()) : RandomSource.Shared;

    internal bool HasRoomForSkill =>
        golfer.GetNetPlayer() is { } participant && participant.GetSpecialSkillHaveCount() < golfer.Abilities.m_nSpecialSkillSlotCount;

    /// <summary>What a hole brings before its first stroke. Online the turn brings what luck has, also for the second on the tee.</summary>
    public void TakeSkillsOfHole()
    {
        golfer.TakeSkillByRule(holeBegins: true);
        if (!Room.IsShared) TakeSkillByLuck();
    }

    /// <summary>What the begin of a turn brings. The others hear of what the golfer has now.</summary>
    internal void TakeSkillByLuck()
    {
        if (!golfer.m_bMyPlayer) return;
        bool mayBring = !Room.IsNearPinGame && !Room.IsGameTipMode && HasRoomForSkill
            && SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.GET) is null;
        AbilityData? promised = TakePromise();
        RandomSource luck = LuckOfGifts;
        skillBringer = mayBring ? promised ?? FindBringer(luck.Range(0f, 100f)) : null;
        bool hasCome = skillBringer is not null && SkillOf(skillBringer.m_eGetSkill, luck) is { } found
            && GetSpecialSkill(found, thishole: false) >= 0;
        if (!hasCome) skillBringer = null;
        if (Room.IsShared && golfer.GetNetPlayer() is { } participant)
            Relay.Send(golfer.mVexaID, PLAYERACTION.HAVESPECIALSKILL, participant.GetSpecialSkillHave(0),
                participant.GetSpecialSkillHave(1));
    }

    /// <summary>What the last press has promised comes for certain, but only now, and only if there is a free slot for it.</summary>
    static AbilityData? TakePromise()
    {
        InGameDataManager team = InGameDataManager.Instance;
        AbilityData? promised = Items.GetAbilityData(team.m_nNextTurnGetSpecialSkillAbilityIdx);
        team.m_nNextTurnGetSpecialSkillAbilityIdx = 0;
        return promised;
    }

    /// <summary>Several chances for the same skill add up.</summary>
    /// <param name="drawn">By luck, from 0 to 100.</param>
    AbilityData? FindBringer(float drawn) => golfer.Abilities.GetAllAbilities()
        .Where(ability => ability.IsSpecialSkillGetAbility && ability.IsShotInvokeAbility && golfer.Abilities.IsInForce(ability))
        .GroupBy(static ability => ability.m_eGetSkill)
        .FirstOrDefault(chances => chances.Sum(golfer.Abilities.Worth) > drawn - chances.Max(HelpFor))?.First();

    /// <summary>An ability that names no skill brings one of those that the hole has.</summary>
    SKILL? SkillOf(SKILL named, RandomSource luck) => named != SKILL.NONE ? named
        : CSkillData.Instance.GetRandomSpecialSkill(Terrain.SkillsOfHole(), golfer.Abilities.m_sSpecialSkillRateUpDic, luck)?.m_eSkill;

    /// <summary>Percent by which the golfer's own talents come more easily.</summary>
    float HelpFor(AbilityData ability) =>
        ability.m_eSource == ABILITY_SOURCE.CHARACTER_SKILL ? MathF.Max(golfer.GetAbility(eABILITY_EFFECT.CHARGETSKILLRATE), 0f) : 0f;

    /// <summary>
    /// Luck at this press pays at the begin of the next turn, which may be another golfer's of the player. The computer's have no such
    /// thing.
    /// </summary>
    internal void PromiseSkill(AbilityData ability)
    {
        if (golfer.m_bMyPlayer && RandomSource.Shared.Range(0f, 100f) - HelpFor(ability) < golfer.Abilities.Worth(ability))
            InGameDataManager.Instance.m_nNextTurnGetSpecialSkillAbilityIdx = ability.idx;
    }
}
