/*
 * Updates a hole's ShotRecord from one judged ShotResult, and builds the stroke's report for the
 * server. CountShot is the full path: it sets the hole's flags, calls CountStrike for the hit and
 * CountLie for where the ball ended, then adds what only a holed ball earns. The counters are
 * incremented, so passing the same shot twice counts it twice.
 */
using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>Adds a shot's result to the record of its hole.</summary>
static class ShotTally
{
    public static void CountShot(ShotRecord record, ShotResult shot)
    {
        // With skipped strokes, the first stroke played isn't the hole's first, so it can't earn a
        // fairway hit or a hole in one.
        bool fromTee = shot.StrokeCount == 1 && Terrain.SkippedStrokes == 0;
        // Overwritten by each stroke, whereas mChipInCnt below adds up.
        record.mChipIn = shot.IsChipIn;
        if (shot.Par > 3 && fromTee && (shot.IsGoodArea || shot.IsHoleIn)) record.mFairwayOn = true;
        // Only the first arrival decides mParOn. On a par 4, stroke 2 sets it (2 < 3), but stroke
        // 3 doesn't.
        if (!record.mGreenOn && (shot.EndTerrain == eTERRAIN_TYPE.GREEN || shot.IsHoleIn))
            (record.mGreenOn, record.mParOn) = (true, shot.StrokeCount < shot.Par - 1);
        CountStrike(record, shot);
        CountLie(record, shot);
        record.Count(shot.ApproachPoint);
        if (!shot.IsHoleIn) return;
        record.mholeInCnt++;
        // The cast drops the fraction: 152.8 metres become 152.
        record.mPigPoint = (ushort)shot.DistanceMoved;
        record.mHoleInOne = fromTee;
        record.mIsPutting = shot.IsPutting;
        if (shot.IsChipIn) record.mChipInCnt++;
        record.Count(shot.PuttPoint);
    }

    public static void CountStrike(ShotRecord record, ShotResult shot)
    {
        // Putts leave here, so they add neither to the hit qualities nor to the quick presses.
        if (shot.IsPutting)
        {
            record.mPuttingCount++;
            return;
        }
        if (shot.ImpactZone == eIMPACT_ZONE.PERFECT) record.mPerfectCount++;
        else if (shot.ImpactZone == eIMPACT_ZONE.NICE) record.mNiceCount++;
        else if (shot.ImpactZone == eIMPACT_ZONE.GOOD) record.mGoodCount++;
        record.Count(shot.QuickPressPoint);
    }

    /// <summary>
    /// An out-of-bounds ball raises both mWaterOBCnt and mOBCnt, one in the water only the first. A
    /// putt that stays on the green adds nothing, because IsOnGreen needs a start elsewhere.
    /// </summary>
    public static void CountLie(ShotRecord record, ShotResult shot)
    {
        if (shot.IsOnGreen) record.mGreenOnCnt++;
        if (shot.IsLost) record.mWaterOBCnt++;
        if (CTerrain.IsOBTerrainType(shot.EndTerrain)) record.mOBCnt++;
        switch (shot.EndTerrain)
        {
            case eTERRAIN_TYPE.FAIRWAY: record.mFairwayOnCnt++; break;
            case eTERRAIN_TYPE.EDGE: record.mEdge++; break;
            case eTERRAIN_TYPE.BUNKER: record.mBunckerOnCnt++; break;
            case eTERRAIN_TYPE.SEMIROUGH: record.mSemiRoughCnt++; break;
            case eTERRAIN_TYPE.HEAVYROUGH: record.mHeavyRoughCnt++; break;
        }
    }

    /// <summary>The report about a stroke that the server gets at the end of the round.</summary>
    public static SHOT_INFO_SINGLE_GAME MakeShotInfoSingleGame(eCHAR_TYPE golfer, SHOT_INFO_EX shot)
    {
        // The aim comes from the shared physics state, not from the shot passed in, so call this
        // while that state still describes the same stroke.
        Vector3 aim = CPhysics.Instance.m_CShotInfo.m_sShotTargetPos;
        return new SHOT_INFO_SINGLE_GAME
        {
            charIndex = golfer,
            shotType = shot.shotType,
            distance = shot.distance,
            startAreaType = shot.startAreaType,
            endAreaType = shot.endAreaType,
            clubType = shot.clubType,
            gaugeCatchzoneType = shot.gaugeCatchzoneType,
            skillInfo = shot.skillInfo2,
            fshotbezier = shot.fshotbezier,
            ballposx = shot.ballposx, ballposy = shot.ballposy, ballposz = shot.ballposz,
            balldstx = aim.X, balldsty = aim.Y, balldstz = aim.Z,
            ballDroppedPosx = shot.ballDroppedPosX, ballDroppedPosy = shot.ballDroppedPosY, ballDroppedPosz = shot.ballDroppedPosZ,
            ballresultx = shot.ballresultx, ballresulty = shot.ballresulty, ballresultz = shot.ballresultz,
            impactTime = shot.impactTime,
        };
    }
}
