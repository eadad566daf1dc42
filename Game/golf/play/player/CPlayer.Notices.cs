using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>What the golfer hears, from the server or from itself.</content>
public sealed partial class CPlayer
{
    /// <summary>The shot can't last longer, in seconds; its real end comes with the next notice.</summary>
    const float LongestShot = 100f;

    public void GAME_NOT_GAME_HOLE_PLAY(DBTIMESTAMP startTime)
    {
        m_playerPacketState = PLAYERSTATE.PS_TEEOFF;
        if (!m_bIsContinue) return;
        m_bIsContinue = false;
        if (interruptedShot is { } shot) RepeatShot(shot);
        else SetNextShot(isMulligan: false);
    }

    public void GAME_NOT_GAME_SHOT1(sGAME_NOT_GAME_SHOT1 msg)
    {
        SHOT_INFO1 shot = msg.shotInfo;
        SpendSpecialSkill(shot.skill2);
        if (m_bMyPlayer)
        {
            GetNetPlayer()?.mRoundingRecords.mRecords.AddShotInfoForReplay(shot, IsAutoPlaying);
            SingleRoundingSave.Instance.Save(immediate: false, msg);
            return;
        }
        TakeShot(shot);
        if (m_bMain) StartObserveShot();
    }

    /// <summary>Strikes the ball again as it was struck before the round was cut off.</summary>
    void RepeatShot(SHOT_INFO1 shot)
    {
        interruptedShot = null;
        CGauge.Instance.m_eImpactZone = shot.impactZone;
        TakeShot(shot);
        StartObserveShot();
    }

    void TakeShot(SHOT_INFO1 shot)
    {
        var start = new Vector3(shot.ballposx, shot.ballposy, shot.ballposz);
        m_CLastShotInfo = new CShotInfo
        {
            m_fShotSwingTime = Clock.Time,
            m_fShotImpactTime = Clock.Time,
            m_fShotStopTime = Clock.Time + LongestShot,
            m_eShotClubType = shot.clubType,
            m_sShotStartPos = start,
            m_sShotStopPos = start,
            m_sShotTargetPos = new Vector3(shot.balldstx, shot.balldsty, shot.balldstz),
            m_fShotSpeed = shot.ballspeed,
            m_fShotYAngle = shot.Yangle,
            m_fShotXZAngle = shot.XZangle,
            m_fShotTSpinAmount = shot.topSpin,
            m_fShotSSpinAmount = shot.sideSpin,
            m_eShotImpactZone = shot.impactZone,
            m_eShotNormalSkill = shot.skill,
            m_eShotSpecialSkill = shot.skill2,
        };
    }

    /// <summary>Plays a shot that was computed before.</summary>
    void StartObserveShot()
    {
        CShotInfo shot = m_CLastShotInfo;
        m_playerPacketState = PLAYERSTATE.PS_SHOT;
        SetPosition(shot.m_sShotStartPos);
        SetClub(shot.m_eShotClubType);
        Target.Instance?.SetPosition(shot.m_sShotTargetPos, refreshPlayerDirection: true, resetPin: false, forwardOnly: false);
        SetObserveSkill(shot.m_eShotNormalSkill, shot.m_eShotSpecialSkill);
        if (IsUseObjectAppearDirection()) CSimBall.Instance?.Foresee(this, shot.m_sShotTargetPos);
        CPhysics.Instance.StartPhysics(false, false, shot.m_eShotClubType, shot.m_eShotImpactZone, shot.m_eShotOriImpactZone, shot.m_eShotNormalSkill,
            shot.m_sShotTargetPos, shot.m_fShotYAngle, shot.m_fShotXZAngle, shot.m_fShotSpeed, shot.m_fShotTSpinAmount, shot.m_fShotSSpinAmount, shot.m_eShotSpecialSkill);
        StartSwing();
    }

    public void GAME_NOT_GAME_SHOT2(sGAME_NOT_GAME_SHOT2 msg)
    {
        if (GetNetPlayer() is { } participant) participant.IsPenaltyStroke = false;
        m_playerPacketState = PLAYERSTATE.PS_SHOTINFO;
        if (!m_bMyPlayer)
        {
            m_CLastShotInfo.m_fShotStopTime = m_CLastShotInfo.m_fShotImpactTime + msg.shotInfo.lshotbeziertime[^1] * 0.001f;
            m_CLastShotInfo.m_sShotStopPos = new Vector3(msg.shotInfo.ballresultx, msg.shotInfo.ballresulty, msg.shotInfo.ballresultz);
            if (!m_bMain)
            {
                m_CBall?.SetBezierPoints(msg.shotInfo.fshotbezier, msg.shotInfo.lshotbeziertime);
                SetState(PLAYERSTATE.PS_SHOT);
            }
        }
        SetShotResultRecord(msg);
        if (NoServerOpponent) MakeBirdPoint(msg);
        SetShotRecord(msg);
        if (m_bMyPlayer) SingleRoundingSave.Instance.Save(immediate: false);
    }

    /// <summary>Another player's golfer found a skill on the course; the own one has taken its find at once.</summary>
    public void GAME_NOT_FIELD_EVENT_GET(SKILL skill)
    {
        if (m_bMyPlayer) return;
        GetSpecialSkill(skill, thishole: true);
        GetNetPlayer()?.mRoundingRecords.IncreaseSpecialSkillGetCount();
    }

    public void GAME_NOT_GAME_SHOT_TIMEOVER()
    {
        if (GetNetPlayer() is { } participant) participant.IsPenaltyStroke = true;
        CPhysics.Instance.m_CShotInfo.m_sShotStopPos = m_sBallSourcePosition;
        CPhysics.Instance.m_CShotInfo.m_eShotStopTerrainType = m_eBallTerrainType;
        sGAME_NOT_GAME_SHOT2 lost = MakeGameNotGameShot2(MakeCurrentShotExInfo(eSHOT_TYPE.TIMEOVER));
        SetShotResultRecord(lost);
        SetShotRecord(lost);
        PLAYERSTATE next = m_bMyPlayer ? PLAYERSTATE.PS_TIMEOVER : PLAYERSTATE.PS_AIM;
        SetState(next);
        m_playerPacketState = next;
        if (NoServerOpponent) MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(mVexaID)]);
    }

    public void GAME_NOT_GAME_SHOT_DOUBLEPAR()
    {
        m_bShotResultIsDoublePar = true;
        SetState(PLAYERSTATE.PS_DOUBLEPAR);
    }

    public void GAME_NOT_GAME_NEXT_PLAYER(sGAME_NOT_GAME_NEXT_PLAYER msg)
    {
        if (!m_bMain || msg.isTurnStart)
        {
            CPlayerManager.SetActive(this, true);
            SetNextShot(isMulligan: false);
        }
        PlayCourseMusic();
    }

    void PlayCourseMusic()
    {
        string music = m_eBallTerrainType != eTERRAIN_TYPE.GREEN || Engine.IsLastHole ? Engine.HoleMusic
            : GetCurHoleScore() <= eSCORE.SCORE_PAR ? "INGAME_GREEN" : "INGAME_GREEN_BAD";
        SoundManager.Instance?.PlayBGMForMenuAndCourse(music, false);
    }
}
