using Q4.GAME;

namespace Plumefrolic;

/// <content>Writes shots into the participant's round.</content>
public sealed partial class CPlayer
{
    /// <summary>Metres to the green for somebody who never saw it.</summary>
    const float NeverOnGreen = 30f;

    public byte GetHoleShotCount() => GetNetPlayer()?.mRoundingRecords.mRecords.GetHoleShotCount(Terrain.GetHoleIndex()) ?? (byte)Terrain.GetParNumber();

    public eSCORE GetCurHoleScore() => CUtil.GetScore(GetHoleShotCount(), Terrain.GetParNumber());

    public sbyte GetTotalScore() => GetNetPlayer()?.mRoundingRecords.TotalScore ?? 0;

    void SetShotRecord(sGAME_NOT_GAME_SHOT2 msg)
    {
        if (mCurShotRecord is not { } record) return;
        int par = Terrain.GetParNumber();
        (record.mRemainTime, record.mBallIndex) = (msg.remainTime, msg.ballIndex);
        (record.PreBallPos, record.CurBallPos) = (m_sShotResultStartPos, m_sShotResultStopPos);
        record.mHoleOut = !Room.IsNearPinGame && (m_bShotResultIsHoleIn || m_bShotResultIsDoublePar);
        record.mShotCount = (byte)m_nShotResultShotCount;
        if (!Terrain.IsExtraHole()) record.mScore = (sbyte)(m_nShotResultShotCount - par);
        if (Room.IsMultiGame && !Room.IsMultiStrokeRule) TellLongestTeeShot(msg);
        for (int i = 0; i < msg.birdPointCnt; i++) record.AddBirdPoint(msg.birdPoints[i].type, msg.birdPoints[i].point);
        if (m_bShotResultIsOnGreen) record.mDistanceToGreen = m_fShotResultRemainDistXZ;
        else if (m_bShotResultIsDoublePar && !record.mGreenOn) record.mDistanceToGreen = NeverOnGreen;
        if (!m_bShotResultIsDoublePar)
        {
            CountShot(record, par);
            UpdateProfile(record);
        }
        PushShotRecord();
        FlushHoleInfoList(msg);
    }

    void CountShot(ShotRecord record, int par)
    {
        bool green = m_eShotResultNextTerrainType == eTERRAIN_TYPE.GREEN || m_bShotResultIsHoleIn;
        record.mChipIn = m_bShotResultIsChipIn;
        if (par > 3 && m_nShotResultShotCount == 1 && (m_bShotResultIsGoodArea || m_bShotResultIsHoleIn)) record.mFairwayOn = true;
        if (!record.mGreenOn && green) (record.mGreenOn, record.mParOn) = (true, m_nShotResultShotCount < par - 1);
        CountStrike(record);
        CountLie(record, m_eShotResultNextTerrainType);
        record.Count(m_eShotResultApproachPoint);
        if (!m_bShotResultIsHoleIn) return;
        record.mholeInCnt++;
        record.mPigPoint = (ushort)m_fShotResultMoveDistXZ;
        record.mHoleInOne = m_nShotResultShotCount == 1;
        record.mIsPutting = m_bShotResultIsPutting;
        if (m_bShotResultIsChipIn) record.mChipInCnt++;
        record.Count(m_eShotResultPuttPoint);
    }

    void CountStrike(ShotRecord record)
    {
        if (m_bMyPlayer && IsSkillTypeUse(SKILLTYPE.NORMAL) && RuleOf(eSPECIAL_RULE_CATEGORY.SPIN_ALL_STAT) is { } rule) rule.Uses++;
        if (m_bMyPlayer) SkillLimits.Count(GetCurSkill(SKILLTYPE.NORMAL), GetCurSkill(SKILLTYPE.SPECIAL));
        if (m_bShotResultIsPutting)
        {
            record.mPuttingCount++;
            return;
        }
        if (m_eShotResultImpactZone == eIMPACT_ZONE.PERFECT) record.mPerfectCount++;
        else if (m_eShotResultImpactZone == eIMPACT_ZONE.NICE) record.mNiceCount++;
        else if (m_eShotResultImpactZone == eIMPACT_ZONE.GOOD) record.mGoodCount++;
        record.Count(SwiftnessOfGauge());
    }

    void CountLie(ShotRecord record, eTERRAIN_TYPE lie)
    {
        if (m_bShotResultIsOnGreen) record.mGreenOnCnt++;
        if (CTerrain.IsOBWaterTerrainType(lie)) record.mWaterOBCnt++;
        if (CTerrain.IsOBTerrainType(lie)) record.mOBCnt++;
        switch (lie)
        {
            case eTERRAIN_TYPE.FAIRWAY: record.mFairwayOnCnt++; break;
            case eTERRAIN_TYPE.EDGE: record.mEdge++; break;
            case eTERRAIN_TYPE.BUNKER: record.mBunckerOnCnt++; break;
            case eTERRAIN_TYPE.SEMIROUGH: record.mSemiRoughCnt++; break;
            case eTERRAIN_TYPE.HEAVYROUGH: record.mHeavyRoughCnt++; break;
        }
    }

    /// <summary>Hands the finished stroke over and opens the next. In a match against the computer it counts once the ball rests.</summary>
    void PushShotRecord()
    {
        if (GetNetPlayer() is not { } participant || mCurShotRecord is not { } record) return;
        Records records = participant.mRoundingRecords.mRecords;
        records.IsSingleMatchShotCountCorrection = false;
        records.PushShotRecord(record);
        participant.mRoundingRecords.mSpendRecords.FlushSpendItem();
        OpenShotRecord();
    }
}
