using System.Collections;

namespace Plumefrolic;

/// <content>The steps from the start button to the first tee: the search, and the introduction of both golfers.</content>
public sealed partial class UI_MatchModeRoom
{
    const float MinSearchDuration = 2f, MaxSearchDuration = 5f;

    /// <summary>Seconds to wait after the search for the server to report an opponent, or that there is none.</summary>
    const float ServerTimeout = 30f;

    const float ShuffleInterval = 0.06f;
    const float GreetingDuration = 1.5f, GoDuration = 1.5f;
    const int CountdownStart = 3;

    public Lettering m_Seconds;
    public Image m_ShuffleImage;
    public UI_MatchCard m_Mine;
    public UI_MatchCard m_Theirs;
    public Lettering m_StartCount;
    public Image m_ReadyCourse;
    public Q4Text m_ReadyCourseName;
    public Q4Text m_ReadyHoles;

    /// <summary>The golfers shown during the search.</summary>
    readonly eCHAR_TYPE[] faces = [.. Golfers.ActiveCharacters];

    Routine? search;
    float searchEnd, shuffleTimer;
    int shuffleIndex;

    public void OnClickStartBtn()
    {
        if (Matches.mMatchState != eMATCH_STATE.MATCH_STATE_LOBBY) return;
        MatchGradeData rule = Matches.GetMatchGradeRule();
        if (Team.Count < rule.needCharacter)
        {
            Windows.ShowInstancePopupText(CTextData.GetTextFormat("MEMBER_INSTANT04", rule.needCharacter));
            return;
        }
        if (!UIWindowManager.GetCourseDownloadComplete(eMENU_MODE.MATCH_MODE)) // a better grade also plays on others
        {
            Windows.BlockMenu(eMENU_MODE.MATCH_MODE, showMessage: true);
            return;
        }
        if (!Inventory.CheckRoomForGear()) return;
        if (!Quests.IsPlayingTutorial) Vexa.SendSingularEvent(eSINGULAR_EVENT.First_Grade_Match);
        bool isBeginner = rule.grade == Matches.mDefaultMatchRule.single_match;
        Matches.IsStraightLoseCareMode = !isBeginner && rule.ai_losing_streak > 0 && MatchModeManager.LosingStreak >= rule.ai_losing_streak;
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_MATCHING;
        ShowPanel(m_MatchingPanel);
        LobbyStage.OpenMeeting(OwnDeck).ShowPride();
        if (isBeginner || Matches.IsStraightLoseCareMode)
        {
            search = StartRoutine(Search());
            return;
        }
        Matches.mMatchMode = eMATCH_MODE.MATCH_MODE_MULTI;
        searchEnd = (float)Clock.RealTime + rule.basic_search_sec;
        // otherwise the answer could arrive after the search was cancelled
        Network.GAME_REQ_MATCHING_MATCH_LEAGUE((ushort)rule.basic_search_lp).Await(onRefused: ReturnToLobby);
    }

    IEnumerator Search()
    {
        BeginRecordedSearch();
        yield return Wait.Seconds(RandomSource.Shared.Range(MinSearchDuration, MaxSearchDuration));
        MatchOpponent.Search(StartWithOpponent);
    }

    void BeginRecordedSearch()
    {
        Matches.mMatchMode = eMATCH_MODE.MATCH_MODE_SINGLE;
        searchEnd = (float)Clock.RealTime + Math.Max(Matches.GetMatchGradeRule().ai_search_sec, MaxSearchDuration);
    }

    /// <summary>No real player is available, or the one found hasn't arrived. Continues at once with a recorded round.</summary>
    protected override void ExitRoom()
    {
        if (!IsSearchingOnline) return;
        BeginRecordedSearch();
        ReturnToLobbyServer(() =>
        {
            if (IsSearching) MatchOpponent.Search(StartWithOpponent);
        });
    }

    static bool IsSearching => Matches.mMatchState == eMATCH_STATE.MATCH_STATE_MATCHING;

    static bool IsSearchingOnline => IsSearching && Matches.mMatchMode == eMATCH_MODE.MATCH_MODE_MULTI;

    /// <summary>If a download takes too long, it ends without a round, and a computer-controlled golfer is the opponent.</summary>
    void UpdateSearch()
    {
        if (!IsSearching) return;
        float secondsLeft = searchEnd - (float)Clock.RealTime;
        if (secondsLeft <= 0f) Replays.IsReplayDataDownloading = false;
        if (secondsLeft <= -ServerTimeout) ExitRoom(); // the server's message was lost
        if ((shuffleTimer -= Clock.RealDelta) > 0f) return;
        shuffleTimer = ShuffleInterval;
        m_Seconds.Content = $"{Math.Max((int)MathF.Ceiling(secondsLeft), 0)}";
        shuffleIndex = (shuffleIndex + RandomSource.Shared.Range(1, faces.Length)) % faces.Length;
        UIUtil.ShowGolferIcon(faces[shuffleIndex], m_ShuffleImage);
    }

