namespace Plumefrolic;

/// <content>The HUD while a golfer aims, swings and watches the ball.</content>
public sealed partial class UIInGame
{
    static readonly Type[] CourseParts = [typeof(UIInGameHoleInfo), typeof(UIBirdPoint), typeof(UIAutoPlayControl), typeof(UIRemainTime),
        typeof(UI_InGameCaddieMission), typeof(UITutorialMenu), typeof(UIBuiltInTutorialMenu), typeof(UIObserverInfo),
        typeof(UIInGameCharacterSequanceInfo), typeof(UIChatButton)];
    static readonly Type[] ControlParts = [typeof(UIShotButton), typeof(UIClubInfo), typeof(UIGauge)];
    static readonly Type[] AimParts = [typeof(UITerrainInput), typeof(UITargetMarker), typeof(UIHoleMarker), typeof(UIPauseButton),
        typeof(UIClubInfo), typeof(UISkillInfo), typeof(UIMulligan), typeof(UISpendItem),
        typeof(UIIngameStat), typeof(UIIngameAbility)];
    static readonly Type[] SwingParts = [typeof(UIShotButton), typeof(UIGauge)];

    /// <summary>Parts that are locked once the gauge runs.</summary>
    static readonly Type[] PartsLockedDuringSwing = [typeof(UICameraView), typeof(UIClubInfo), typeof(UISkillInfo), typeof(UIMulligan),
        typeof(UISpendItem),
        typeof(UIIngameStat), typeof(UIIngameAbility), typeof(UIChatButton)];

    /// <summary>Parts that are hidden while the ball moves.</summary>
    static readonly Type[] PartsHiddenInFlight = [typeof(UIIngameSpecialRuleInfo), typeof(UIInGameCharacterSequanceInfo)];

    const float HandRowYAboveResult = 252f;

    /// <summary>Seconds between a splash and the announcement.</summary>
    const float SplashSeconds = 0.6f;

    static bool AnnouncesHoles => RoomManager.Instance is { PlaysWholeHoles: true, IsSingleGameLearningMode: false };

    /// <summary>Called when the state of the active golfer changes.</summary>
    public void RefreshPlayerState(CPlayer golfer)
    {
        PLAYERSTATE state = golfer.PlayerState;
        bool isAiming = state == PLAYERSTATE.PS_AIM;
        if (state < PLAYERSTATE.PS_SHOT) GetGameUI<UIIngameShow>()?.ClearShot();
        UIGameBaseActive(state == PLAYERSTATE.PS_INTRO && AnnouncesHoles, typeof(UIHoleStart));
        Lock(state is >= PLAYERSTATE.PS_POWER and < PLAYERSTATE.PS_SHOT);
        if (isAiming) ShowCourseEnterUI(observe: !golfer.m_bMyPlayer);
        else if (state is < PLAYERSTATE.PS_POWER or >= PLAYERSTATE.PS_SHOT) HideAim();
        if (state is < PLAYERSTATE.PS_AIM or >= PLAYERSTATE.PS_SHOT) UIGameBaseActive(false, SwingParts);
        if (state >= PLAYERSTATE.PS_SHOT)
            UpdateForBall(state is PLAYERSTATE.PS_SHOTEND or PLAYERSTATE.PS_HOLEIN or PLAYERSTATE.PS_DOUBLEPAR);
        GetGameUI<UIPlayerTurn>()?.ShotCount = golfer.StrokeNumber;
        bool isBallMoving = state is PLAYERSTATE.PS_SHOT or PLAYERSTATE.PS_SHOTEND;
        UIGameBaseActive(isBallMoving && !golfer.IsPutting(), typeof(UIShotSkipButton));
        // there only the distance left counts
        UIGameBaseActive(isBallMoving && !Room.IsNearPinGame, typeof(UIDistanceInfo), typeof(UIPlayerTurn));
        if (state == PLAYERSTATE.PS_SHOTEND && !Room.IsNearPinGame) ShotEndResultUI(golfer);
        bool hasEndedWithStroke = state is PLAYERSTATE.PS_HOLEIN or PLAYERSTATE.PS_DOUBLEPAR
            && golfer.PrevPlayerState == PLAYERSTATE.PS_SHOT;
        if (hasEndedWithStroke) ShowPointsForPosition(golfer); // a server may end the hole later
        if (state >= PLAYERSTATE.PS_HOLEIN)
        {
            UIGameBaseActive(false, typeof(UIWindInfo));
            // After the last hole, the round's result is shown instead.
            UiGameRuleBase?.IsActive = state < PLAYERSTATE.PS_CEREMONY && !GameEngine.IsLastHole;
        }
        bool isHoleOver = state >= PLAYERSTATE.PS_HOLEIN || state >= PLAYERSTATE.PS_SHOTEND && MinigameManager.IsRoundOver(golfer.Result);
        if (isHoleOver) UIGameBaseActive(false, typeof(UIAutoPlayControl));
        UiStat?.RefreshEnable();
        UiAbility?.RefreshEnable();
        CurrentUINameCardGroup?.Refresh(force: false);
    }

    /// <summary>
    /// Hides the tasks while the ball moves, so that they don't reveal the result early, and shows them again when it has stopped.
    /// </summary>
    void UpdateForBall(bool hasStopped)
    {
        if (hasStopped) ShowMissions(isArrival: false);
        else HideMissions();
        UIGameBaseActive(hasStopped, PartsHiddenInFlight);
    }

    void Lock(bool isLocked)
    {
        foreach (Type part in PartsLockedDuringSwing)
            if (uiGameBaseContainer.TryGetValue(part, out UIGameBase? gamePart))
                gamePart.Object.GetOrAdd<UIGroup>().Interactable = !isLocked;
    }

