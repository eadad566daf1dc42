using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>How the golfer arrives at a hole, plays its turns and leaves.</content>
public partial class CPlayer
{
    const float MinPuttIntroDistance = 4f;

    double m_fEndTeeOffTime;

    /// <summary>Whether the player continues a saved round.</summary>
    bool m_bIsContinue;

    internal HoleState HoleState { get; private set; } = new();

    /// <summary>The saved stroke whose ball was still moving.</summary>
    SavedStrike? interruptedShot;

    /// <summary>Runs when the golfer begins to aim.</summary>
    public Action<CPlayer>? AimStartCallback { get; set; }

    public void InitCourse() => mCurShotRecord = null;

    public void InitHole()
    {
        if (GetNetPlayer() is { } participant) InitHole(participant.CurBallPos, participant.PreBallPos);
    }

    public void InitHole(Vector3 kCurPos, Vector3 kPrevPos)
    {
        if (GetNetPlayer() is not { } participant) return;
        m_CBall?.SetBallAsInitHole(participant);
        if (!m_bMain) m_CBall?.SetActive(HasBallOnHole);
        (HoleState, Result, remoteChoices) = (new HoleState(), ShotResult.None, new Address(Vector3.Zero));
        Bystander.SetGameOption();
        OpenShotRecord();
        if (IsReplayPlayer) SetAbility(); // its stats may have improved since the last hole
        else Abilities.RefreshAbility();
        // the strokes of a finished hole no longer tell the ball's position
        bool isHoledOut = participant.mRoundingRecords.mRecords.GetHoleRecord(Terrain.GetHoleIndex()) is { mHoleOut: true };
        SetPosition(isHoledOut ? Terrain.GetHolePos() : kCurPos);
        m_sBallPrevPosition = kPrevPos;
        // a ball that is struck again has no record yet
        if (GetShotRecordCount() == 0 && !SingleRoundingSave.Instance.IsContinue) m_PrevTurnRemainTime = 0f;
        Reset();
        m_sBackWing?.Show(false); // the wings spread again on every tee
        SetState(PLAYERSTATE.PS_INIT);
        m_playerPacketState = PLAYERSTATE.PS_STANDBY;
    }

    /// <summary>
    /// Whether another participant's ball is already on the hole, as in a round that is continued there. In a team, only the active golfer
    /// has a ball. In a play-off, the balls stay hidden, so that nobody knows what to beat.
    /// </summary>
    bool HasBallOnHole => !m_bMyPlayer && !Terrain.IsExtraHole() && GetNetPlayer() is { mRoundingRecords.mRecords: var records } participant
        && participant.CharType == mCharType && records.GetShotRecordCount() > 0 && !records.IsHoleOut(Terrain.GetHoleIndex());

    public void InitContinue(bool isContinue) => m_bIsContinue = isContinue;

    public bool IsContinue() => m_bIsContinue;

    /// <summary>Continues the hole where it was left: at the ball, with a moving ball, or finished.</summary>
    public void ContinueHole(SavedStrike? lastShot)
    {
        interruptedShot = lastShot;
        HoleState.TeeShots = TeeShots.FromRecords(Room.m_tMyPlayer.mRoundingRecords.mRecords.ShotRecordsList,
            Room.Players.Where(static player => player != Room.m_tMyPlayer)
                .Select(static player => player.mRoundingRecords.mRecords.ShotRecordsList));
        bool hasPromisedSkill = InGameDataManager.Instance.m_nNextTurnGetSpecialSkillAbilityIdx != 0; // the turn for it hasn't started yet
        if (interruptedShot is null && !hasPromisedSkill && Room.m_tMyPlayer.GetSpecialSkillHaveCount() > 0)
            HoleState.FreeSkillStroke = GetHoleShotCount();
        HoleState.m_bMulliganSkip = false; // the saved strokes know whether they can be taken back
        InitContinue(interruptedShot is not null || !IsFirstShot());
    }

    static bool IsFirstHole() => GameEngine.m_nRoundingIndex == 1;

    /// <summary>
    /// Whether the golfer's arrival is shown. Only the first hole has it; later holes, tutorials and near-pin games show the hole instead.
    /// </summary>
    public static bool IsArrivalShown => IsFirstHole() && !Room.IsGameTipMode && !Room.IsNearPinGame;

