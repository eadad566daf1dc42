using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Steps that most scenarios need: into the game, through a paid round, and back to the lobby.</summary>
public static class Newcomer
{
    /// <summary>Starts the program, and enters the lobby with a new team.</summary>
    public static void EnterLobby(GamePilot pilot, eCHAR_TYPE leader, string team)
    {
        LogIn(pilot);
        Begin(pilot, leader, team);
    }

    /// <summary>Chooses a leader, and enters the lobby.</summary>
    public static void Begin(GamePilot pilot, eCHAR_TYPE leader, string team)
    {
        pilot.Until("a leader can be chosen", () => SceneObject.Find($"Pick{leader}") is not null);
        pilot.Seconds(1f);
        pilot.Tap($"Pick{leader}");
        pilot.Seconds(1f);
        pilot.Picture("leader");
        pilot.Tap("OnClickConfirm");
        pilot.Until("the team's name is asked for", static () => SceneObject.Find("TeamName") is not null);
        pilot.Seconds(0.5f);
        SceneObject.Find("TeamName")!.Get<InputField>()!.Content = team;
        pilot.Step();
        pilot.Picture("name");
        pilot.Tap("UIPopup_TeamNameSetting/OnClickConfirm");
        WatchPractice(pilot);
        WaitForLobby(pilot);
    }

    /// <summary>Watches the leader's film, if guides are shown.</summary>
    static void WatchPractice(GamePilot pilot)
    {
        if (QuestManager.SkipsGuides) return;
        pilot.Until("the team practises", static () => UIWindowManager.Instance?.GetPopup<VideoPlayController>() is not null);
        for (int second = 1; UIWindowManager.Instance?.GetPopup<VideoPlayController>() is not null; second++)
        {
            pilot.Seconds(1f);
            pilot.Picture($"practice-{second}");
        }
    }

    public static void ReturnToLobby(GamePilot pilot)
    {
        LogIn(pilot);
        WaitForLobby(pilot);
    }

    /// <summary>Starts the program, and continues an unfinished round.</summary>
    public static void ReturnToRound(GamePilot pilot) => AnswerOffer(pilot, "OnClickStay");

    /// <summary>Starts the program, gives up an unfinished round, and enters the lobby.</summary>
    public static void GiveRoundUp(GamePilot pilot)
    {
        AnswerOffer(pilot, "OnClickLeave");
        WaitForLobby(pilot);
    }

    /// <summary>Starts the program, and returns to a round that the other players have continued.</summary>
    public static void ReturnToOthers(GamePilot pilot)
    {
        LogIn(pilot);
        pilot.Until("the round is back", static () =>
            CEngine.Instance!.IsInGamePacketState() && CSceneMgr.Instance.CurrentScene is SceneMainGame { IsLoadCompleted: true }, 60f);
    }

    /// <summary>Starts the program, and enters the lobby because an unfinished round can't be continued.</summary>
    /// <param name="isTold">Whether the game says why, as for fairs and climbs.</param>
    public static void LoseRound(GamePilot pilot, bool isTold = false)
    {
        LogIn(pilot);
        if (isTold)
        {
            pilot.Until("a message is shown", static () => UIWindowManager.Instance?.GetPopup<UIMessageBoxOK>() is not null);
            pilot.Seconds(1f);
            pilot.Picture("lost");
            pilot.Tap("OnClickConfirm");
        }
        WaitForLobby(pilot);
    }

    static void AnswerOffer(GamePilot pilot, string button)
    {
        LogIn(pilot);
        pilot.Until("the unfinished round is offered", static () => UIWindowManager.Instance?.GetPopup<UIPauseWindow>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("offer");
        pilot.Tap($"UIPopUpPauseWindow/{button}");
    }

    /// <summary>Plays from the first tee to the return to the lobby, including the score card and the pay.</summary>
    public static void PlayPaidRound(GamePilot pilot)
    {
        for (int hole = 1; hole <= CTerrain.Instance.mCurStage.HoleCount; hole++) ScriptedGolfer.PlayHole(pilot, hole, static _ => { });
        CollectPay(pilot);
    }

    /// <summary>Goes from the last hole to the lobby.</summary>
    public static void CollectPay(GamePilot pilot)
    {
        TakePay(pilot);
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        pilot.Seconds(1f);
        CloseNews(pilot);
    }

    /// <summary>Closes the score card and the pay. Other windows may still open on the way to the lobby.</summary>
    public static void TakePay(GamePilot pilot)
    {
        pilot.Until("the score card is shown", static () => SceneObject.Find("OnClickNext") is not null, 60f);
        pilot.Seconds(1f);
        pilot.Tap("OnClickNext");
        pilot.Wait("the result is shown", static () => IsPaid || HasNewPlace, 60f);
        if (HasNewPlace)
        {
            pilot.Seconds(1.6f);
            pilot.Picture("place");
            pilot.Tap("Mine");
        }
        UntilPaid(pilot);
        pilot.Seconds(1f);
        pilot.Picture("pay");
        CloseNews(pilot);
        pilot.Tap("NextButton");
    }

    /// <summary>Waits for the pay. A new grade is shown first.</summary>
    public static void UntilPaid(GamePilot pilot)
    {
        pilot.Until("the round's end is shown", static () => IsPaid || Grade is not null, 60f);
        if (Grade is not null)
        {
            pilot.Seconds(3f);
            pilot.Picture("grade");
            pilot.Tap("OnClickSkip");
        }
        pilot.Until("the pay is shown", static () => IsPaid, 60f);
    }

    /// <summary>Closes the windows about new levels, flags and other rewards of the round, one after the other.</summary>
    public static void CloseNews(GamePilot pilot)
    {
        while (UIWindowManager.Instance!.MostSignificantPopup is (UIGolferLevelUp
            or UIRoundResultMatchLoseReward or UIRoundResultCupInFlag or UI_AccountLevelUpPopup
            or UI_RewardQuestSymbol or UIRoundPass) and var news)
        {
            news.OnClose();
            pilot.Seconds(0.5f);
        }
    }

    static UI_MatchModeGradeChange? Grade => UIWindowManager.Instance?.GetPopup<UI_MatchModeGradeChange>();

    static bool IsPaid => UIWindowManager.Instance?.InGame?.UiRoundResultGroup is { uiRoundResultComplete.Object.Active: true };

    /// <summary>Whether two rows of a ranking are swapping places.</summary>
    static bool HasNewPlace => SceneObject.Find("Mine") is not null;

    /// <summary>Starts the program. On a new device, it first asks for the player's age.</summary>
    public static void Open(GamePilot pilot)
    {
        pilot.Start(AppScenes.Patch);
        if (SceneObject.Find("PatchConfirm") is null) return;
        pilot.Seconds(0.3f);
        pilot.Picture("age");
        pilot.Tap("PatchConfirm");
        pilot.Seconds(0.5f);
    }

    /// <summary>Leaves the first hole of a new game, which leads to the film.</summary>
    public static void LeaveFirstHole(GamePilot pilot)
    {
        pilot.Until("the first hole is played", static () =>
            CPlayerManager.MyPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM } golfer && golfer.GetStateTime() > 1f, 60f);
        pilot.Picture("first-hole");
        pilot.Tap("FirstHoleExit");
    }