    /// <summary>
    /// Whether an opponent has been found and this player is still changing to the multiplayer server. There is no way back meanwhile.
    /// </summary>
    static bool IsJoiningMatch => IsSearchingOnline
        && (!Network.IsConnectToGameServer()
            || Network.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_MULTIPLAY_CHANNEL_ENTER) is not null);

    public void OnClickCancleMatchingBtn()
    {
        if (IsSearching && !IsJoiningMatch) CancelSearch();
    }

    /// <summary>The player has reached the multiplayer server. A player who has switched to another window misses the match.</summary>
    public void OnServerReached()
    {
        if (!DesktopNotifications.IsGameFocused && IsSearchingOnline) HandleMissedMatch();
    }

    void HandleMissedMatch()
    {
        CancelSearch();
        ShowMatchMissed();
    }

    void CancelSearch()
    {
        StopSearch();
        ReturnToLobby();
        if (IsInChannel) ReturnToLobbyServer(static () => { });
    }

    /// <summary>The match would otherwise begin without a player who has switched to another window.</summary>
    protected override void OnPaused(bool isPaused)
    {
        if (isPaused && IsSearching && !IsJoiningMatch) HandleMissedMatch();
    }

    /// <summary>
    /// Stops the search. Messages that the server sent before it received the cancellation must not affect the next search, so that one
    /// begins only after the answer.
    /// </summary>
    void StopSearch()
    {
        search?.Stop();
        search = null;
        if (!IsSearching) return;
        if (IsSearchingOnline && Network.IsConnectToGameServer())
        {
            SentRequest leaveRequest = Network.GAME_REQ_ROOM_LEAVE();
            if (!IsInChannel) leaveRequest.Await(); // there the player disconnects at once and needs no answer
        }
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_LOBBY;
        Replays.IsReplayDataDownloading = false;
    }

    void StartWithOpponent(MatchOpponent opponent)
    {
        if (this == null || !IsSearching || IsSearchingOnline) return;
        Matches.Opponent = opponent;
        SoundManager.Instance?.PlayGameSE("se_vs_fight01_all", 1f);
        search = StartRoutine(PlayIntroductionAndStart(opponent));
    }

    IEnumerator PlayIntroductionAndStart(MatchOpponent opponent)
    {
        yield return PlayIntroduction(opponent);
        Network.GAME_REQ_SINGLE_GAME_START((int)opponent.StageId, Team, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH)
            .Await(onRefused: ReturnToLobby);
    }

    /// <summary>A real player was found.</summary>
    protected override void StartGame()
    {
        base.StartGame();
        search = StartRoutine(PlayIntroduction(MatchOpponent.FromPlayer(Room.GetOtherPlayer()!)));
        HoldForPairing(GreetingDuration + CountdownStart + GoDuration);
    }

    IEnumerator PlayIntroduction(MatchOpponent opponent)
    {
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_READY;
        Matches.SetPreviousMatchData();
        ShowCards(opponent);
        ShowPanel(m_ReadyPanel);
        LobbyStage.Current?.ShowRival(opponent.Golfer);
        LobbyStage.Current?.RespondToChallenge();
        m_StartCount.Content = "VS";
        yield return Wait.Seconds(GreetingDuration);
        for (int count = CountdownStart; count > 0; count--)
        {
            m_StartCount.Content = $"{count}";
            yield return Wait.Seconds(1f);
        }
        m_StartCount.Content = CTextData.GetText("MATCH_GO");
        yield return Wait.Seconds(GoDuration);
    }

    void ReturnToLobby()
    {
        if (this == null) return;
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_LOBBY;
        ShowPanel(m_LobbyPanel);
        centerGolfer = default;
        Refresh();
    }

    void ShowCards(MatchOpponent opponent)
    {
        sCACHE_MATCH_INFO ownInfo = OwnInfo;
        m_Mine.Show(Login.teamName, ownInfo.grade, ownInfo.ladderPoint, OwnDeck.level);
        m_Mine.ShowRank(Matches.m_nMyRank);
        m_Theirs.Show(opponent.Name, opponent.Grade, opponent.LadderPoint, opponent.Level);
        if (opponent is { Key: { } key, Grade: >= eMATCH_GRADE.MASTER })
            Web.GAME_REQ_USER_MATCH_RANK(opponent.Name, key, isMyRank: false, () => m_Theirs.ShowRank(Matches.m_nOtherPlayerRank));
        MatchDialogue? dialogue = Matches.GetMatchDialogue(Team[0], opponent.Golfer.charType);
        m_Mine.Say(dialogue?.myCharText);
        m_Theirs.Say(dialogue?.enemyCharText);
        CStage course = CStageData.Instance.GetStage(opponent.StageId)!;
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, course.mCourseImage, m_ReadyCourse);
        m_ReadyCourseName.TextKey = course.mName;
        m_ReadyHoles.text =
            CTextData.GetTextFormat("MATCH_HOLES", IsStarting ? Terrain.GetAllHoleCount() : Matches.MatchHoleIds.Count - 1);
    }
}
