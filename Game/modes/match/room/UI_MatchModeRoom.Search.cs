using System.Collections;

namespace Plumefrolic;

/// <content>From the start button to the first tee: the search, and both golfers face to face.</content>
public sealed partial class UI_MatchModeRoom
{
    const float LeastSearch = 2f, LongestSearch = 5f;

    /// <summary>
    /// Seconds after the search in which the server may still bring somebody together with the player, or say that nobody comes.
    /// </summary>
    const float LongestSilence = 30f;

    const float Shuffle = 0.06f;
    const float ToGreet = 1.5f;
    const int Count = 3;

    public Lettering m_Seconds;
    public Image m_ShuffleImage;
    public UI_MatchCard m_Mine;
    public UI_MatchCard m_Theirs;
    public Lettering m_StartCount;
    public Image m_ReadyCourse;
    public Q4Text m_ReadyCourseName;
    public Q4Text m_ReadyHoles;

    /// <summary>Of all who can come.</summary>
    readonly eCHAR_TYPE[] faces = [.. Golfers.ActiveCharacters];

    Routine? search;
    float endOfSearch, untilShuffle;
    int shuffled;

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
        if (!Bag.CheckRoomForGear()) return;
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
        endOfSearch = (float)Clock.RealTime + rule.basic_search_sec;
        // or its answer could come after the farewell's
        Network.GAME_REQ_MATCHING_MATCH_LEAGUE((ushort)rule.basic_search_lp).Await(refused: ReturnToLobby);
    }

    IEnumerator Search()
    {
        BeginRecordedSearch();
        yield return Wait.Seconds(RandomSource.Shared.Range(LeastSearch, LongestSearch));
        MatchOpponent.Search(Meet);
    }

    void BeginRecordedSearch()
    {
        Matches.mMatchMode = eMATCH_MODE.MATCH_MODE_SINGLE;
        endOfSearch = (float)Clock.RealTime + Math.Max(Matches.GetMatchGradeRule().ai_search_sec, LongestSearch);
    }

    /// <summary>
    /// There is nobody whom the player could meet now, or who was found hasn't come: a recorded round takes the place at once.
    /// </summary>
    protected override void GetOut()
    {
        if (!LooksForPeople) return;
        BeginRecordedSearch();
        GoBack(() =>
        {
            if (IsSearching) MatchOpponent.Search(Meet);
        });
    }

    static bool IsSearching => Matches.mMatchState == eMATCH_STATE.MATCH_STATE_MATCHING;

    static bool LooksForPeople => IsSearching && Matches.mMatchMode == eMATCH_MODE.MATCH_MODE_MULTI;

    /// <summary>A download that takes too long ends without a round: then somebody of the house comes.</summary>
    void StepSearch()
    {
        if (!IsSearching) return;
        float left = endOfSearch - (float)Clock.RealTime;
        if (left <= 0f) Replays.IsReplayDataDownloading = false;
        if (left <= -LongestSilence) GetOut(); // the word for it is lost
        if ((untilShuffle -= Clock.RealDelta) > 0f) return;
        untilShuffle = Shuffle;
        m_Seconds.Content = $"{Math.Max((int)MathF.Ceiling(left), 0)}";
        shuffled = (shuffled + RandomSource.Shared.Range(1, faces.Length)) % faces.Length;
        UIUtil.ShowGolferIcon(faces[shuffled], m_ShuffleImage);
    }

    /// <summary>Somebody is found, and waits where players meet: nobody turns back halfway, nor before he is known there.</summary>
    static bool IsOnTheWay => LooksForPeople
        && (!Network.IsConnectToGameServer()
            || Network.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_MULTIPLAY_CHANNEL_ENTER) is not null);

    public void OnClickCancleMatchingBtn()
    {
        if (IsSearching && !IsOnTheWay) TurnBack();
    }

    /// <summary>Players meet here. A player who has turned to another window on the way is none of them.</summary>
    public void Arrive()
    {
        if (!DeviceNotices.IsSeen && LooksForPeople) MissMatch();
    }

    void MissMatch()
    {
        TurnBack();
        TellMissed();
    }

    void TurnBack()
    {
        StopSearch();
        ReturnToLobby();
        if (IsAmongOthers) GoBack(static () => { });
    }

    /// <summary>A match would begin without somebody who has turned away.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused && IsSearching && !IsOnTheWay) MissMatch();
    }

    /// <summary>
    /// Nobody waits for an opponent any more, and nobody else for the player. What the server has said before it hears so must not be taken
    /// for a word about the next search: that begins after its answer.
    /// </summary>
    void StopSearch()
    {
        search?.Stop();
        search = null;
        if (!IsSearching) return;
        if (LooksForPeople && Network.IsConnectToGameServer())
        {
            SentRequest farewell = Network.GAME_REQ_ROOM_LEAVE();
            if (!IsAmongOthers) farewell.Await(); // from there the player goes back at once, and forgets it all
        }
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_LOBBY;
        Replays.IsReplayDataDownloading = false;
    }

    void Meet(MatchOpponent opponent)
    {
        if (this == null || !IsSearching || LooksForPeople) return;
        Matches.Opponent = opponent;
        SoundManager.Instance?.PlayGameSE("se_vs_fight01_all", 1f);
        search = StartRoutine(Begin(opponent));
    }

    IEnumerator Begin(MatchOpponent opponent)
    {
        yield return Present(opponent);
        Network.GAME_REQ_SINGLE_GAME_START((int)opponent.StageId, Team, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH)
            .Await(refused: ReturnToLobby);
    }

    /// <summary>Somebody else has looked for a match, too.</summary>
    protected override void StartGame()
    {
        base.StartGame();
        search = StartRoutine(Present(MatchOpponent.Of(Room.GetOtherPlayer()!)));
        HoldForPairing();
    }

    IEnumerator Present(MatchOpponent opponent)
    {
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_READY;
        Matches.SetPreviousMatchData();
        ShowCards(opponent);
        ShowPanel(m_ReadyPanel);
        LobbyStage.Current?.ShowRival(opponent.Golfer);
        LobbyStage.Current?.Dare();
        m_StartCount.Content = "VS";
        yield return Wait.Seconds(ToGreet);
        for (int count = Count; count > 0; count--)
        {
            m_StartCount.Content = $"{count}";
            yield return Wait.Seconds(1f);
        }
    }

    void ReturnToLobby()
    {
        if (this == null) return;
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_LOBBY;
        ShowPanel(m_LobbyPanel);
        inTheMiddle = default;
        Refresh();
    }

    void ShowCards(MatchOpponent opponent)
    {
        sCACHE_MATCH_INFO own = Standing;
        m_Mine.Show(Login.teamName, own.grade, own.ladderPoint, OwnDeck.level);
        m_Mine.ShowPlace(Matches.m_nMyRank);
        m_Theirs.Show(opponent.Name, opponent.Grade, opponent.LadderPoint, opponent.Level);
        if (opponent is { Key: { } key, Grade: >= eMATCH_GRADE.MASTER })
            Web.GAME_REQ_USER_MATCH_RANK(opponent.Name, key, isMyRank: false, () => m_Theirs.ShowPlace(Matches.m_nOtherPlayerRank));
        MatchDialogue? words = Matches.GetMatchDialogue(Team[0], opponent.Golfer.charType);
        m_Mine.Say(words?.myCharText);
        m_Theirs.Say(words?.enemyCharText);
        CStage course = CStageData.Instance.GetStage(opponent.StageId)!;
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, course.mCourseImage, m_ReadyCourse);
        m_ReadyCourseName.TextKey = course.mName;
        m_ReadyHoles.text =
            CTextData.GetTextFormat("MATCH_HOLES", IsStarting ? CTerrain.Instance.GetAllHoleCount() : Matches.RoomCourse.Count - 1);
    }
}