    public bool IsFirstShot() => !IsHoleOut() && GetShotRecordCount() == 0;

    public bool IsHoleOut() => PlayerState is >= PLAYERSTATE.PS_HOLEIN and not PLAYERSTATE.PS_COUNT
        || (Party?.HoleOutList.Contains(m_nShotBallIndex)
            ?? GetNetPlayer()?.mRoundingRecords.mRecords.IsHoleOut(Terrain.GetHoleIndex()) == true);

    /// <summary>Whether the ball has visibly dropped. The records already know the result when the ball is struck.</summary>
    public bool HasBallDropped => IsHoleOut() && !IsSkipShotCountUpdate;

    void StartHole()
    {
        if (m_bIsContinue && IsHoleOut() && !Room.IsMatchRule)
        {
            m_bIsContinue = false;
            SetState(PLAYERSTATE.PS_HOLEOUT); // the round was left between the last putt and the next tee
            LocalHost.EndHole();
            return;
        }
        Room.Host.OnHoleLoaded(this);
        if (Room.IsNearPinGame) NearPin.GiveRoundSkill(this); // also for the first ball of a continued round
        Reset();
        // the turn starts only once, with the next notice, and not while the last ball is flying
        bool shouldWait = m_bIsContinue || Room.IsMatchRule && !IsFirstShot();
        if (Room.IsShared || shouldWait) SetState(PLAYERSTATE.PS_STANDBY);
        else StartTeeOff();
    }

    /// <summary>Waits until everybody has loaded the hole. A long wait is explained to the player.</summary>
    public void WaitForOthers()
    {
        HoleState.StartWaitingPlayerTime = Clock.RealTime + CConst.MULTI_GAME_WAITING_PLAYER_TIME;
        Hud?.GetGameUI<UIWaitingPlayer>()?.HideWaitingUI();
    }

    /// <summary>Tells the player that the others are still loading.</summary>
    void StartWaitingPlayer()
    {
        HoleState.StartWaitingPlayerTime = double.MaxValue;
        Hud?.UIGameBaseActive(!Room.m_tMyPlayer.aiPlayer, typeof(UIWaitingPlayer));
    }

    void StartTeeOff()
    {
        Hud?.GetGameUI<UIWaitingPlayer>()?.HideWaitingUI();
        if (!IsFirstShot() || HoleState.SkipsIntro)
        {
            EndTeeOff();
            return;
        }
        SetState(PLAYERSTATE.PS_TEEOFF);
        m_fEndTeeOffTime = Clock.RealTime;
        if (!Room.PlaysWholeHoles) return;
        if (IsFirstHole() && Room.m_GameRuleType == eGAME_RULE.MATCH)
        {
            MessageQueue.SendEvent("SceneMainGame/TeeOffVs");
            m_fEndTeeOffTime += UITeeOffVs.SHOWTIME;
        }
        else if (IsFirstHole()) MessageQueue.SendEvent("SceneMainGame/TeeOff");
        else if (GameEngine.m_nRoundingIndex == Terrain.mCurStage.HoleCount && Room.m_GameRuleType != eGAME_RULE.MATCH)
            MessageQueue.SendEvent("SceneMainGame/FinishingHole");
    }

    void EndTeeOff()
    {
        if (Room.IsNearPinGame) NearPin.SelectForcedSkill(this);
        SetState(PLAYERSTATE.PS_AIM);
        Room.Host.OnTeedOff(this);
        ApplyRemoteChoices();
        Hud?.ShowCourseEnterUI(observe: !m_bMyPlayer);
        if (m_bMain) Hud?.UiAbilityEffect?.SetInvokeAbilityEffect(INVOKEABILITYTYPE.TURNSTART);
    }

