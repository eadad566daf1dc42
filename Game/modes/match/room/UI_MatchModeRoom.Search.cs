using System.Collections;

namespace Plumefrolic;

/// <content>From the start button to the first tee: the search, and both golfers face to face.</content>
public sealed partial class UI_MatchModeRoom
{
    const float LeastSearch = 2f, LongestSearch = 5f;
    const float Shuffle = 0.12f;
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
        if (Bag.IsFullGearInventory())
        {
            InventoryManager.ShowInventoryFullMessage();
            return;
        }
        if (!Quests.IsPlayingTutorial) Vexa.SendSingularEvent(eSINGULAR_EVENT.First_Grade_Match);
        Matches.IsStraightLoseCareMode = rule.ai_losing_streak > 0 && MatchModeManager.LosingStreak >= rule.ai_losing_streak;
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_MATCHING;
        ShowPanel(m_MatchingPanel);
        LobbyStage.OpenMeeting(Golfers.MakeDeckInfo(Team[0]));
        endOfSearch = (float)Clock.RealTime + Math.Max(rule.ai_search_sec, LongestSearch);
        search = StartRoutine(Search());
    }

    IEnumerator Search()
    {
        yield return Wait.Seconds(RandomSource.Shared.Range(LeastSearch, LongestSearch));
        MatchOpponent.Search(Meet);
    }

    /// <summary>A download that takes too long ends without a round: then somebody of the house comes.</summary>
    void StepSearch()
    {
        if (Matches.mMatchState != eMATCH_STATE.MATCH_STATE_MATCHING) return;
        float left = endOfSearch - (float)Clock.RealTime;
        if (left <= 0f) Replays.IsReplayDataDownloading = false;
        if ((untilShuffle -= Clock.RealDelta) > 0f) return;
        untilShuffle = Shuffle;
        m_Seconds.Content = $"{Math.Max((int)MathF.Ceiling(left), 0)}";
        shuffled = (shuffled + RandomSource.Shared.Range(1, (int)eCHAR_TYPE.TYPE_COUNT)) % (int)eCHAR_TYPE.TYPE_COUNT;
        UIUtil.ShowGolferIcon((eCHAR_TYPE)shuffled, m_ShuffleImage);
    }

    public void OnClickCancleMatchingBtn()
    {
        if (Matches.mMatchState != eMATCH_STATE.MATCH_STATE_MATCHING) return;
        StopSearch();
        ReturnToLobby();
    }

    /// <summary>A match would begin without somebody who has turned away.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused) OnClickCancleMatchingBtn();
    }

    /// <summary>Nobody waits for an opponent any more.</summary>
    void StopSearch()
    {
        search?.Stop();
        search = null;
        if (Matches.mMatchState != eMATCH_STATE.MATCH_STATE_MATCHING) return;
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_LOBBY;
        Replays.IsReplayDataDownloading = false;
    }

    void Meet(MatchOpponent opponent)
    {
        if (this == null || Matches.mMatchState != eMATCH_STATE.MATCH_STATE_MATCHING) return;
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_READY;
        Matches.Opponent = opponent;
        Matches.SetPreviousMatchData();
        search = StartRoutine(Present(opponent));
    }

    IEnumerator Present(MatchOpponent opponent)
    {
        ShowCards(opponent);
        ShowPanel(m_ReadyPanel);
        LobbyStage.Current?.ShowRival(opponent.Golfer);
        SoundManager.Instance?.PlayGameSE("se_vs_fight01_all", 1f);
        m_StartCount.Content = "VS";
        yield return Wait.Seconds(ToGreet);
        for (int count = Count; count > 0; count--)
        {
            m_StartCount.Content = $"{count}";
            yield return Wait.Seconds(1f);
        }
        Network.GAME_REQ_SINGLE_GAME_START((int)opponent.StageId, Team, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH)
            .Await(refused: ReturnToLobby);
    }

    void ReturnToLobby()
    {
        if (this == null) return;
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_LOBBY;
        ShowPanel(m_LobbyPanel);
        ShowGolfer();
    }

    void ShowCards(MatchOpponent opponent)
    {
        m_Mine.Show(Login.teamName, Own.grade, Own.ladderPoint);
        m_Theirs.Show(opponent.Name, opponent.Grade, opponent.LadderPoint);
        MatchDialogue? words = Matches.GetMatchDialogue(Team[0], opponent.Golfer.charType);
        m_Mine.Say(words?.myCharText);
        m_Theirs.Say(words?.enemyCharText);
        CStage course = CStageData.Instance.GetStage(opponent.StageId)!;
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, course.mCourseImage, m_ReadyCourse);
        m_ReadyCourseName.TextKey = course.mName;
        m_ReadyHoles.text = CTextData.GetTextFormat("MATCH_HOLES", Matches.RoomCourse.Count - 1);
    }
}
