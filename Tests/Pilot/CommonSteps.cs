using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Steps that most scenarios need: into the game, through a paid round, and back to the lobby.</summary>
public static class CommonSteps
{
    /// <summary>Starts the program, and enters the lobby with a new team.</summary>
    public static void EnterLobby(GamePilot pilot, eCHAR_TYPE leader, string team)
    {
        LogIn(pilot);
        CreateTeam(pilot, leader, team);
    }

    /// <summary>Chooses a leader, and enters the lobby.</summary>
    public static void CreateTeam(GamePilot pilot, eCHAR_TYPE leader, string team)
    {
        pilot.WaitUntil("a leader can be chosen", () => SceneObject.Find($"Pick{leader}") is not null);
        pilot.WaitSeconds(1f);
        pilot.Tap($"Pick{leader}");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("leader");
        pilot.Tap("OnClickConfirm");
        pilot.WaitUntil("the team's name is asked for", static () => SceneObject.Find("TeamName") is not null);
        pilot.WaitSeconds(0.5f);
        SceneObject.Find("TeamName")!.Get<InputField>()!.Content = team;
        pilot.Step();
        pilot.TakePicture("name");
        pilot.Tap("UIPopup_TeamNameSetting/OnClickConfirm");
        WatchPracticeFilm(pilot);
        WaitForLobby(pilot);
    }

    /// <summary>Watches the leader's film, if guides are shown.</summary>
    static void WatchPracticeFilm(GamePilot pilot)
    {
        if (QuestManager.ShouldSkipGuides) return;
        pilot.WaitUntil("the team practises", static () => UIWindowManager.Instance?.GetPopup<VideoPlayController>() is not null);
        for (int second = 1; UIWindowManager.Instance?.GetPopup<VideoPlayController>() is not null; second++)
        {
            pilot.WaitSeconds(1f);
            pilot.TakePicture($"practice-{second}");
        }
    }

    public static void ReturnToLobby(GamePilot pilot)
    {
        LogIn(pilot);
        WaitForLobby(pilot);
    }

    /// <summary>Starts the program, and continues an unfinished round.</summary>
    public static void ReturnToRound(GamePilot pilot) => AnswerRoundOffer(pilot, "OnClickStay");

    /// <summary>Starts the program, gives up an unfinished round, and enters the lobby.</summary>
    public static void GiveUpRound(GamePilot pilot)
    {
        AnswerRoundOffer(pilot, "OnClickLeave");
        WaitForLobby(pilot);
    }

    /// <summary>Starts the program, and returns to a round that the other players have continued.</summary>
    public static void ReturnToSharedRound(GamePilot pilot)
    {
        LogIn(pilot);
        pilot.WaitUntil("the round is back", static () =>
            CEngine.Instance!.IsInGamePacketState() && CSceneMgr.Instance.CurrentScene is SceneMainGame { IsLoadCompleted: true }, 60f);
    }

    /// <summary>Starts the program, and enters the lobby because an unfinished round can't be continued.</summary>
    /// <param name="hasExplanation">Whether the game says why, as for fairs and climbs.</param>
    public static void ReturnWithoutRound(GamePilot pilot, bool hasExplanation = false)
    {
        LogIn(pilot);
        if (hasExplanation)
        {
            pilot.WaitUntil("a message is shown", static () => UIWindowManager.Instance?.GetPopup<UIMessageBoxOK>() is not null);
            pilot.WaitSeconds(1f);
            pilot.TakePicture("lost");
            pilot.Tap("OnClickConfirm");
        }
        WaitForLobby(pilot);
    }

    static void AnswerRoundOffer(GamePilot pilot, string button)
    {
        LogIn(pilot);
        pilot.WaitUntil("the unfinished round is offered", static () => UIWindowManager.Instance?.GetPopup<UIPauseWindow>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("offer");
        pilot.Tap($"UIPopUpPauseWindow/{button}");
    }

    /// <summary>Plays from the first tee to the return to the lobby, including the score card and the pay.</summary>
    public static void PlayPaidRound(GamePilot pilot)
    {
        for (int hole = 1; hole <= CTerrain.Instance.mCurStage.HoleCount; hole++) ScriptedGolfer.PlayHole(pilot, hole, static _ => { });
        ReturnFromRound(pilot);
    }

    /// <summary>Goes from the last hole to the lobby.</summary>
    public static void ReturnFromRound(GamePilot pilot)
    {
        CloseRoundResult(pilot);
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        pilot.WaitSeconds(1f);
        CloseNewsPopups(pilot);
    }

    /// <summary>Closes the score card and the pay. Other windows may still open on the way to the lobby.</summary>
    public static void CloseRoundResult(GamePilot pilot)
    {
        OpenPay(pilot);
        pilot.Tap("NextButton");
    }

    /// <summary>Goes from the last hole to the pay, where the round can be left or repeated.</summary>
    public static void OpenPay(GamePilot pilot)
    {
        pilot.WaitUntil("the score card is shown", static () => SceneObject.Find("OnClickNext") is not null, 60f);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickNext");
        pilot.WaitSilently("the result is shown", static () => IsPayShown || IsRankChanging, 60f);
        if (IsRankChanging)
        {
            pilot.WaitSeconds(1.6f);
            pilot.TakePicture("place");
            pilot.Tap("Mine");
        }
        WaitForPay(pilot);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("pay");
        CloseNewsPopups(pilot);
    }

    /// <summary>Waits for the pay. A new grade is shown first.</summary>
    public static void WaitForPay(GamePilot pilot)
    {
        pilot.WaitUntil("the round's end is shown", static () => IsPayShown || GradeChange is not null, 60f);
        if (GradeChange is not null)
        {
            pilot.WaitSeconds(3f);
            pilot.TakePicture("grade");
            pilot.Tap("OnClickSkip");
        }
        pilot.WaitUntil("the pay is shown", static () => IsPayShown, 60f);
    }

    /// <summary>Closes the windows about new levels, flags and other rewards of the round, one after the other.</summary>
    public static void CloseNewsPopups(GamePilot pilot)
    {
        while (UIWindowManager.Instance!.MostSignificantPopup is (UIGolferLevelUp
            or UIRoundResultMatchLoseReward or UIRoundResultCupInFlag or UI_AccountLevelUpPopup
            or UI_RewardQuestSymbol or UIRoundPass) and var popup)
        {
            popup.OnClose();
            pilot.WaitSeconds(0.5f);
        }
    }

    static UI_MatchModeGradeChange? GradeChange => UIWindowManager.Instance?.GetPopup<UI_MatchModeGradeChange>();

    static bool IsPayShown => UIWindowManager.Instance?.InGame?.UiRoundResultGroup is { uiRoundResultComplete.Object.Active: true };

    /// <summary>Whether two rows of a ranking are swapping places.</summary>
    static bool IsRankChanging => SceneObject.Find("Mine") is not null;

    /// <summary>Starts the program. On a new device, it first asks for the player's age.</summary>
    public static void StartProgram(GamePilot pilot)
    {
        pilot.Start(AppScenes.Patch);
        if (SceneObject.Find("PatchConfirm") is null) return;
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("age");
        pilot.Tap("PatchConfirm");
        pilot.WaitSeconds(0.5f);
    }

    /// <summary>Leaves the first hole of a new game, which leads to the film.</summary>
    public static void LeaveFirstHole(GamePilot pilot)
    {
        pilot.WaitUntil("the first hole is played", static () =>
            CPlayerManager.MyPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM } golfer && golfer.GetStateTime() > 1f, 60f);
        pilot.TakePicture("first-hole");
        pilot.Tap("FirstHoleExit");
    }

