using System.Numerics;
using Q4.GAME;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Shows shots that were struck elsewhere: by another player, by the computer, or before the round was interrupted.</content>
public partial class CPlayer
{
    /// <summary>The shot can't last longer, in seconds; its real end comes with the next notice.</summary>
    const float LongestShot = 100f;

    CShotInfo m_CLastShotInfo = new();

    /// <summary>With what it was struck.</summary>
    Address struck = new(Vector3.Zero);

    /// <summary>Whether enough is left of the remembered shot's flight to bring the view there.</summary>
    bool IsShotWorthWatching => IsFlyingFor(Terrain.IsExtraHole() ? OBSERVER_EXTRATIME_SHOT_SKIP_TIME : OBSERVER_SHOT_SKIP_TIME);

    /// <summary>The same for the members of a party, of whom there are more to look at.</summary>
    public bool IsEnableObserveByShotTime() => IsFlyingFor(OBSERVER_SWITCH_MATCH_SKIP_TIME);

    bool IsFlyingFor(float seconds) => m_CLastShotInfo.m_fShotStopTime - Clock.Time >= seconds;

    /// <param name="before">The stroke as it was known before.</param>
    void RememberShot(SHOT_INFO1 shot, Address before)
    {
        struck = Address.Of(shot, before);
        m_CLastShotInfo = new CShotInfo
        {
            m_nShotCount = (byte)struck.Number,
            m_fShotSwingTime = Clock.Time,
            m_fShotImpactTime = Clock.Time,
            m_fShotStopTime = Clock.Time + LongestShot,
            m_eShotClubType = shot.clubType,
            m_sShotStartPos = struck.Ball,
            m_sShotStopPos = struck.Ball,
            m_sShotTargetPos = struck.Aim!.Value,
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

    /// <summary>Puts the golfer where he struck, with all that he struck with.</summary>
    void SetObservePosition() => Take(struck, stepsUp: true);

    /// <summary>Plays the remembered shot.</summary>
    /// <param name="jumptime">It is on its way already: it is joined where the ball is by now, unless there is something to see first.</param>
    void StartObserveShot(bool jumptime = false)
    {
        CameraDirection.Instance?.EndCameraDirection(); // he may strike again before his last ball was seen to rest
        CShotInfo shot = m_CLastShotInfo;
        if (m_playerPacketState < PLAYERSTATE.PS_SHOT) m_playerPacketState = PLAYERSTATE.PS_SHOT; // what came of it may be known already
        SetObservePosition();
        if (m_bMyPlayer || IsReplayPlayer) Swing.m_eAutoPuttType = GivenPutt.GetAutoPuttType();
        if (IsUseObjectAppearDirection()) CSimBall.Instance?.Foresee(this, shot.m_sShotTargetPos);
        if (UseReplayData && GetNetPlayer()?.ReplayDataControlClass?.CurrentShotTimeline is { SoftThing: var thing } && thing != Vector3.Zero)
            (CPhysics.Instance.m_sBubblePosition, CPhysics.Instance.m_sJellyPosition) = (thing, thing);
        var launch = new ShotLaunch(0f, shot.m_fShotYAngle, shot.m_fShotXZAngle, shot.m_fShotSpeed, shot.m_fShotTSpinAmount, shot.m_fShotSSpinAmount);
        CPhysics.Instance.StartPhysics(new Strike(shot.m_eShotClubType, launch, shot.m_sShotTargetPos)
        {
            Zone = shot.m_eShotImpactZone, Pressed = shot.m_eShotOriImpactZone, Shape = shot.m_eShotNormalSkill, Special = shot.m_eShotSpecialSkill,
            Wind = struck.Wind,
        });
        Eye.Restart(nameof(FixedCamera)); // the map, or the way to another golfer's next shot, would hold the eye
        m_CPet?.SetTargetPosition(m_sBallSourcePosition, Transform.Position, m_sTargetPinPosition); // nobody may have seen him aim
        float late = Clock.Time - shot.m_fShotImpactTime;
        if (jumptime && late > 0f && !IsUseObjectAppearDirection() && !IsUseSkillCastDirection()) JoinFlight(late);
        else StartSwing();
    }

    /// <summary>Nobody hears a strike that is past.</summary>
    void JoinFlight(float late)
    {
        CameraDirection.Instance?.StartCameraDirection(DIRECTIONTYPE.IMPACT, []);
        Swing.m_bShotTimeJump = true;
        SetState(PLAYERSTATE.PS_SHOT);
        CPhysics physics = CPhysics.Instance;
        BoxHunt.ComputeTrace(physics, PHYSICS_UPDATERATIO * late);
        if (physics.m_bBallTraceEnd) TakeStop(physics); // no frame will find it out any more
        LeapAhead(physics, late); // unseen it has flown no faster
        CameraDirection.Instance?.JoinShot();
    }

    /// <summary>Strikes the ball again as it was struck before the round was cut off.</summary>
    void ReplayLastShot(KeptStrike stroke)
    {
        (SHOT_INFO1 shot, ShotWind wind) = (stroke.Shot, stroke.Wind);
        interruptedShot = null;
        m_bMulliganSkip = false;
        if (GetNetPlayer() is { mRoundingRecords: var round } && !round.mRecords.TakeUpStroke())
        {
            bool alone = round.mRecords.WasStruckAlone;
            round.TakeAddress(alone);
            round.mRecords.AddShotInfoForReplay(shot, alone, wind.Speed);
        }
        CGauge gauge = CGauge.Instance;
        (gauge.m_eImpactZone, gauge.m_fPowerPercent) = (shot.impactZone, shot.gaugePowerPercent);
        Found.SpendSpecialSkill(shot.skill2, stroke.BringsSkill);
        RememberShot(shot, ComingStroke(m_sBallSourcePosition) with { Wind = wind, Passes = stroke.Shuttles });
        StartObserveShot();
        Hud?.ShowStrokeAgain(this);
    }

    /// <summary>
    /// The view comes to somebody else's golfer, whatever it is doing: a shot that still flies is joined on its way, one that is nearly over
    /// only where it ends, unless that is the cup.
    /// </summary>
    void JoinTurn()
    {
        m_CBall?.SetActive(true);
        CShotInfo shot = m_CLastShotInfo;
        if (PlayerState is >= PLAYERSTATE.PS_REPLAYSWING and < PLAYERSTATE.PS_SHOTEND && (IsShotWorthWatching || IsHoleOut() || Terrain.IsExtraHole()))
        {
            StartObserveShot(jumptime: true);
            return;
        }
        bool hasStruck = PlayerState is >= PLAYERSTATE.PS_REPLAYSWING and <= PLAYERSTATE.PS_SHOTEND; // and hasn't gone to the ball yet
        bool holedOut = IsHoleOut();
        StepUpTo(hasStruck && !CTerrain.IsOBWaterTerrainType(shot.m_eShotStopTerrainType) ? shot.m_sShotStopPos : m_sBallSourcePosition);
        if (holedOut) return;
        SetState(PLAYERSTATE.PS_AIM);
        if (m_playerPacketState <= PLAYERSTATE.PS_TEEOFF) m_playerPacketState = PLAYERSTATE.PS_AIM;
        TakeTold();
    }
}
