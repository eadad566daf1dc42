namespace Plumefrolic;

/// <content>The golfer's state, and what begins and ends with it.</content>
public partial class CPlayer
{
    internal float m_fPlayerStateTime;
    int m_nPlayerStateCount;
    float m_fPowerGaugeDelay;

    public PLAYERSTATE PlayerState { get; private set; } = PLAYERSTATE.PS_COUNT;

    public PLAYERSTATE PrevPlayerState { get; private set; } = PLAYERSTATE.PS_COUNT;

    /// <summary>The stage that the messages about the current shot have reached.</summary>
    public PLAYERSTATE m_playerPacketState { get; private set; } = PLAYERSTATE.PS_COUNT;

    public float GetStateTime() => m_fPlayerStateTime;

    public bool IsBeforeShot() => PlayerState < PLAYERSTATE.PS_SHOT;

    /// <summary>
    /// Whether score cards leave out the current stroke. Its result is known early, for a recorded one even while the gauge is running, but
    /// it only counts when the ball has visibly stopped.
    /// </summary>
    public bool IsSkipShotCountUpdate =>
        PlayerState is PLAYERSTATE.PS_CINEMASWING or >= PLAYERSTATE.PS_OBJECTAPPEAR and < PLAYERSTATE.PS_SHOTEND
        || PlayerState == PLAYERSTATE.PS_ACCURACY && IsShotJudged;

    public bool IsAfterShot() => PlayerState is >= PLAYERSTATE.PS_SHOT and not PLAYERSTATE.PS_COUNT;

    /// <summary>Whether touches on the course change the aim.</summary>
    public bool IsAllowInput => m_bMyPlayer && PlayerState is PLAYERSTATE.PS_STANDBY or PLAYERSTATE.PS_AIM;

    /// <summary>Whether the camera states control the view. Swings and flights are controlled by <see cref="CameraDirection"/>.</summary>
    public bool IsUseCameraManagerState =>
        PlayerState < PLAYERSTATE.PS_SKILLCAST && PlayerState is not (PLAYERSTATE.PS_CINEMASWING or PLAYERSTATE.PS_CINEMASHOT);

    /// <summary>Whether the shot button works.</summary>
    public bool IsAllowShot() => PlayerState is PLAYERSTATE.PS_AIM or PLAYERSTATE.PS_POWER or PLAYERSTATE.PS_ACCURACY;

    public bool IsShowShotSkipButtonUI() => PlayerState == PLAYERSTATE.PS_SHOT && m_bMyPlayer && !IsPutting();

    /// <summary>Changes the state. All changes go through here.</summary>
    public void SetState(PLAYERSTATE state)
    {
        PLAYERSTATE previousState = PrevPlayerState = PlayerState;
        PlayerState = state;
        (m_fPlayerStateTime, m_nPlayerStateCount) = (0f, 0);
        PacketTrace.OnGameCurrentPlayerState(mVexaID, state);
        m_CPet?.RefreshPlayerState(state);
        if (m_bMain)
        {
            LeaveState(previousState);
            EnterState(state, previousState);
            if (PlayerState == state) Hud?.RefreshPlayerState(this);
        }
        if (state is PLAYERSTATE.PS_HOLEIN or PLAYERSTATE.PS_DOUBLEPAR)
        {
            GetNetPlayer()?.MakeHoleResult();
            Hud?.CurrentUINameCardGroup?.Refresh(force: false); // the total changes together with the hole's result text
        }
        if (state == PLAYERSTATE.PS_HOLEOUT) SetHoleOut();
    }

    void LeaveState(PLAYERSTATE state)
    {
        switch (state)
        {
            case PLAYERSTATE.PS_ACCURACY:
                CGauge.Instance.SetGaugeRunState(false);
                if (Room.IsBuiltInTutorialMode) Quests.UITutorialInGameControl.HideUI(UITutorialInGameControl.SHOTGAGE_TIP);
                break;
            case PLAYERSTATE.PS_SKILLCAST or PLAYERSTATE.PS_PUTTINTRO or PLAYERSTATE.PS_INTRO:
                RoundCamera.EndCeremony();
                break;
            case PLAYERSTATE.PS_REPLAYSWING:
                Object.Get<ClubAfterimage>()?.StopAfterimage();
                break;
            case PLAYERSTATE.PS_CINEMASHOT or PLAYERSTATE.PS_SHOT:
                m_CBall?.EnableTrailRenderer(false, eIMPACT_ZONE.MAX);
                m_CBall?.EnableGrassRollEffect(false);
                SwingTrails.End();
                StopSkillLoopSound();
                break;
        }
    }

