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

    /// <summary>What has helped the remembered shot. What is used after it helps the next one.</summary>
    eSPEND_TYPE[] lastShotHelp = [];

    /// <summary>How many perfect shots had gone before it: they may have calmed its wind.</summary>
    int lastShotRow;

    /// <summary>Whether enough is left of the remembered shot's flight to bring the view there.</summary>
    bool IsShotWorthWatching => IsFlyingFor(Terrain.IsExtraHole() ? OBSERVER_EXTRATIME_SHOT_SKIP_TIME : OBSERVER_SHOT_SKIP_TIME);

    /// <summary>The same for the members of a party, of whom there are more to look at.</summary>
    public bool IsEnableObserveByShotTime() => IsFlyingFor(OBSERVER_SWITCH_MATCH_SKIP_TIME);

    bool IsFlyingFor(float seconds) => m_CLastShotInfo.m_fShotStopTime - Clock.Time >= seconds;

    void RememberShot(SHOT_INFO1 shot)
    {
        (lastShotHelp, lastShotRow) = ([.. m_eCurSpendItemList], m_nShotResultPerfectShotCounter);
        var start = new Vector3(shot.ballposx, shot.ballposy, shot.ballposz);
        m_CLastShotInfo = new CShotInfo
        {
            m_nShotCount = GetHoleShotCount(),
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

    /// <summary>The skills come first: whoever chooses one takes another club and aim for it, until he chooses those, too.</summary>
    void SetObservePosition(CShotInfo shot)
    {
        SetPosition(shot.m_sShotStartPos);
        ReadLie();
        TendFlag();
        SetObserveSkill(shot.m_eShotNormalSkill, shot.m_eShotSpecialSkill);
        SetClub(shot.m_eShotClubType);
        Target.Instance?.SetPosition(shot.m_sShotTargetPos, refreshPlayerDirection: true, resetPin: false, forwardOnly: false);
    }

    /// <summary>Plays the remembered shot.</summary>
    /// <param name="jumptime">It is on its way already: it is joined where the ball is by now, unless there is something to see first.</param>
    /// <param name="wind">The one in which it was struck, if that isn't the present one.</param>
    void StartObserveShot(bool jumptime = false, ShotWind? wind = null)
    {
        CameraDirection.Instance?.EndCameraDirection(); // whoever is watched may strike again before his last ball was seen to rest
        CShotInfo shot = m_CLastShotInfo;
        Swing = new Swing(this) { m_eAutoPuttType = m_bMyPlayer || IsReplayPlayer ? GetAutoPuttType() : AUTOPUTTTYPE.NOTAUTO };
        if (m_playerPacketState < PLAYERSTATE.PS_SHOT) m_playerPacketState = PLAYERSTATE.PS_SHOT; // what came of it may be known already
        SetObservePosition(shot);
        if (IsUseObjectAppearDirection()) CSimBall.Instance?.Foresee(this, shot.m_sShotTargetPos, wind);
        if (UseReplayData && GetNetPlayer()?.ReplayDataControlClass?.CurrentShotTimeline is { SoftThing: var thing } && thing != Vector3.Zero)
            (CPhysics.Instance.m_sBubblePosition, CPhysics.Instance.m_sJellyPosition) = (thing, thing);
        var launch = new ShotLaunch(0f, shot.m_fShotYAngle, shot.m_fShotXZAngle, shot.m_fShotSpeed, shot.m_fShotTSpinAmount, shot.m_fShotSSpinAmount);
        CPhysics.Instance.StartPhysics(new Strike(shot.m_eShotClubType, launch, shot.m_sShotTargetPos)
        {
            Zone = shot.m_eShotImpactZone, Pressed = shot.m_eShotOriImpactZone, Shape = shot.m_eShotNormalSkill, Special = shot.m_eShotSpecialSkill,
            Wind = wind ?? RecordedWind,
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
        ComputeTrace(physics, PHYSICS_UPDATERATIO * late);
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
        gauge.ResetGaugeShuttleCount(stroke.Shuttles);
        SpendSpecialSkill(shot.skill2, stroke.BringsSkill);
        RememberShot(shot);
        StartObserveShot(wind: wind);
        (Terrain.m_sCurWindDirection, Terrain.m_fCurWindSpeed) = (wind.Direction, wind.Speed); // what has changed it for this stroke isn't there any more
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
            JoinShot();
            return;
        }
        bool hasStruck = PlayerState is >= PLAYERSTATE.PS_REPLAYSWING and <= PLAYERSTATE.PS_SHOTEND; // and hasn't gone to the ball yet
        eSPEND_TYPE[] help = [.. m_eCurSpendItemList];
        bool holedOut = IsHoleOut();
        ChangeWindByRule(GetHoleShotCount());
        SetPosition(hasStruck && !CTerrain.IsOBWaterTerrainType(shot.m_eShotStopTerrainType) ? shot.m_sShotStopPos : m_sBallSourcePosition);
        Reset();
        if (holedOut) return;
        SetState(PLAYERSTATE.PS_AIM);
        if (m_playerPacketState <= PLAYERSTATE.PS_TEEOFF) m_playerPacketState = PLAYERSTATE.PS_AIM;
        UseAgain(help);
        ChooseAgain();
    }

    /// <summary>It may be judged already, and have lengthened or ended its golfer's row of perfect shots. That helps the next one.</summary>
    void JoinShot()
    {
        int row = m_nShotResultPerfectShotCounter;
        m_nShotResultPerfectShotCounter = lastShotRow;
        TakeAirOfShot();
        StartObserveShot(jumptime: true);
        m_nShotResultPerfectShotCounter = row;
    }

    /// <summary>The remembered ball flies in the wind in which it was struck. Once its end is known, what is noted as used helps the next one.</summary>
    void TakeAirOfShot()
    {
        eSPEND_TYPE[] next = [.. m_eCurSpendItemList];
        ChangeWindByRule(m_CLastShotInfo.m_nShotCount);
        ResetSpendItem();
        UseAgain(lastShotHelp);
        if (!IsShotJudged) return;
        m_eCurSpendItemList.Clear();
        m_eCurSpendItemList.AddRange(next);
    }

    void UseAgain(eSPEND_TYPE[] help)
    {
        foreach (SpendItemData item in help.Select(Items.GetSpendItem).OfType<SpendItemData>()) SetSpendItem(item);
    }
}
