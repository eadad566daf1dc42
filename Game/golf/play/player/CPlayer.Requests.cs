using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>What the golfer tells the round's host of its strokes.</content>
public partial class CPlayer
{
    internal static DBTIMESTAMP Now => ServerClock.GetCurrentTime().DBTIMESTAMP();

    internal void GAME_REQ_GAME_SHOT1()
    {
        m_playerPacketState = PLAYERSTATE.PS_SHOT;
        SHOT_INFO1 shot = MakeCurrentShotInfo();
        if (Room.IsMatchExtraGame) ShowOtherBalls();
        Room.Host.ShotStruck(this, shot);
        m_PrevTurnRemainTime = m_RemainTime;
    }

    /// <summary>The ball that lies nearest decides an extra hole.</summary>
    void ShowOtherBalls()
    {
        foreach (CPlayer other in CPlayerManager.RoomPlayers())
            if (!ReferenceEquals(other, this)) other.m_CBall?.SetActive(true);
    }

    SHOT_INFO1 MakeCurrentShotInfo()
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
            skill = GetCurSkill(SKILLTYPE.NORMAL),
            skill2 = GetCurSkill(SKILLTYPE.SPECIAL),
        };
    }

    void GAME_REQ_GAME_SHOT2()
    {
        m_playerPacketState = PLAYERSTATE.PS_SHOTCALCULATE;
        Room.Host.ShotReckoned(this, MakeCurrentShotExInfo());
    }

    SHOT_INFO_EX MakeCurrentShotExInfo()
    {
        CPhysics physics = CPhysics.Instance;
        CShotInfo shot = physics.m_CShotInfo;
        (Vector3 start, Vector3 stop, Vector3 landed) = (shot.m_sShotStartPos, shot.m_sShotStopPos, physics.GetFirstTerrainBoundPos());
        CGauge gauge = CGauge.Instance;
        var info = new SHOT_INFO_EX
        {
            shotType = eSHOT_TYPE.NORMAL,
            ballposx = start.X, ballposy = start.Y, ballposz = start.Z,
            ballresultx = stop.X, ballresulty = stop.Y, ballresultz = stop.Z,
            ballDroppedPosX = landed.X, ballDroppedPosY = landed.Y, ballDroppedPosZ = landed.Z,
            distance = CUtil.GetDistXZ(start, shot.m_eShotStopTerrainType == eTERRAIN_TYPE.HOLE ? Terrain.GetHolePos(stop) : stop), // wherever in the cup it lies
            remainDistance = CUtil.GetDistXZ(Terrain.GetHolePos(stop), stop),
            startAreaType = (sbyte)shot.m_eShotStartTerrainType,
            endAreaType = (sbyte)shot.m_eShotStopTerrainType,
            gaugePowerPercent = (sbyte)gauge.m_fPowerPercent,
            gaugeCatchzoneType = (sbyte)shot.m_eShotImpactZone,
            impactTime = gauge.m_fOffsetTimeGap,
            clubType = (sbyte)shot.m_eShotClubType,
            shuttleCnt = (byte)(gauge.GetGaugeShuttleCount() + 1),
            skillInfo = ShotSkill(SKILLTYPE.NORMAL),
            skillInfo2 = ShotSkill(SKILLTYPE.SPECIAL),
            puttingGuideUse = DoUsedPuttingGuide(),
        };
        FillSamples(info, physics);
        return info;
    }

    sGAME_SKILL ShotSkill(SKILLTYPE type) => new() { skillId = (ushort)GetCurSkill(type), level = (byte)(IsSkillTypeUse(type) ? 1 : 0) };

    /// <summary>Ten points of the way, with their times in milliseconds after the impact.</summary>
    static void FillSamples(SHOT_INFO_EX info, CPhysics physics)
    {
        for (int i = 0; i < SHOT_BEZIERPOINT_COUNT; i++)
        {
            int at = i * physics.m_nBallTraceOffset / (SHOT_BEZIERPOINT_COUNT - 1);
            Vector3 point = physics.m_sBallPosRecord[at];
            (info.fshotbezier[i, 0], info.fshotbezier[i, 1], info.fshotbezier[i, 2]) = (point.X, point.Y, point.Z);
            info.lshotbeziertime[i] = (int)(at * S_UNIT_SEC * 1000f);
        }
    }

    public sGAME_NOT_GAME_SHOT2 MakeGameNotGameShot2(SHOT_INFO_EX shotInfo) => new()
    {
        shotPlayerVexaKey = mVexaID,
        shotInfo = shotInfo,
        shotCnt = (byte)Math.Min(mCurShotRecord?.mShotCount ?? 1, MostStrokes),
        ballIndex = m_nShotBallIndex,
        ballShotCount = GetHoleShotCount(),
    };

    /// <summary>What a hole costs a player who has played twice its par and isn't in.</summary>
    static int MostStrokes => Terrain.GetParNumber() * 2 + 1;

    /// <summary>Time has run out: the ball lies where it lay, and the stroke counts twice.</summary>
    sGAME_NOT_GAME_SHOT2 MakeLostStroke()
    {
        Vector3 ball = m_sBallSourcePosition;
        return new sGAME_NOT_GAME_SHOT2
        {
            shotPlayerVexaKey = mVexaID,
            shotCnt = (byte)(Party is null ? Math.Min(GetHoleShotCount() + 1, MostStrokes) : (mCurShotRecord?.mShotCount ?? 0) + 1),
            ballIndex = m_nShotBallIndex,
            ballShotCount = (byte)Math.Min(GetHoleShotCount() + 1, MostStrokes - 1), // that its ball isn't in costs a party one more
            shotInfo = new SHOT_INFO_EX
            {
                shotType = eSHOT_TYPE.TIMEOVER,
                ballposx = ball.X, ballposy = ball.Y, ballposz = ball.Z,
                ballresultx = ball.X, ballresulty = ball.Y, ballresultz = ball.Z,
                ballDroppedPosX = ball.X, ballDroppedPosY = ball.Y, ballDroppedPosZ = ball.Z,
                remainDistance = CUtil.GetDistXZ(Terrain.GetHolePos(ball), ball),
                startAreaType = (sbyte)m_eBallTerrainType,
                endAreaType = (sbyte)m_eBallTerrainType,
                gaugeCatchzoneType = (sbyte)eIMPACT_ZONE.MISS,
                clubType = (sbyte)m_eClubType,
            },
        };
    }

    /// <summary>The shot has run its course, as far as it is seen.</summary>
    public void GAME_REQ_GAME_SHOT_MOTION()
    {
        m_playerPacketState = PLAYERSTATE.PS_SHOTEND;
        if (m_bMain || m_bMyPlayer) UIWindowManager.Instance?.GetPopup<UIPauseWindow>()?.OnClose(); // the round has gone on behind it
        Room.Host.ShotSeen(this);
    }

    public void GAME_REQ_GAME_SHOT_TIMEOVER()
    {
        m_playerPacketState = PLAYERSTATE.PS_TIMEOVER;
        SetState(PLAYERSTATE.PS_TIMEOVER);
        if (m_bMyPlayer) OnMyPlayerTimeOverCallback?.Invoke();
        Room.Host.TimeOver(this);
    }
}
