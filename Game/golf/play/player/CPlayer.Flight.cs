using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Watches the ball on its way, and decides what comes when it rests.</content>
public partial class CPlayer
{
    /// <summary>A box is opened at least so many seconds of the shot before its end.</summary>
    const float BoxTime = 2f;

    double m_fHoleInTime;

    /// <summary>Who lets the golfer play alone may have it play so many times faster: the eye must keep up with its ball.</summary>
    public float Pace => m_bMyPlayer && IsAutoPlaying ? MathF.Max(GetAbility(eABILITY_EFFECT.AUTOPLAYSPEED), 1f) : 1f;

    public float GetShotReplaySpeed() => (IsPutting() ? SHOT_PUTT_SPEED : SHOT_FLYING_SPEED) * Pace;

    /// <summary>The trace is computed far ahead of what is seen; its end is told to the others while the ball still flies.</summary>
    void UpdateShotState(float runTime)
    {
        CPhysics physics = CPhysics.Instance;
        (bool known, int shown, bool bounced) = (physics.m_bBallTraceEnd, physics.GetCurTraceOffset(), physics.IsAfterFirstTerrainBound());
        ComputeTrace(physics, PHYSICS_UPDATERATIO * runTime);
        bool ended = physics.ReplayPhysics(false, GetShotReplaySpeed() * runTime, true);
        CBallTrail.Instance?.MakeTrail(this);
        if (FieldEventConferrerManager.Instance is { } boxes) ShowBoxes(boxes, physics, shown, bounced);
        if (physics.m_bBallTraceEnd && !known) TakeStop(physics);
        if (ended && !m_bMyPlayer) CBallTrail.Instance?.FadeOut();
        if (!ended) return;
        bool isSeen = Swing.m_fRestTime > 0f;
        Swing.m_fRestTime += runTime;
        if (!isSeen) return; // a long frame jumps over the last moment of the way: whoever waits for that finds the ball at rest
        bool isLate = Swing.m_fRestTime > LongestStaging;
        if (IsShotJudged ? isLate || AreBoxesQuiet() : isLate && !IsPlayedHere) BranchShotStopState();
    }

    /// <summary>A stroke must be written down before anything follows from it. Of others' strokes the word may come later than their balls rest here.</summary>
    public bool IsShotJudged => m_playerPacketState >= PLAYERSTATE.PS_SHOTINFO;

    /// <summary>Every stretch of the way is searched for boxes as it becomes known.</summary>
    static void ComputeTrace(CPhysics physics, float seconds)
    {
        if (physics.m_bBallTraceEnd) return;
        int computed = physics.m_nBallTraceOffset;
        physics.UpdatePhysics(false, seconds);
        if (FieldEventConferrerManager.Instance is not { } boxes) return;
        boxes.RefreshSelectItem(computed, physics.m_nBallTraceOffset);
        boxes.RefreshSelectCourseSkill(computed, physics.m_nBallTraceOffset);
        if (physics.m_bBallTraceEnd) boxes.TakeItemBefore((int)(physics.m_nBallTraceOffset - BoxTime / S_UNIT_SEC), physics.GetCurTraceOffset());
    }

    /// <summary>The boxes follow what is seen of the ball since a sample of its way.</summary>
    static void ShowBoxes(FieldEventConferrerManager boxes, CPhysics physics, int shown, bool bounced)
    {
        if (IsPassed(boxes.ItemGetTraceIndex)) boxes.FlyBallMove(FieldEventConferrer.TYPE.ITEM);
        if (IsPassed(boxes.CourseSkillTraceIndex)) boxes.FlyBallMove(FieldEventConferrer.TYPE.COURSESKILL);
        if (!bounced && physics.IsAfterFirstTerrainBound()) boxes.FirstBoundBallMove();

        bool IsPassed(int sample) => sample > shown && sample <= physics.GetCurTraceOffset();
    }

    /// <summary>The ball rests; the golfer waits until an opened box has shown what it held.</summary>
    static bool AreBoxesQuiet()
    {
        if (FieldEventConferrerManager.Instance is not { } boxes || boxes.IsQuiet) return true;
        if (boxes.State != FieldEventConferrer.STATE.GET) boxes.StopBallMove();
        return boxes.IsQuiet;
    }

