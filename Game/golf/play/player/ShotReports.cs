using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>Creates the reports about a golfer's strokes for the round's host, the other players and the records.</summary>
static class ShotReports
{
    /// <summary>The score of a player who has played twice the par without holing out.</summary>
    public static int MaxStrokes => Terrain.GetParNumber() * 2 + 1;

    /// <summary>Reports a ball that was just struck.</summary>
    public static SHOT_INFO1 MakeCurrentShotInfo(CPlayer golfer)
    {
        CShotInfo shot = CPhysics.Instance.m_CShotInfo;
        return new SHOT_INFO1
        {
            shotType = eSHOT_TYPE.NORMAL,
            impactZone = shot.m_eShotImpactZone,
            gaugePowerPercent = CGauge.Instance.m_fPowerPercent,
            topSpin = shot.m_fShotTSpinAmount,
            sideSpin = shot.m_fShotSSpinAmount,
            XZangle = shot.m_fShotXZAngle,
            Yangle = shot.m_fShotYAngle,
            ballspeed = shot.m_fShotSpeed,
            ballposx = shot.m_sShotStartPos.X, ballposy = shot.m_sShotStartPos.Y, ballposz = shot.m_sShotStartPos.Z,
            balldstx = shot.m_sShotTargetPos.X, balldsty = shot.m_sShotTargetPos.Y, balldstz = shot.m_sShotTargetPos.Z,
            clubType = shot.m_eShotClubType,
            skill = golfer.GetCurSkill(SKILLTYPE.NORMAL),
            skill2 = golfer.GetCurSkill(SKILLTYPE.SPECIAL),
        };
    }

    /// <summary>Reports a shot whose final position is known.</summary>
    public static SHOT_INFO_EX MakeCurrentShotExInfo(CPlayer golfer)
    {
        CPhysics physics = CPhysics.Instance;
        CShotInfo shot = physics.m_CShotInfo;
        (Vector3 start, Vector3 stop, Vector3 landing) = (shot.m_sShotStartPos, shot.m_sShotStopPos, physics.GetFirstTerrainBoundPos());
        CGauge gauge = CGauge.Instance;
        bool isHoledOut = shot.m_eShotStopTerrainType == eTERRAIN_TYPE.HOLE;
        var info = new SHOT_INFO_EX
        {
            shotType = eSHOT_TYPE.NORMAL,
            ballposx = start.X, ballposy = start.Y, ballposz = start.Z,
            ballresultx = stop.X, ballresulty = stop.Y, ballresultz = stop.Z,
            ballDroppedPosX = landing.X, ballDroppedPosY = landing.Y, ballDroppedPosZ = landing.Z,
            // the ball's exact place in the cup doesn't matter
            distance = CUtil.GetDistXZ(start, isHoledOut ? Terrain.GetHolePos(stop) : stop),
            remainDistance = CUtil.GetDistXZ(Terrain.GetHolePos(stop), stop),
            startAreaType = (sbyte)shot.m_eShotStartTerrainType,
            endAreaType = (sbyte)shot.m_eShotStopTerrainType,
            gaugePowerPercent = (sbyte)gauge.m_fPowerPercent,
            gaugeCatchzoneType = (sbyte)shot.m_eShotImpactZone,
            impactTime = gauge.m_fOffsetTimeGap,
            clubType = (sbyte)shot.m_eShotClubType,
            shuttleCnt = (byte)(gauge.GetGaugeShuttleCount() + 1),
            skillInfo = ShotSkill(golfer, SKILLTYPE.NORMAL),
            skillInfo2 = ShotSkill(golfer, SKILLTYPE.SPECIAL),
            puttingGuideUse = golfer.HasPuttingGuide(),
        };
        FillSamples(info, physics);
        return info;
    }

    static sGAME_SKILL ShotSkill(CPlayer golfer, SKILLTYPE type) =>
        new() { skillId = (ushort)golfer.GetCurSkill(type), level = (byte)(golfer.IsSkillTypeUse(type) ? 1 : 0) };

    /// <summary>Adds ten points of the path, with their times in milliseconds after the impact.</summary>
    static void FillSamples(SHOT_INFO_EX info, CPhysics physics)
    {
        for (int i = 0; i < SHOT_BEZIERPOINT_COUNT; i++)
        {
            int sample = i * physics.m_nBallTraceOffset / (SHOT_BEZIERPOINT_COUNT - 1);
            Vector3 point = physics.m_sBallPosRecord[sample];
            (info.fshotbezier[i, 0], info.fshotbezier[i, 1], info.fshotbezier[i, 2]) = (point.X, point.Y, point.Z);
            info.lshotbeziertime[i] = (int)(sample * S_UNIT_SEC * 1000f);
        }
    }

    /// <summary>The same with the stroke's number, as a server sends it to everybody.</summary>
    public static sGAME_NOT_GAME_SHOT2 MakeGameNotGameShot2(CPlayer golfer, SHOT_INFO_EX shotInfo) => new()
    {
        shotPlayerVexaKey = golfer.mVexaID,
        shotInfo = shotInfo,
        shotCnt = (byte)Math.Min(golfer.mCurShotRecord?.mShotCount ?? 1, MaxStrokes),
        ballIndex = golfer.m_nShotBallIndex,
        ballShotCount = golfer.GetHoleShotCount(),
    };

    /// <summary>Reports a stroke that was lost because time ran out: the ball stays where it is, and the stroke counts twice.</summary>
    public static sGAME_NOT_GAME_SHOT2 MakeLostStroke(CPlayer golfer)
    {
        Vector3 ball = golfer.m_sBallSourcePosition;
        int next = golfer.GetHoleShotCount() + 1;
        return new sGAME_NOT_GAME_SHOT2
        {
            shotPlayerVexaKey = golfer.mVexaID,
            shotCnt = (byte)(golfer.Party is null ? Math.Min(next, MaxStrokes) : (golfer.mCurShotRecord?.mShotCount ?? 0) + 1),
            ballIndex = golfer.m_nShotBallIndex,
            ballShotCount = (byte)Math.Min(next, MaxStrokes - 1), // a party gets one more stroke later for a ball that isn't holed
            shotInfo = new SHOT_INFO_EX
            {
                shotType = eSHOT_TYPE.TIMEOVER,
                ballposx = ball.X, ballposy = ball.Y, ballposz = ball.Z,
                ballresultx = ball.X, ballresulty = ball.Y, ballresultz = ball.Z,
                ballDroppedPosX = ball.X, ballDroppedPosY = ball.Y, ballDroppedPosZ = ball.Z,
                remainDistance = CUtil.GetDistXZ(Terrain.GetHolePos(ball), ball),
                startAreaType = (sbyte)golfer.m_eBallTerrainType,
                endAreaType = (sbyte)golfer.m_eBallTerrainType,
                gaugeCatchzoneType = (sbyte)eIMPACT_ZONE.MISS,
                clubType = (sbyte)golfer.m_eClubType,
            },
        };
    }
}
