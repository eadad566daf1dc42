using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Watches the ball on its way, and decides what comes when it rests.</content>
public sealed partial class CPlayer
{
    bool m_bHoleInSuccessDirection;
    bool m_bHoleInDirection;
    double m_fHoleInTime;

    public float GetShotReplaySpeed() => IsPutting() ? SHOT_PUTT_SPEED : SHOT_FLYING_SPEED;

    /// <summary>The trace is computed far ahead of what is seen; its end is told to the others while the ball still flies.</summary>
    void UpdateShotState(float runTime)
    {
        CPhysics physics = CPhysics.Instance;
        bool known = physics.m_bBallTraceEnd;
        physics.UpdatePhysics(false, PHYSICS_UPDATERATIO * runTime);
        bool ended = physics.ReplayPhysics(false, GetShotReplaySpeed() * runTime, true);
        CBallTrail.Instance?.MakeTrail(this);
        if (physics.m_bBallTraceEnd && !known) TakeStop(physics);
        if (ended && m_playerPacketState > PLAYERSTATE.PS_SHOT) BranchShotStopState();
    }

    void TakeStop(CPhysics physics)
    {
        if (m_playerPacketState != PLAYERSTATE.PS_SHOT) return;
        if (!m_bMyPlayer)
        {
            m_playerPacketState = PLAYERSTATE.PS_SHOTCALCULATE;
            return;
        }
        physics.m_CShotInfo.m_sShotStopPos = physics.BallStoppedPosition;
        physics.m_CShotInfo.m_eShotStopTerrainType = physics.BallStoppedTerrainType;
        GAME_REQ_GAME_SHOT2();
    }

    void BranchShotStopState()
    {
        if (m_bShotResultIsHoleIn)
        {
            m_fHoleInTime = Clock.RealTime;
            SetState(PLAYERSTATE.PS_HOLEIN);
        }
        else if (m_bShotResultIsDoublePar)
        {
            SetState(PLAYERSTATE.PS_DOUBLEPAR);
        }
        else if (m_bMain || Room.IsMultiGame)
        {
            SetState(PLAYERSTATE.PS_SHOTEND);
        }
        else
        {
            NextShot();
            return;
        }
        m_playerPacketState = PLAYERSTATE.PS_SHOTSTOP;
        if (!m_bMain && Room.IsMatchRule && NoServerOpponent) GAME_REQ_GAME_SHOT_MOTION();
    }

    /// <summary>Jumps to the last moments of the flight.</summary>
    public void ShotSkipButtonAction()
    {
        if (PlayerState != PLAYERSTATE.PS_SHOT) return;
        CPhysics physics = CPhysics.Instance;
        while (!physics.m_bBallTraceEnd) physics.UpdatePhysics(false, 1f);
        float skip = physics.m_fBallTraceTime - Engine.m_fShotSkipPlayTime - physics.GetCurTime();
        if (m_playerPacketState == PLAYERSTATE.PS_SHOT) TakeStop(physics);
        if (skip <= 0f) return;
        physics.ReplayPhysics(false, skip, false);
        CameraDirection.Instance?.ShotSkip();
    }

    /// <summary>Takes the last stroke back.</summary>
    public void PlayMulligan()
    {
        if (!Room.IsMulliganAble || GetNetPlayer() is not { } participant || PlayerState != PLAYERSTATE.PS_AIM) return;
        TakeBackSpecialSkills();
        participant.mRoundingRecords.mRecords.PopShotRecord();
        OpenShotRecord();
        SetNextShot(isMulligan: true);
    }

    static Vector3 CupOr(eTERRAIN_TYPE lie, Vector3 stop) => lie == eTERRAIN_TYPE.HOLE ? Terrain.GetHolePos() : stop;
}