    void EnterState(PLAYERSTATE state, PLAYERSTATE previousState)
    {
        // the turn or the match is over
        if (m_bMyPlayer && previousState is >= PLAYERSTATE.PS_AIM and < PLAYERSTATE.PS_SHOT && state >= PLAYERSTATE.PS_TIMEOVER)
            EndTutorialControl();
        switch (state)
        {
            case PLAYERSTATE.PS_INIT:
                HideAim();
                RoundCamera.Restart(nameof(InitCamera));
                break;
            case PLAYERSTATE.PS_TAG:
                MakeOpaque();
                HideAllClubs();
                RefreshClubHand(eCLUB_GROUP.CG_DRIVER, lefthand: true);
                m_CPet?.SetActive(false);
                break;
            case PLAYERSTATE.PS_PUTTINTRO:
                HideAim();
                PlayDirectingAnimation(PLAYERANIMATION.PA_PUTTER_STAND_APPEAR, crossFade: false);
                RoundCamera.ChangeState(nameof(TempCamera));
                RoundCamera.StartCeremony(CAMERA_CEREMONY.CEREMONY_PUTTER_STAND_APPEAR);
                break;
            case PLAYERSTATE.PS_INTRO:
                HideAim();
                EnterIntro();
                break;
            case PLAYERSTATE.PS_STANDBY or PLAYERSTATE.PS_TEEOFF:
                RoundCamera.Restart(nameof(FixedCamera));
                PlayStandAnimation(crossfade: false);
                break;
            case PLAYERSTATE.PS_AIM:
                CBallTrail.Instance?.Enable(false);
                EnterAim(swingCancelled: previousState is PLAYERSTATE.PS_POWER or PLAYERSTATE.PS_ACCURACY);
                break;
            case PLAYERSTATE.PS_POWER:
                EnterPower();
                break;
            case PLAYERSTATE.PS_ACCURACY:
                CGauge.Instance.SetGaugeRunState(true);
                SendAction(PLAYERACTION.GAUGESTART);
                if (m_bMyPlayer && Room.IsBuiltInTutorialMode) Quests.UITutorialInGameControl.ShowGaugeTip();
                break;
            case PLAYERSTATE.PS_OBJECTAPPEAR:
                HideAim();
                RoundCamera.ChangeState(nameof(ObjectAppearCamera));
                break;
            case PLAYERSTATE.PS_SKILLCAST:
                HideAim();
                Swing.CastSkill();
                break;
            case PLAYERSTATE.PS_REPLAYSWING:
                HideAim();
                CameraDirection.Instance?.StartCameraDirection(DIRECTIONTYPE.IMPACT, []);
                if (previousState == PLAYERSTATE.PS_SKILLCAST && CameraDirection.Instance is not { HasPreset: true })
                    RoundCamera.ReturnToGolfer(this);
                if (Swing.IsTapIn) RoundCamera.StartCeremony(CAMERA_CEREMONY.CEREMONY_CONCEDE);
                break;
            case PLAYERSTATE.PS_SHOT:
                EnterShot();
                break;
            case PLAYERSTATE.PS_SHOTEND or PLAYERSTATE.PS_HOLEIN or PLAYERSTATE.PS_DOUBLEPAR or PLAYERSTATE.PS_GAMETIP_HOLEIN:
                HideAim();
                RoundCamera.EndScreenSplit();
                if (state == PLAYERSTATE.PS_SHOTEND && m_bMyPlayer && Quests.CheckTutorialStartType(eStartTutorialType.BALL_STOP))
                    SetState(PLAYERSTATE.PS_GAMETIP_SHOTRESULT);
                break;
            case PLAYERSTATE.PS_MINIGAME_SHOTRESULT:
                GetNetPlayer()?.MakeHoleResult();
                Round?.FinishRound();
                break;
            case PLAYERSTATE.PS_CEREMONY or PLAYERSTATE.PS_PVPRESULT or PLAYERSTATE.PS_AWARD:
                HideAim();
                FieldEventConferrerManager.Instance?.SetActive(FieldEventConferrer.TYPE.ITEM, false);
                FieldEventConferrerManager.Instance?.SetActive(FieldEventConferrer.TYPE.COURSESKILL, false);
                break;
        }
        // during a shot, its camera decides the opacity
        if (state is < PLAYERSTATE.PS_POWER or > PLAYERSTATE.PS_SHOTEND) RefreshOpacity();
    }

