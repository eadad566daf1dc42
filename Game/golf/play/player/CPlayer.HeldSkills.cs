using Q4.GAME;

namespace Plumefrolic;

/// <content>The special skills that the golfer has found on its way and not yet used.</content>
public partial class CPlayer
{
    const int MostHeldSkills = 2;

    /// <summary>One, or two with an ability.</summary>
    int m_nSpecialSkillSlotCount = 1;

    // What was held before the last stroke, and what it used and found, for the case that the stroke is taken back.
    SKILL m_eLastTurnSpecialSkillHave = SKILL.COUNT;
    SKILL m_eLastTurnSpecialSkillHave2 = SKILL.COUNT;
    SKILL m_eLastTurnSpecialSkillUse = SKILL.COUNT;
    SKILL m_eLastTurnSpecialSkillGet = SKILL.COUNT;

    /// <summary>The stroke after a find that brought no black hole; 0 for none.</summary>
    int m_nGetBlackHoleFailShotCount;

    string m_sCurSkillLoopSound = "";

    /// <summary>How much likelier, in percent, the golfer finds certain special skills.</summary>
    readonly Dictionary<SKILL, float> m_sSpecialSkillRateUpDic = [];

    /// <summary>A round alone may be left while the ball flies: when it flies again, it finds the same.</summary>
    /// <param name="draw">Another number draws something else for the same stroke.</param>
    public RandomSource LuckOfFind(int draw) => !SingleRoundingSave.KeepsRound ? RandomSource.Shared
        : new RandomSource((uint)CUtil.GetStringHashCode($"{SingleRoundingSave.Instance.SaveKey.Text()} {Terrain.GetHoleIndex()} {GetHoleShotCount()} {draw}"));

    public IReadOnlyDictionary<SKILL, float> GetSpecialSkillRateUpDic() => m_sSpecialSkillRateUpDic;

    /// <summary>Takes a special skill into a free slot, or in place of the oldest. A kept black hole is never dropped.</summary>
    /// <param name="thishole">It was found on the present hole.</param>
    /// <returns>The slot, or -1 if there is no room for it.</returns>
    public int GetSpecialSkill(SKILL skill, bool thishole)
    {
        if (GetNetPlayer() is not { } participant || SpecialRules.IsBanFieldSkill(skill)) return -1;
        thishole |= participant.IsAcquiredSpecialSkillInCurrentHole(); // an opened box stays gone, whatever else brings a skill
        (SKILL first, SKILL second) = (participant.GetSpecialSkillHave(0), participant.GetSpecialSkillHave(1));
        bool keeps = GetAbility(eABILITY_EFFECT.KEEPBLACKHOLE) > 0f;
        if (m_nSpecialSkillSlotCount < MostHeldSkills)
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
        foreach (AbilityData ability in m_sAbilityList)
        {
            bool helps = ability.condition == eABILITY_CONDITION.GETFIELDITEM && ability.m_eEffectList.Contains(eABILITY_EFFECT.GETBLACKHOLE);
            if (helps) chance += Worth(ability);
        }
        if (chance <= 0f || !m_bMyPlayer || Room.IsGameTipMode) return false;
        bool comes = LuckOfFind(draw: 1).Range(0f, 100f) - MathF.Max(GetAbility(eABILITY_EFFECT.CHARGETSKILLRATE), 0f) < chance && hasRoom;
        m_nGetBlackHoleFailShotCount = comes ? 0 : GetHoleShotCount() + 1;
        return comes;
    }

    /// <param name="normaluse">It has been played; false drops all.</param>
    public void RemoveSpecialSkill(bool normaluse, SKILL normaluseskill) => GetNetPlayer()?.mRoundingRecords.RemoveSpecialSkill(normaluse, normaluseskill);

    /// <summary>A shot uses up its special skill.</summary>
    /// <param name="isBrought">It came with the press, and was held by nobody.</param>
    void SpendSpecialSkill(SKILL played, bool isBrought)
    {
        if (GetNetPlayer() is not { } participant) return;
        (m_eLastTurnSpecialSkillHave, m_eLastTurnSpecialSkillHave2) = (participant.GetSpecialSkillHave(0), participant.GetSpecialSkillHave(1));
        m_eLastTurnSpecialSkillUse = played == SKILL.NONE ? SKILL.COUNT : played;
        m_eLastTurnSpecialSkillGet = SKILL.COUNT;
        if (m_eLastTurnSpecialSkillUse == SKILL.COUNT) return;
        RemoveSpecialSkill(normaluse: true, isBrought ? SKILL.COUNT : played);
        Hud?.UiSkill?.NoteHeldSkills(mVexaID);
        if (m_bMyPlayer) SharedRoundMemory.Keep(); // whoever loses his line now doesn't find it again
    }

    /// <summary>What the stroke used comes back, and the box that it opened stands there again.</summary>
    void TakeBackSpecialSkills()
    {
        (bool used, bool found) = (m_eLastTurnSpecialSkillUse != SKILL.COUNT, m_eLastTurnSpecialSkillGet != SKILL.COUNT);
        if (GetNetPlayer() is not { mRoundingRecords: var round } participant || !used && !found) return;
        if (used) round.mSkillUseCount--;
        if (found) round.mSkillGetCount--;
        participant.GetSpecialSkill(m_eLastTurnSpecialSkillHave, m_eLastTurnSpecialSkillHave2, participant.IsAcquiredSpecialSkillInCurrentHole() && !found);
        m_eLastTurnSpecialSkillUse = m_eLastTurnSpecialSkillGet = SKILL.COUNT;
        Hud?.UiSkill?.NoteHeldSkills(mVexaID);
        if (found) Terrain.SetSkillFieldEvent(this, first: false);
    }

    public void PlaySkillLoopSound()
    {
        StopSkillLoopSound();
        m_sCurSkillLoopSound = GetCurSkill(SKILLTYPE.SPECIAL) switch
        {
            SKILL.BLACKHOLE => "SE_Skill_BlackHole_02",
            SKILL.WINDBREAKER => "SE_Skill_WindBreaker_02",
            SKILL.ROCKETSHOT => "SE_Skill_Rocket_Shot_whoosh",
            SKILL.TORNADO => "SE_Skill_TornadoShot_02",
            _ => "",
        };
        if (m_sCurSkillLoopSound.Length > 0) SoundManager.Instance?.PlayGameSELoop(m_sCurSkillLoopSound, 1f);
    }

    public void StopSkillLoopSound()
    {
        if (m_sCurSkillLoopSound.Length > 0) SoundManager.Instance?.StopGameSELoop(m_sCurSkillLoopSound, 0.2f);
        m_sCurSkillLoopSound = "";
    }
}
