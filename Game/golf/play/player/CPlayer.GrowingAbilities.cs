namespace Plumefrolic;

/// <content>Abilities that grow: with time to spare, with perfect shots in a row, with the golfers of a side, with the last hole.</content>
public partial class CPlayer
{
    const int Guest = -1;

    /// <summary>Seconds that were left of the last turn. The round keeps them, too.</summary>
    float m_PrevTurnRemainTime
    {
        get => GetNetPlayer()?.mRoundingRecords.SpareTime ?? 0f;
        set => GetNetPlayer()?.mRoundingRecords.SpareTime = value;
    }

    /// <summary>Perfect shots in a row; putts don't break it, but a missed turn does. The round keeps them for each golfer.</summary>
    int m_nShotResultPerfectShotCounter
    {
        get => GetNetPlayer()?.mRoundingRecords.mPerfectShotsInARow.GetValueOrDefault(PlaceInRound) ?? 0;
        set => GetNetPlayer()?.mRoundingRecords.mPerfectShotsInARow[PlaceInRound] = value;
    }

    int PlaceInRound => m_bFriendChar ? Guest : (int)mCharType;

    void CountPerfectShots(ShotResult shot)
    {
        shot.Record.mPerfectShotsBefore = m_nShotResultPerfectShotCounter;
        if (shot is { IsPutting: true, IsTimeOut: false }) return; // which club somebody had in hand who was away, nobody else knows
        m_nShotResultPerfectShotCounter = shot.Zone == eIMPACT_ZONE.PERFECT ? m_nShotResultPerfectShotCounter + 1 : 0;
    }

    /// <summary>How often an ability's value counts for an effect; 0 for not at all.</summary>
    float TimesOf(AbilityData ability, eABILITY_EFFECT effect)
    {
        List<eABILITY_EFFECT> effects = ability.m_eEffectList;
        switch (effect)
        {
            case eABILITY_EFFECT.ALLSTAT when effects.Contains(eABILITY_EFFECT.TIMESTAT):
                return MathF.Floor(Address.SpareTime);
            case eABILITY_EFFECT.ALLSTAT when effects.Contains(eABILITY_EFFECT.AUTOALLSTAT):
                return IsAutoPlaying ? 1f : 0f;
            case eABILITY_EFFECT.ALLSTAT when effects.Contains(eABILITY_EFFECT.TEAMALLSTAT):
                return 1f;
            case eABILITY_EFFECT.ALLSTAT or eABILITY_EFFECT.WINDINTENSITY when CountsPerfectShots(ability):
                return effects.Contains(effect) ? Address.PerfectRow : 0f;
            case eABILITY_EFFECT.CONTROL when effects.Contains(eABILITY_EFFECT.MEMBERCONTROL):
            case eABILITY_EFFECT.CONTROL or eABILITY_EFFECT.IMPACT when effects.Contains(eABILITY_EFFECT.TEAMMEMBERCONTROLIMPACT):
                return CPlayerManager.PlayerCharCount(mVexaID);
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
        if (hole != 2 || !Room.IsMatchRule) return false;
        return FirstHole?.mHoleResult switch
        {
            eRESULT.WINNER => conditions.Contains(eABILITY_CONDITION.MATCHWIN),
            eRESULT.LOSE => conditions.Contains(eABILITY_CONDITION.MATCHLOSE),
            _ => false,
        };
    }

    /// <summary>Where parties play, their holes are written down with their balls.</summary>
    Q4.GAME.Record? FirstHole => (Party is { } party ? party.GetBall(m_nShotBallIndex)?.shotRecord : GetNetPlayer()?.mRoundingRecords.mRecords)?.GetHoleRecord(1);
}