    /// <summary>The first hole and the film only appear if guides are shown. Both are left after a moment.</summary>
    static void SkipFilm(GamePilot pilot)
    {
        if (BuiltInContentController.IsWanted) LeaveFirstHole(pilot);
        if (QuestManager.SkipsGuides || !VideoPlayChecker.Instance.IsNew) return;
        pilot.Until("the film begins", static () => SceneObject.Find("UI_Opening") is not null);
        pilot.Seconds(1f);
        pilot.Tap("UI_Opening");
    }

    public static void LogIn(GamePilot pilot)
    {
        Open(pilot);
        SkipFilm(pilot);
        pilot.Until("the login button is ready", static () => LoginData.Instance.isVexaAuth && UI_Login.Instance is { } login
            && login.m_btnLogin.Active);
        pilot.Seconds(0.5f);
        pilot.Picture("login");
        pilot.Tap("TeeOff");
    }

    /// <summary>Closes the trophies that the last round has earned, which the lobby shows before anything else.</summary>
    public static void TakeTrophies(GamePilot pilot)
    {
        pilot.Seconds(1f);
        while (UIWindowManager.Instance!.GetPopup<UI_PridePopup>() is { } trophies)
        {
            trophies.TouchBackButtonClose();
            pilot.Seconds(0.5f);
        }
    }

    /// <summary>Enters the tour from the lobby, where several competitions share a button.</summary>
    public static void EnterTour(GamePilot pilot)
    {
        TakeTrophies(pilot);
        pilot.Tap("OnClickCompetition");
        pilot.Seconds(1f);
        pilot.Tap("OnClickCompetitionMenu");
    }

    /// <summary>A match over the front nine against one of the player's other golfers, without a search for an opponent.</summary>
    public static void StartMatch() => CNetwork.Instance.GAME_REQ_SINGLE_GAME_START((int)PlacedShot.FrontNine,
        CharacterSlotManager.Instance.GetCharacterDeck(eDeckType.match), eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH);

    static void WaitForLobby(GamePilot pilot)
    {
        pilot.Until("the lobby is open", static () => GamePilot.IsInLobby);
        PutBoardAway(pilot);
    }

    /// <summary>Starts the program, and waits for the board of events, which greets players once a day.</summary>
    public static void ReturnToBoard(GamePilot pilot) => ReturnTo<UI_EventManagePopup>(pilot);

    /// <summary>Starts the program, and waits for a window that the lobby opens by itself.</summary>
    public static void ReturnTo<T>(GamePilot pilot) where T : UIPopupBase
    {
        LogIn(pilot);
        pilot.Until("the lobby opens a window by itself", static () => UIWindowManager.Instance?.GetPopup<T>() is not null);
    }

    /// <summary>Takes today's present, and closes the board of events.</summary>
    static void PutBoardAway(GamePilot pilot)
    {
        if (UIWindowManager.Instance!.CurrentMenu != eMENU_MODE.LOBBY) return;
        pilot.Wait("the lobby has checked for presents", static () =>
            DailyLoginRewardManager.Instance.isOpened || QuestManager.Instance.IsPlayingTutorial);
        if (UIWindowManager.Instance!.GetPopup<UI_EventManagePopup>() is null) return;
        pilot.Wait("today's presents are taken", static () => DailyLoginRewardManager.Instance is { IsDue: false, IsCareDue: false });
        pilot.Seconds(0.1f);
        UIWindowManager.Instance.GetPopup<UI_EventManagePopup>()!.OnClose();
        pilot.Wait("the event board is closed", static () => UIWindowManager.Instance.GetPopup<UI_EventManagePopup>() is null);
    }
}