    /// <summary>The first hole and the film only appear if guides are shown. Both are left after a moment.</summary>
    static void SkipOpening(GamePilot pilot)
    {
        if (BuiltInContentController.ShouldPlay) LeaveFirstHole(pilot);
        if (QuestManager.ShouldSkipGuides || !VideoPlayChecker.Instance.IsNew) return;
        pilot.WaitUntil("the film begins", static () => SceneObject.Find("UI_Opening") is not null);
        pilot.WaitSeconds(1f);
        pilot.Tap("UI_Opening");
    }

    public static void LogIn(GamePilot pilot)
    {
        StartProgram(pilot);
        SkipOpening(pilot);
        pilot.WaitUntil("the login button is ready", static () => LoginData.Instance.isVexaAuth && UI_Login.Instance is { } login
            && login.m_btnLogin.Active);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("login");
        pilot.Tap("TeeOff");
    }

    /// <summary>Closes the trophies that the last round has earned, which the lobby shows before anything else.</summary>
    public static void CloseTrophies(GamePilot pilot)
    {
        pilot.WaitSeconds(1f);
        while (UIWindowManager.Instance!.GetPopup<UI_PridePopup>() is { } trophies)
        {
            trophies.TouchBackButtonClose();
            pilot.WaitSeconds(0.5f);
        }
    }

    /// <summary>Enters the tour from the lobby, where several competitions share a button.</summary>
    public static void EnterTour(GamePilot pilot)
    {
        CloseTrophies(pilot);
        pilot.Tap("OnClickCompetition");
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickCompetitionMenu");
    }

    /// <summary>A match over the front nine against one of the player's other golfers, without a search for an opponent.</summary>
    public static void StartMatch() => CNetwork.Instance.GAME_REQ_SINGLE_GAME_START((int)PlacedShot.FrontNineStage,
        CharacterSlotManager.Instance.GetCharacterDeck(eDeckType.match), eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH);

    static void WaitForLobby(GamePilot pilot)
    {
        pilot.WaitUntil("the lobby is open", static () => GamePilot.IsInLobby);
        CloseEventBoard(pilot);
    }

    /// <summary>Starts the program, and waits for the board of events, which greets players once a day.</summary>
    public static void ReturnToEventBoard(GamePilot pilot) => ReturnToPopup<UI_EventManagePopup>(pilot);

    /// <summary>Starts the program, and waits for a window that the lobby opens by itself.</summary>
    public static void ReturnToPopup<T>(GamePilot pilot) where T : UIPopupBase
    {
        LogIn(pilot);
        pilot.WaitUntil("the lobby opens a window by itself", static () => UIWindowManager.Instance?.GetPopup<T>() is not null);
    }

    /// <summary>Takes today's present, and closes the board of events.</summary>
    static void CloseEventBoard(GamePilot pilot)
    {
        if (UIWindowManager.Instance!.CurrentMenu != eMENU_MODE.LOBBY) return;
        pilot.WaitSilently("the lobby has checked for presents", static () =>
            DailyLoginRewardManager.Instance.isOpened || QuestManager.Instance.IsPlayingTutorial);
        if (UIWindowManager.Instance!.GetPopup<UI_EventManagePopup>() is null) return;
        pilot.WaitSilently("today's presents are taken",
            static () => DailyLoginRewardManager.Instance is { IsDue: false, IsCareDue: false });
        pilot.WaitSeconds(0.1f);
        UIWindowManager.Instance.GetPopup<UI_EventManagePopup>()!.OnClose();
        pilot.WaitSilently("the event board is closed", static () => UIWindowManager.Instance.GetPopup<UI_EventManagePopup>() is null);
    }
}