    void EnterIntro()
    {
        SetClub(ChooseProperClub(Terrain.GetHolePos()));
        if (IsArrivalShown) PlayDirectingAnimation(PLAYERANIMATION.PA_APPEAR, crossFade: false);
        else PlayStandAnimation(crossfade: false);
        MessageQueue.SendEvent("SceneMainGame/HoleStart");
    }

    void EnterAim(bool swingCancelled)
    {
        CameraDirection.Instance?.EndCameraDirection();
        if (swingCancelled) RoundCamera.CurrentCam?.FinishObservedMove(); // the aim is still the same
        RoundCamera.Restart(nameof(FixedCamera));
        bool isConceded = IsAutoPutting(); // such a putt isn't aimed
        Target.Instance?.Enable(!isConceded && (m_bMyPlayer || GameEngine.m_bUsePlayerAction), enablecursor: !IsPutting());
        if (!swingCancelled)
        {
            if (m_bMyPlayer) GetNetPlayer()?.mRoundingRecords.OnAddressTaken(IsAutoPlaying);
            PlayStandAnimation(crossfade: false);
        }
        CGauge.Instance.Reset();
        PuttGuides.ShowPuttingGrid();
        CPuttingLine.Instance?.Enable(!isConceded && m_bMyPlayer && IsPutting());
        ShowCupRing();
        if (m_bMyPlayer) ShotListeners.OnAddress(this);
    }

    /// <summary>Shows a ring around the cup, so that the player finds it from behind the ball.</summary>
    public void ShowCupRing() =>
        Terrain.SetHoleCupCursor(PlayerState == PLAYERSTATE.PS_AIM && !IsAutoPutting() && IsHoleGreen(), PuttGuides.GetPuttingGridType());

    /// <summary>The aim already defines the power, so only the start of the next stage is delayed by a random moment.</summary>
    void EnterPower()
    {
        CGauge.Instance.m_fPowerPercent = (Target.Instance?.m_fPinRatio ?? 1f) * 100f;
        if (CGauge.Instance.m_fPowerPercent <= 0f)
        {
            SetState(PLAYERSTATE.PS_AIM); // no power without a distance
            return;
        }
        Hud?.UIGameBaseActive(false, typeof(UIAbilityEffect)); // its lines would pop up beside the running gauge
        float max = CGlobalData.Instance.GetPowerDelayMax();
        m_fPowerGaugeDelay = max > 0f ? RandomSource.Shared.Range(0f, max) : 0f;
        if (m_fPowerGaugeDelay == 0f) ShotButtonAction(observeshot: !IsPlayedHere);
    }

    void EnterShot()
    {
        Terrain.TurnOffEnvironmentEffect();
        if (m_playerPacketState < PLAYERSTATE.PS_SHOT) m_playerPacketState = PLAYERSTATE.PS_SHOT;
        eIMPACT_ZONE zone = GetImpactZone();
        Swing.Strike(zone);
        Swing.StartLook();
        HideAim();
        Swing.PlaySwingVoice();
        if (!IsPutting())
        {
            if (m_bIsTShot) Terrain.ShotTeePin(BallMaths.UnitXZ(m_sTargetPosition - m_sBallSourcePosition));
            m_CBall?.EnableTrailRenderer(true, zone);
        }
        CBallTrail.Instance?.Enable(true);
        FieldEventConferrerManager.Instance?.StartBallMove();
    }

    /// <summary>Hides the aiming aids. The rings stay until the ball rests, to show how close it comes.</summary>
    internal void HideAim()
    {
        if (PlayerState is >= PLAYERSTATE.PS_AIM and <= PLAYERSTATE.PS_SHOTSTOP) Target.Instance?.EnableCursor(false);
        else Target.Instance?.Enable(false, enablecursor: true);
        CPuttingGridLine.Instance?.Enable(false);
        CPuttingLine.Instance?.Enable(false);
        Terrain.SetHoleCupCursor(false, eCLUB_TYPE.CT_MP);
        CSimBall.Instance?.StopSimulation();
    }

    public eIMPACT_ZONE GetImpactZone() => IsPlayedHere ? CGauge.Instance.m_eImpactZone : m_CLastShotInfo.m_eShotImpactZone;
}
