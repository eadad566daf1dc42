using Q4.GAME;

namespace Plumefrolic;

/// <content>Writes the shot into the round's records.</content>
public sealed partial class CPlayer
{
    /// <summary>Metres to the green for somebody who never saw it.</summary>
    const float NeverOnGreen = 30f;

    float m_fLongestShotThisHole;

    public byte GetHoleShotCount() => GetNetPlayer()?.mRoundingRecords.mRecords.GetHoleShotCount(Terrain.GetHoleIndex()) ?? (byte)Terrain.GetParNumber();

    public eSCORE GetCurHoleScore() => CUtil.GetScore(GetHoleShotCount(), Terrain.GetParNumber());

    public sbyte GetTotalScore() => GetNetPlayer()?.mRoundingRecords.TotalScore ?? 0;

    void SetShotRecord(sGAME_NOT_GAME_SHOT2 msg)
    {
        if (mCurShotRecord is not { } record) return;
        int par = Terrain.GetParNumber();
        record.mRemainTime = msg.remainTime;
        (record.PreBallPos, record.CurBallPos) = (m_sShotResultStartPos, m_sShotResultStopPos);
        record.mHoleOut = m_bShotResultIsHoleIn || m_bShotResultIsDoublePar;
        record.mShotCount = (byte)m_nShotResultShotCount;
        record.mScore = (sbyte)(m_nShotResultShotCount - par);
        for (int i = 0; i < msg.birdPointCnt; i++) record.AddBirdPoint(msg.birdPoints[i].type, msg.birdPoints[i].point);
        if (m_bShotResultIsOnGreen) record.mDistanceToGreen = m_fShotResultRemainDistXZ;
        else if (m_bShotResultIsDoublePar && !record.mGreenOn) record.mDistanceToGreen = NeverOnGreen;
        if (!m_bShotResultIsDoublePar) CountShot(record, par);
        PushShotRecord();
        if (m_bMyPlayer) GetNetPlayer()?.mRoundingRecords.mRecords.AddShotInfoEXForReplay(msg.shotInfo);
    }

    void CountShot(ShotRecord record, int par)
    {
        eTERRAIN_TYPE lie = m_eShotResultNextTerrainType;
        bool good = CTerrain.IsGoodTerrainGroup(CTerrain.GetTerrainGroupByTerrainType(lie)) || m_bShotResultIsHoleIn;
        record.mChipIn = m_bShotResultIsChipIn;
        if (par > 3 && m_nShotResultShotCount == 1 && good) record.mFairwayOn = true;
        if (!record.mGreenOn && (lie == eTERRAIN_TYPE.GREEN || m_bShotResultIsHoleIn))
        {
            record.mGreenOn = true;
            record.mParOn = m_nShotResultShotCount < par - 1;
        }
        if (m_bShotResultIsPutting) record.mPuttingCount++;
        else if (m_eShotResultImpactZone == eIMPACT_ZONE.PERFECT) record.mPerfectCount++;
        else if (m_eShotResultImpactZone == eIMPACT_ZONE.NICE) record.mNiceCount++;
        else if (m_eShotResultImpactZone == eIMPACT_ZONE.GOOD) record.mGoodCount++;
        CountLie(record, lie);
        if (!m_bShotResultIsPutting) record.Count(SwiftnessOfGauge());
        if (m_bShotResultIsOnGreen) record.Count(ByDistance(eSHOT_COMPENSATION.APPROACH_1, m_fShotResultRemainDistXZ));
        if (!m_bShotResultIsHoleIn) return;
        record.mholeInCnt++;
        record.mPigPoint = (ushort)m_fShotResultMoveDistXZ;
        record.mHoleInOne = m_nShotResultShotCount == 1;
        record.mIsPutting = m_bShotResultIsPutting;
        if (m_bShotResultIsPutting) record.Count(ByDistance(eSHOT_COMPENSATION.PUTT_1, m_fShotResultHoleDistXZ));
        if (m_bShotResultIsChipIn) record.mChipInCnt++;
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

    void PushShotRecord()
    {
        if (GetNetPlayer() is not { } participant || mCurShotRecord is not { } record) return;
        participant.mRoundingRecords.mRecords.PushShotRecord(record);
        OpenShotRecord();
    }

    void ResetLongestShot() => m_fLongestShotThisHole = 0f;

    void CheckLongestShot() => m_fLongestShotThisHole = MathF.Max(m_fLongestShotThisHole, m_fShotResultMoveDistXZ);

    public float GetLongestShot() => m_fLongestShotThisHole;
}