    internal void StartTurn()
    {
        // A conceded putt isn't aimed, so it has no grid and no button
        if (m_bMyPlayer && !Room.IsUnattended) Swing.m_eAutoPuttType = AutoPutt.GetAutoPuttType();
        SetState(ShouldIntroducePutt() ? PLAYERSTATE.PS_PUTTINTRO : PLAYERSTATE.PS_AIM);
        m_playerPacketState = PLAYERSTATE.PS_AIM;
        if (!m_bMain)
        {
            PlayStandAnimation(crossfade: false);
            return;
        }
        if (m_bMyPlayer && Room.IsMatchRule) UIWindowManager.Instance?.HoleResult?.OnClose(); // the clock is running from now on
        Hud?.UiAbilityEffect?.SetInvokeAbilityEffect(INVOKEABILITYTYPE.TURNSTART);
        if (!m_bMyPlayer) PlaySE("SE_Play_watch");
        else if (GetHoleShotCount() > 1) PlaySE("SE_Play_UI_shot_num");
        Terrain.SetCourseSkill();
        AimStartCallback?.Invoke(this);
        if (m_bMyPlayer && !IsAutoPlaying && Room.IsAutoPlayAble && Room.IsAutoPlayMode) AutoPlayer.IsAutoPlaying = true;
    }

    /// <summary>
    /// Whether to show the golfer stepping up to a putt. This happens at random, but neither for very short putts nor while a match's clock
    /// is running.
    /// </summary>
    bool ShouldIntroducePutt() => m_bMain && m_eBallTerrainType == eTERRAIN_TYPE.GREEN && m_fHoleDistXZ > MinPuttIntroDistance
        && !Room.IsVersusRule && !Room.IsGameTipMode && !Room.IsReplayMode && !Room.IsNearPinGame
        && RandomSource.Shared.Range(0, 100) < GameEngine.m_fPuttIntroPercent && HasAnimation(PLAYERANIMATION.PA_PUTTER_STAND_APPEAR);

    /// <summary>
    /// Continues after a ball has stopped, a stroke was taken back or a penalty: informs the round's rule and starts the next shot.
    /// </summary>
    public void SetNextShot(bool isMulligan)
    {
        MessageQueue.SendEvent("GameRule/NEXT_SHOT",
            [new MessageParam(mVexaID), new MessageParam(GameEngine.m_nRoundingIndex), new MessageParam(GetHoleShotCount()),
                new MessageParam(isMulligan), new MessageParam(false)]);
        CPlayer nextGolfer = CPlayerManager.CurPlayerInstance() ?? this;
        if (!ReferenceEquals(nextGolfer, this)) nextGolfer.OpenShotRecord(); // it continues where this golfer stopped
        nextGolfer.NextShot();
    }

    public void NextShot()
    {
        if (GetNetPlayer() is not { } participant || IsHoleOut()) return;
        if (m_bMain)
        {
            CameraDirection.Instance?.EndCameraDirection();
            Dissolve.Begin(CConst.CAMERA_FADE_TIME); // the camera may already be there, and the golfer would appear suddenly
            Hud?.UiShotButton?.EnableButton(m_bMyPlayer); // a tutorial may have locked it for the last stroke
        }
        if (mCurShotRecord is null) OpenShotRecord();
        CTerrain.HideHelpObject(GetHoleShotCount());
        StepUpTo(Room.IsEachBallFromTee ? Terrain.m_sTShotPos : GetNextLie(participant));
        if (GetHoleShotCount() != HoleState.FreeSkillStroke) AddFreeSkillsForStroke(participant);
        if (Room.IsNearPinGame)
        {
            NearPin.GiveRoundSkill(this);
            NearPin.SelectForcedSkill(this);
        }
        StartTurn();
        ApplyRemoteChoices();
        if (m_bMyPlayer) Room.CurGameRule?.GameContinueSpendItemProcessing();
        if (m_bMain && Room is { CurGameRule: GameRuleMatch, Host.IsSingleMatchTurnMode: true }) GameRuleMatch.AnnounceStakes(this);
    }

    void AddFreeSkillsForStroke(NetPlayer participant)
    {
        int heldCount = participant.GetSpecialSkillHaveCount();
        AddFreeSkillByRule(isHoleStart: false);
        FoundSkills.PickFreeSkill();
        // after a restart, the player might not get it again
        if (m_bMyPlayer && participant.GetSpecialSkillHaveCount() > heldCount) SingleRoundingSave.Instance.Save(immediate: true);
    }

    void SetHoleOut()
    {
        m_CBall?.SetActive(false);
        StopAllRoutines();
        GetNetPlayer()?.MakeHoleResult();
    }
}