    void TakeStop(CPhysics physics)
    {
        if (IsPlayedHere && m_playerPacketState != PLAYERSTATE.PS_SHOT) return;
        Terrain.PlayToNearestCup(physics.BallStoppedPosition); // eyes and words follow the ball to whichever cup it has come
        if (!m_bMyPlayer) SeeBoxOpen(physics.BallStoppedPosition);
        if (!IsPlayedHere)
        {
            if (m_playerPacketState < PLAYERSTATE.PS_SHOTCALCULATE) m_playerPacketState = PLAYERSTATE.PS_SHOTCALCULATE;
            return;
        }
        (physics.m_CShotInfo.m_sShotStopPos, physics.m_CShotInfo.m_eShotStopTerrainType) = IsAutoPutting()
            ? (Terrain.GetHolePos(), eTERRAIN_TYPE.HOLE) // a given putt counts, even if it lips out
            : (physics.BallStoppedPosition, physics.BallStoppedTerrainType);
        if (m_bMyPlayer) TakeBoxes(physics.BallStoppedPosition);
        GAME_REQ_GAME_SHOT2();
    }

    /// <summary>
    /// What somebody else finds in a box is told by a message or a recording. Here the box is only seen to open, and is gone on his next turns.
    /// </summary>
    void SeeBoxOpen(Vector3 stop)
    {
        if (FieldEventConferrerManager.Instance?.RefreshSelectSkill(stop) == true) GetNetPlayer()?.mRoundingRecords.mRecords.mGetSkillThisHole = true;
    }

    /// <summary>What the shot has picked belongs to the golfer at once, before anybody sees it.</summary>
    void TakeBoxes(Vector3 stop)
    {
        if (FieldEventConferrerManager.Instance is not { } boxes || GetNetPlayer() is not { } participant) return;
        if (boxes.RefreshSelectSkill(stop) && boxes.SelectSkill(this) is { } found)
        {
            Room.Host.SkillFound(found.m_eSkill);
            participant.mRoundingRecords.IncreaseSpecialSkillGetCount();
            Found.m_eLastTurnSpecialSkillGet = found.m_eSkill;
            int slot = GetSpecialSkill(found.m_eSkill, thishole: true);
            Relay.Send(mVexaID, PLAYERACTION.GETSPECIALSKILL, participant.GetSpecialSkillHave(0), participant.GetSpecialSkillHave(1), slot);
        }
        if (boxes.ItemGetTraceIndex > 0)
        {
            Room.Host.BoxFound();
            participant.AcquireFieldItemInCurrentHole();
        }
        if (boxes.CourseSkillTraceIndex > 0) participant.AcquireCourseSkillInCurrentHole();
    }

    void BranchShotStopState()
    {
        if (m_bMyPlayer) ShotListeners.OnRest(this, Result);
        if (Room.IsNearPinGame)
        {
            SetState(PLAYERSTATE.PS_SHOTEND);
        }
        else if (Result.IsHoleIn && Room.IsGameTipMode && Quests.CheckTutorialStartType(eStartTutorialType.GAME_TIP_HOLE_IN))
        {
            SetState(PLAYERSTATE.PS_GAMETIP_HOLEIN);
        }
        else if (Result.IsHoleIn)
        {
            m_fHoleInTime = Clock.RealTime;
            SetState(PLAYERSTATE.PS_HOLEIN);
        }
        else if (Result.IsDoublePar)
        {
            SetState(PLAYERSTATE.PS_DOUBLEPAR);
        }
        else if (m_bMain || Room.IsVersusRule)
        {
            SetState(PLAYERSTATE.PS_SHOTEND);
        }
        else
        {
            NextShot();
            return;
        }
        m_playerPacketState = PLAYERSTATE.PS_SHOTSTOP;
        if (IsStrokeKept) Q4.GAME.SingleRoundingSave.Instance.SaveChanges(); // whatever ends the program now, the stroke counts
        if (!m_bMain) Room.Host.RestedUnseen(this);
    }

    /// <summary>Shows the ball some seconds later. What it has passed is over, and its trail begins anew, or that would show the leap.</summary>
    void LeapAhead(CPhysics physics, float seconds)
    {
        (int shown, bool bounced) = (physics.GetCurTraceOffset(), physics.IsAfterFirstTerrainBound());
        physics.ReplayPhysics(false, seconds, false);
        if (FieldEventConferrerManager.Instance is { } boxes) ShowBoxes(boxes, physics, shown, bounced);
        if (!IsPutting()) m_CBall?.EnableTrailRenderer(true, GetImpactZone());
    }

    /// <summary>Jumps to the last moments of the flight.</summary>
    public void ShotSkipButtonAction()
    {
        if (PlayerState != PLAYERSTATE.PS_SHOT) return;
        CPhysics physics = CPhysics.Instance;
        while (!physics.m_bBallTraceEnd) ComputeTrace(physics, 1f);
        float skip = physics.NextSeen(physics.m_fBallTraceTime - Engine.m_fShotSkipPlayTime) - physics.GetCurTime();
        if (m_playerPacketState == PLAYERSTATE.PS_SHOT) TakeStop(physics);
        if (skip <= 0f) return;
        LeapAhead(physics, skip);
        CameraDirection.Instance?.ShotSkip();
    }
}