    /// <summary>Hides the controls after the press, so that only the swing is visible.</summary>
    public void HideSwing()
    {
        UIGameBaseActive(false, SwingParts);
        HideAim();
    }

    /// <summary>Hides everything for aiming. The viewer of a recorded round can always pause.</summary>
    void HideAim()
    {
        UIGameBaseActive(false, AimParts);
        if (Room.IsReplayMode) UIGameBaseActive(true, typeof(UIPauseButton));
    }

    /// <summary>Shows the hole, the cards and the controls when the golfer is at the ball.</summary>
    public void ShowCourseEnterUI(bool observe)
    {
        bool isArrival = !IsCourseUIEnter;
        IsCourseUIEnter = true;
        ShowRoundParts();
        SetObserveMode(observe);
        ShowMissions(isArrival);
    }

    void ShowRoundParts()
    {
        UIGameBaseActive(true, CourseParts);
        CurrentUINameCardGroup?.IsActive = true;
    }

    /// <summary>Prepares the HUD for an interrupted stroke that is played again without aiming.</summary>
    public void ShowStrokeAgain(CPlayer golfer)
    {
        ShowRoundParts();
        ShowWind(golfer);
        ShowEmoticons();
    }

    /// <param name="observe">Whether another player's golfer is active.</param>
    public void SetObserveMode(bool observe)
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer || golfer.IsAutoPutting()) // the game aims such a putt
        {
            UIGameBaseActive(false, AimParts);
            UIGameBaseActive(false, ControlParts);
            UIGameBaseActive(false, typeof(UIWindInfo));
            return;
        }
        UIGameBaseActive(true, AimParts);
        ShowWind(golfer);
        UIGameBaseActive(!observe || GameEngine.m_bUsePlayerAction, ControlParts);
        ShowEmoticons();
    }

    /// <summary>Called when the view switches to another player's golfer, who may still aim or have struck already.</summary>
    public void Watch(CPlayer golfer)
    {
        RefreshPlayerState(golfer);
        ShowEmoticons();
    }

    void ShowEmoticons()
    {
        if (GetGameUI<UIEmoticonGroup>() is not { } emoticonGroup) return;
        emoticonGroup.IsActive = true;
        emoticonGroup.SetUIEmoticon(true);
        emoticonGroup.SetUIWatchingPlayer(!Room.IsMultiStrokeRule); // there, players always watch one another
    }

    /// <summary>After a shared round, keeps the cards and emoticons above the result, so that the players can still communicate.</summary>
    public void KeepEmoticons(bool shared)
    {
        CurrentUINameCardGroup?.IsActive = shared;
        (CurrentUINameCardGroup as UINameCardGroupSwitch)?.SetHoleOutMode();
        UIGameBaseActive(shared, typeof(UIEmoticonGroup));
        m_HandRow.AnchoredPosition = m_HandRow.AnchoredPosition with { Y = HandRowYAboveResult };
    }

    /// <summary>Shows where the ball stopped, the remaining distance to the cup, and the points.</summary>
    void ShotEndResultUI(CPlayer golfer)
    {
        if (golfer.m_bShotResultIsTimeOut || GetGameUI<UIIngameShow>() is not { } announcements) return;
        eTERRAIN_TYPE lie = golfer.ShotResultNextTerrainType;
        bool isLost = CTerrain.IsOBWaterTerrainType(lie);
        if (isLost || !RoundCamera.IsShowingGolfer) // the golfer's reaction is enough, and the next turn shows the distance
        {
            float delay = ShotEndReaction.GetTextDelay(golfer, golfer.Result);
            announcements.ShowImageTextShotResult(lie, golfer.m_bShotResultIsIncredibleShot, golfer.m_bShotResultIsAmazingShot,
                golfer.m_bShotResultIsNiceApproach, golfer.m_bShotResultIsNiceOn, golfer.m_bShotResultIsOnGreen,
                    Math.Max(delay, CTerrain.IsWaterTerrainType(lie) ? SplashSeconds : 0f), 1f);
            if (isLost) announcements.ShowLostBall(delay);
            else announcements.ShowRemainDistance(golfer.m_fShotResultRemainDistXZ, delay);
        }
        ShowPointsForPosition(golfer);
    }

    /// <summary>Shows the points for the ball's final position. A holed ball earns the most.</summary>
    void ShowPointsForPosition(CPlayer golfer)
    {
        if (!golfer.m_bMyPlayer && !Room.IsMultiStrokeRule || !Room.IsShowBirdPoint
            || golfer.GetNetPlayer() is not { mRoundingRecords: var round } player)
        {
            return;
        }
        if (round.mRecords.GetLastShotRecord() is not { } lastShot) return;
        GetGameUI<UIIngameShow>()?.ShowBirdPoint(BirdPointType.BOUND, lastShot.GetBirdPointList(), round.TotalBirdPoint,
            golfer.m_fShotResultRemainDistXZ, golfer.m_fShotResultMoveDistXZ, golfer.m_fShotResultTeeShotGapDist);
        if (player == UIScoreBoard.DisplayedPlayer) GetGameUI<UIBirdPoint>()?.SetGamePoint(round.TotalBirdPoint);
    }

    public void RefreshClub(CPlayer golfer)
    {
        UiClub?.SetClub(golfer.m_eClubType);
        if (golfer.PlayerState == PLAYERSTATE.PS_AIM) ShowWind(golfer);
    }

    /// <summary>Shows the wind, except for putts and in games that hide it.</summary>
    void ShowWind(CPlayer golfer) => UIGameBaseActive(!golfer.IsPutting() && !NearPin.HidesWind, typeof(UIWindInfo));
}
