using Q4.GAME;

namespace Plumefrolic;

/// <content>Records shots in the participant's round.</content>
public partial class CPlayer
{
    /// <summary>The distance to the green in metres that counts for a golfer who never reached it.</summary>
    const float DefaultDistanceToGreen = 30f;

    /// <summary>The number of strokes on the finished hole, or the number of the next stroke.</summary>
    public byte GetHoleShotCount() => GetNetPlayer() is not { mRoundingRecords.mRecords: var records } ? (byte)Terrain.GetParNumber()
        : Room.IsNearPinGame ? records.GetHoleShotCountIgnoreHoleOut(Terrain.GetHoleIndex())
        : Party?.GetHoleShotCount(m_nShotBallIndex, Terrain.GetHoleIndex()) ?? records.GetHoleShotCount(Terrain.GetHoleIndex());

    /// <summary>
    /// The number of the current stroke, whether it is aimed, played or watched. The records already count the next one as soon as the
    /// ball's final position is known.
    /// </summary>
    public int StrokeNumber => PlayerState is < PLAYERSTATE.PS_OBJECTAPPEAR or > PLAYERSTATE.PS_SHOTEND ? GetHoleShotCount()
        : !IsPlayedHere && m_CLastShotInfo.m_nShotCount > 0 ? m_CLastShotInfo.m_nShotCount
        : PlayerState >= PLAYERSTATE.PS_SHOT && m_playerPacketState >= PLAYERSTATE.PS_SHOTINFO ? Result.StrokeCount : GetHoleShotCount();

    /// <summary>How many strokes of the hole have been played.</summary>
    public int GetShotRecordCount() => GetNetPlayer() is not { mRoundingRecords.mRecords: var records } ? Terrain.GetParNumber()
        : Party?.GetShotRecordCount(m_nShotBallIndex) ?? records.GetShotRecordCount();

    /// <summary>The score for the hole if the current stroke goes in.</summary>
    public eSCORE StrokeScore => CUtil.GetScore(StrokeNumber + Terrain.SkippedStrokes, Terrain.GetParNumber());

    public eSCORE GetCurHoleScore() => CUtil.GetScore(GetHoleShotCount() + Terrain.SkippedStrokes, Terrain.GetParNumber());

    public sbyte GetTotalScore() => GetNetPlayer()?.mRoundingRecords.TotalScore ?? 0;

    void WriteShot(ShotResult shot)
    {
        CountPerfectShots(shot);
        if (Room.IsBuiltInTutorialMode)
        {
            OpenShotRecord(); // each ball counts as the hole's first
            return;
        }
        (ShotRecord record, sGAME_NOT_GAME_SHOT2 msg) = (shot.Record, shot.Notice);
        (record.mRemainTime, record.mBallIndex) = (msg.remainTime, msg.ballIndex);
        (record.PreBallPos, record.CurBallPos) = (shot.Start, shot.Stop);
        record.mHoleOut = !Room.IsNearPinGame && (shot.IsHoleIn || shot.IsDoublePar);
        record.mShotCount = msg.shotCnt;
        if (!Terrain.IsExtraHole()) record.mScore = (sbyte)(msg.shotCnt - shot.Par);
        foreach (SHOT_BIRDPOINT birdPoint in msg.birdPoints.AsSpan(0, msg.birdPointCnt))
        {
            record.AddBirdPoint(birdPoint.type, birdPoint.point);
            if (Room.IsClanWarMatchMode)
                GetNetPlayer()?.mRoundingRecords.ClanMemberPoints += birdPoint.point - CGamePoint.GetGamePointValue(birdPoint.type);
        }
        if (BirdPoints.IsAwarded(msg, eSHOT_COMPENSATION.FIRST_ONGREEN)) record.mFirstOnGreen = 1;
        if (shot.IsOnGreen) record.mDistanceToGreen = shot.EndDistanceToCup;
        else if (shot.IsDoublePar && !record.mGreenOn) record.mDistanceToGreen = DefaultDistanceToGreen;
        if (!shot.IsDoublePar && !shot.IsTimeOut) ShotTally.CountShot(record, shot);
        PushShotRecord();
        if (m_bMyPlayer) SharedRoundMemory.Save();
        FlushHoleInfoList(msg);
    }

    /// <summary>
    /// Hands over the record of the finished stroke. In a match against the computer, the stroke counts when the ball rests.
    /// </summary>
    void PushShotRecord()
    {
        if (GetNetPlayer() is not { } participant || mCurShotRecord is not { } record)
        {
            PacketTrace.OnGamePushShotRecord(mVexaID, record: null);
            return;
        }
        Records records = participant.mRoundingRecords.mRecords;
        records.IsSingleMatchShotCountCorrection = false;
        records.PushShotRecord(record);
        PacketTrace.OnGamePushShotRecord(mVexaID, record);
        if (Party is { } party)
        {
            party.PushShotRecord(record.mBallIndex, ToBallRecord(record, Result));
            PacketTrace.OnGameHoleOutProcess(party, record.mBallIndex, Result);
        }
        participant.mRoundingRecords.mSpendRecords.FlushSpendItem();
        OpenShotRecord();
    }

    /// <summary>The stroke as counted for the party: by ball, not by golfer.</summary>
    static ShotRecord ToBallRecord(ShotRecord record, ShotResult shot)
    {
        ShotRecord copy = record.Copy(new ShotRecord());
        (copy.mShotCount, copy.mScore) = ((byte)shot.StrokeCount, (sbyte)(shot.StrokeCount - shot.Par));
        return copy;
    }

    void FlushHoleInfoList(sGAME_NOT_GAME_SHOT2 msg)
    {
        if (!m_bMyPlayer || GetNetPlayer() is not { } participant) return;
        participant.mRoundingRecords.mRecords.AddShotInfoEXForReplay(msg.shotInfo);
        SingleRoundingSave.Instance.FlushHoleInfoListAsSingleGame(Terrain.GetHoleIndex(),
            ShotTally.MakeShotInfoSingleGame(mCharType, msg.shotInfo));
    }
}
