/*
 * Tests the client's side of ranked matches: the search, the trip to the match server and back,
 * and the windows for grades, boards, boxes and seasons. A test usually sets the player's data
 * with SetServerMatchData, where isUpdate false gives the starting point and true a change from
 * it, then opens a menu and plays the server by handing messages to Receive. Results are read from
 * the match manager's state, the texts on the screen and the log of sent requests. Because windows
 * are filled and animated over several frames, steps or waits come between a cause and its check.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using AssetBundles;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The lobby of ranked matches during the search for an opponent: what the game sends, and what the answers lead to.</summary>
public sealed class MatchLobbyTests : ConnectedLobbyTest
{
    /// <summary>
    /// Must be the item whose number the booster popup shows in m_Owned, or the last check of the
    /// thousands test would read another count.
    /// </summary>
    const int TailwindItemId = 16;

    static MatchModeManager Matches => MatchModeManager.Instance;

    /// <summary>
    /// Compares whole log lines with the request's name, so a longer line that merely contains the
    /// name doesn't count. The log isn't cleared in between: a request sent at any earlier point of
    /// the test is found too.
    /// </summary>
    bool HasSent(eSERVER_GAME_REQ request) => logLines.Contains($"{request}");

    /// <summary>
    /// Puts the message into the client's queue as if it had come from the game server, whichever
    /// server would send it in reality. The three frames let the client handle it, so callers can
    /// check the effect at once.
    /// </summary>
    void Receive(AsyncSocketClass message)
    {
        CNetwork.Instance.PushBackRcvPacket(message, Interface.SESSION_TYPE.GAME);
        pilot.Step(3);
    }

    /// <summary>
    /// Opens the menu with the given grade and starts a search with a real tap. The grade has to be
    /// set before the menu opens, which loads the courses for it. On return the client is
    /// searching, which the last line ensures, so that tests of cancelling can't pass without a
    /// search.
    /// </summary>
    void StartSearch(eMATCH_GRADE grade = eMATCH_GRADE.ROOKIE)
    {
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = grade, allTimeBestGrade = grade }, isUpdate: false);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MATCH_MODE);
        pilot.WaitUntil("the menu is open", static () => GamePilot.IsInLobby && UI_MatchModeRoom.Current is not null);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickStartBtn");
        pilot.WaitSeconds(0.5f);
        Assert.Equal(eMATCH_STATE.MATCH_STATE_MATCHING, Matches.mMatchState);
    }

    /// <summary>Opening the menu only loads the courses of the grade that the player has at that moment.</summary>
    [Fact]
    public void A_promoted_player_waits_until_his_new_courses_are_downloaded()
    {
        // Makes this bundle count as not yet downloaded. The menu still opens, because the
        // player's grade at that moment doesn't need it. The promotion below comes after the
        // opening, so only the start button can notice that a course is missing.
        AssetBundleManager.SetAwaitedBundles(["c06h01"]);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MATCH_MODE);
        pilot.WaitUntil("the menu is open", static () => GamePilot.IsInLobby && UI_MatchModeRoom.Current is not null);
        pilot.WaitSeconds(1f);
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.STONE, allTimeBestGrade = eMATCH_GRADE.STONE },
            isUpdate: false);
        pilot.Tap("OnClickStartBtn");
        pilot.WaitSeconds(0.5f);
        Assert.Equal(eMATCH_STATE.MATCH_STATE_LOBBY, Matches.mMatchState);

        // The list is static, so it must be emptied for later tests as well. Here it also proves
        // the reason: the same tap that did nothing before now starts the search.
        AssetBundleManager.SetAwaitedBundles([]);
        pilot.Tap("OnClickStartBtn");
        pilot.WaitSeconds(0.5f);
        Assert.Equal(eMATCH_STATE.MATCH_STATE_MATCHING, Matches.mMatchState);
    }

    /// <summary>On a bad connection, a match is only counted when the player is back.</summary>
    [Fact]
    public void A_late_grade_brings_its_courses_along()
    {
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MATCH_MODE);
        pilot.WaitUntil("the menu is open", static () => GamePilot.IsInLobby && UI_MatchModeRoom.Current is not null);
        string courseCountBefore = UI_MatchModeRoom.Current!.m_Courses.m_Count.text;
        // The menu stays open and isn't told to redraw. The number of courses has to change
        // through the update alone.
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.STONE, allTimeBestGrade = eMATCH_GRADE.STONE },
            isUpdate: true);
        pilot.Step(3);
        Assert.NotEqual(courseCountBefore, UI_MatchModeRoom.Current!.m_Courses.m_Count.text);
    }

    [Fact]
    public void Thousands_of_victories_and_holes_are_formatted_like_other_thousands()
    {
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { totalWin = 1600 }, isUpdate: false);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MATCH_MODE);
        pilot.WaitUntil("the menu is open", static () => GamePilot.IsInLobby && UI_MatchModeRoom.Current is not null);
        UI_MatchModeRoom.Current!.OnClickRankingBtn();
        pilot.WaitUntil("the boards are open", static () => UIWindowManager.Instance!.GetPopup<UI_MatchModeRanking>() is not null);
        UI_MatchModeRecordInfo recordPanel = UIWindowManager.Instance!.GetPopup<UI_MatchModeRanking>()!.m_Record;
        // The average is the score divided by the holes: -450 / 1800 gives -0.25. For the other
        // season, -1 / 300 is about -0.003, which must appear as a plain 0, without a minus sign
        // or decimals.
        Matches.SetMatchRecord(eMATCH_RECORD_SEAOSN.OLD, JsonNode.Parse("""{ "playHoleCnt": 1800, "totalScore": -450 }"""));
        Matches.SetMatchRecord(eMATCH_RECORD_SEAOSN.PRE, JsonNode.Parse("""{ "playHoleCnt": 300, "totalScore": -1 }"""));
        // The panel was filled when the popup opened, before these records were set, so it has to
        // be filled again.
        recordPanel.Init();
        Assert.Equal(["1,600", "1,800", "-0.25", "300", "0"],
            [UI_MatchModeRoom.Current.m_Wins.Content, .. recordPanel.m_Counts[..4].Select(static count => count.text)]);

        ItemManager.Instance.setServerRewardInfo(
            new ITEM_INFO { itemType = (byte)eITEM_TYPE.SPEND, itemUniqueId = 5, itemId = TailwindItemId, itemCount = 1008 });
        UI_MatchModeRoom.Current.OnClickBooster();
        pilot.WaitUntil("the boosters are open", static () => UIWindowManager.Instance!.GetPopup<UI_BoosterControlPopup>() is not null);
        Assert.Equal("1,008", UIWindowManager.Instance!.GetPopup<UI_BoosterControlPopup>()!.m_Owned.text);
    }

    [Fact]
    public void Friends_who_invite_while_the_menu_opens_learn_immediately_that_the_player_is_busy()
    {
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ChangeMenu(eMENU_MODE.MATCH_MODE);
        // At this point the next menu is decided, but the change isn't finished. The invitation
        // has to arrive in this gap, so waiting for the open menu would miss the case.
        pilot.WaitUntil("the lobby gets dark", () => windows.NextMenuMode == eMENU_MODE.MATCH_MODE);
        Receive(new sGAME_NOT_FRIENDLY_MODE_INVITE { friendVexakey = 7, gameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH });
        // Checks that an answer leaves at once. Its content isn't examined.
        Assert.True(HasSent(eSERVER_GAME_REQ.GAME_REQ_FRIENDLY_MODE_INVITE_ACCEPT));
    }

    [Theory]
    [InlineData(eMATCH_GRADE.TRAINEE, 0, false, false)]
    [InlineData(eMATCH_GRADE.TRAINEE, 2, false, false)]
    [InlineData(eMATCH_GRADE.ROOKIE, 0, true, false)]
    [InlineData(eMATCH_GRADE.ROOKIE, 2, false, true)]
    public void Beginners_meet_recorded_opponents_and_unlucky_players_easier_ones(eMATCH_GRADE grade, int losses,
        bool meetsRealPlayers, bool isEasier)
    {
        // The losses are counted before the search, since the kind of opponent is chosen when it
        // starts. A rookie without losses asks the server for a real opponent; after two losses he
        // gets an easier one and no request is sent. A trainee gets neither, whatever his losses.
        for (int i = 0; i < losses; i++) MatchModeManager.UpdateLosingStreak(eRESULT.LOSE);
        StartSearch(grade);
        Assert.Equal((meetsRealPlayers, isEasier),
            (HasSent(eSERVER_GAME_REQ.GAME_REQ_MATCHING_MATCH_MODE), Matches.IsStraightLoseCareMode));
    }

    /// <summary>The game asks only twice.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(4, true)]
    public void A_new_season_is_requested_only_when_the_last_one_is_certainly_over(int seconds, bool isRequested)
    {
        // The season changes as Monday begins, and the last match was at 23:00 on Sunday. One
        // second after midnight is too early to ask, four seconds after it is late enough, so the
        // client's margin lies between them.
        var monday = new DateTime(2026, 12, 21);
        TimeManager.Instance.SetStartTimeAsLogin(monday.AddSeconds(seconds).DBTIMESTAMP());
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { lastPlayTime = monday.AddHours(-1).DBTIMESTAMP() }, isUpdate: false);
        Matches.CloseOldSeason();
        Assert.Equal(isRequested, HasSent(eSERVER_GAME_REQ.GAME_REQ_MATCH_SEASON_FINISH));
    }

    [Fact]
    public void A_player_who_starts_over_has_no_losses()
    {
        MatchModeManager.UpdateLosingStreak(eRESULT.LOSE);
        // The loss must be forgotten on the server's answer, not when the player asks, so the
        // answer is what the test delivers.
        Receive(new sGAME_ANS_ACCOUNT_RESET());
        Assert.Equal(0, MatchModeManager.LosingStreak);
    }

    [Theory]
    [InlineData("cancel")]
    [InlineData("pause")]
    [InlineData("season")]
    public void Cancelling_a_search_returns_to_the_lobby_and_finds_nobody(string reason)
    {
        StartSearch();
        if (reason == "cancel") pilot.Tap("OnClickCancleMatchingBtn");
        else if (reason == "pause") Loop.Pause(true);
        else Receive(new sGAME_NOT_MATCH_NEW_SEASON());
        // Runs for all three reasons, although only one has paused the client, so that the steps
        // below are made by a running one.
        Loop.Pause(false);
        pilot.Step(3);
        Assert.True(HasSent(eSERVER_GAME_REQ.GAME_REQ_ROOM_LEAVE));
        FindOpponentAfterCancelling();
        // The late channel message must not have moved the client: it is still connected to the
        // game server and back in the lobby state, ready for another search.
        Assert.Equal((eMATCH_STATE.MATCH_STATE_LOBBY, true),
            (Matches.mMatchState, CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.GAME)));
        Assert.True(UI_MatchModeRoom.Current!.m_LobbyPanel.Active);
    }

    /// <summary>Otherwise, the lobby would look as if the player had never searched.</summary>
    [Fact]
    public void A_player_who_was_away_sees_why_the_search_ended()
    {
        LoginData.Instance.teamName = "Larks";
        StartSearch();
        string GetNotice() => UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text ?? "";
        Loop.Pause(true);
        // The search ends while the player is away. The notice must not appear during the pause,
        // where nobody would see it, so the test looks for it a second later and finds none.
        Receive(new sGAME_ANS_ROOM_LEAVE { ack = (byte)eACK_CODE.ACK_OK });
        pilot.WaitSeconds(1f);
        Assert.Equal("", GetNotice());
        Loop.Pause(false);
        // Two seconds are enough only if the notice was kept for the return and is shown promptly.
        pilot.WaitUntil("the message is shown", () => GetNotice() == CTextData.GetText("MATCH_MISSED"), 2f);
    }

    /// <summary>The server finds an opponent while the player is cancelling the search.</summary>
    void FindOpponentAfterCancelling()
    {
        // The order matters. The move to the match channel and the end of the waiting room still
        // belong to the cancelled search, and the answer to the cancellation comes last. Until
        // then, the client has to recognise the first two as outdated.
        Receive(new sGAME_ANS_MULTIPLAY_CHANNEL_MOVE { ack = (byte)eACK_CODE.ACK_OK, chType = eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE });
        Receive(new sGAME_NOT_WAIT_ROOM_BREAK());
        Receive(new sGAME_ANS_ROOM_LEAVE { ack = (byte)eACK_CODE.ACK_OK });
    }

    /// <summary>The player may have turned away before the match was found, and the way there takes some seconds.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Turning_away_from_a_match_cancels_it_unless_the_player_returns_in_time(bool isBackInTime)
    {
        StartSearch();
        Receive(new sGAME_ANS_MULTIPLAY_CHANNEL_MOVE { ack = (byte)eACK_CODE.ACK_OK, chType = eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE });
        // The pause begins after the match was found but before the match server is reached. When
        // the player is back in time, it ends right away, without a frame in between.
        Loop.Pause(true);
        if (isBackInTime) Loop.Pause(false);
        pilot.WaitUntil("the player is on the match server", static () => CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.MULTI));
        pilot.Step(3);
        Receive(new sGAME_ANS_MULTIPLAY_CHANNEL_ENTER
        {
            ack = (byte)eACK_CODE.ACK_OK, chType = eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE
        });
        // Exactly one of the two holds on arrival: either the match goes on, or the client is
        // already on its way back to the game server.
        Assert.Equal((isBackInTime, !isBackInTime),
            (Matches.mMatchState == eMATCH_STATE.MATCH_STATE_MATCHING, CNetwork.Instance.IsBetweenServers));
        Loop.Pause(false);
        if (!isBackInTime) pilot.WaitUntil("the player is back", static () => CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.GAME));
        // Only a cancelled match needs a request to leave the room. A player who returned in time
        // must not send one, or he would abandon his opponent.
        Assert.Equal(!isBackInTime, HasSent(eSERVER_GAME_REQ.GAME_REQ_ROOM_LEAVE));
    }

    /// <summary>A player who seems to be in a room can't be invited to another one, and new clothes aren't saved.</summary>
    [Fact]
    public void Cancelling_before_the_server_knows_of_the_search_joins_no_room()
    {
        StartSearch();
        pilot.Tap("OnClickCancleMatchingBtn");
        pilot.Step(3);
        // The handler is called directly, and the pause follows without a step, so the search is
        // cancelled before the client can exchange anything with the server about it.
        UI_MatchModeRoom.Current!.OnClickStartBtn();
        Loop.Pause(true);
        Loop.Pause(false);
        pilot.Step(5);
        // Besides the state and the empty room, nothing may be left waiting for an answer, because
        // a search that was never announced gets none.
        Assert.Equal((eMATCH_STATE.MATCH_STATE_LOBBY, 0, false),
            (Matches.mMatchState, RoomManager.Instance.PlayerCount, CNetwork.Instance.mSeqProcess.IsWait));
    }

    /// <summary>
    /// Otherwise, the player would follow an opponent who has been told that nobody comes, or get a recorded round while the server is
    /// still searching.
    /// </summary>
    [Fact]
    public void A_new_search_ignores_messages_about_the_last()
    {
        StartSearch();
        pilot.Tap("OnClickCancleMatchingBtn");
        // The position is looked up before the second touch, which goes to that pixel, whatever is
        // there at the moment.
        UIRect startButton = SceneObject.Find("OnClickStartBtn")!.Get<UIRect>()!;
        pilot.Tap(UISpace.GetCenterPixel(startButton)); // this touch may have no effect
        FindOpponentAfterCancelling();
        // A second tap is needed only if the early one had no effect. When the search already
        // runs, tapping again would disturb it.
        if (Matches.mMatchState == eMATCH_STATE.MATCH_STATE_LOBBY) pilot.Tap(startButton);
        pilot.WaitSeconds(0.5f);
        // The mode is the telling part. An outdated end of the waiting room would have switched it
        // to MATCH_MODE_SINGLE, as the test of recorded rounds shows, and an outdated channel move
        // would have ended the connection to the game server.
        Assert.Equal((eMATCH_STATE.MATCH_STATE_MATCHING, eMATCH_MODE.MATCH_MODE_MULTI, true),
            (Matches.mMatchState, Matches.mMatchMode, CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.GAME)));
    }

    [Fact]
    public void Open_boards_are_reloaded_when_a_season_begins()
    {
        var rankingPopup = (UI_MatchModeRanking)UIWindowManager.Instance!.ShowPopupMatchModeRanking()!;
        pilot.Step(3);
        Matches.SetRanking(eMATCH_RAKING_TYPE.GLOBAL, (JsonArray)JsonNode.Parse("""[{"userId":"Jay","vexaKey":"5","score":1200}]""")!);
        Matches.SetUserRank(isMyRank: true, JsonNode.Parse("""{"rank":7}"""));
        pilot.Step(3);
        // Makes sure that there was something to clear. Without this check, the empty list below
        // would prove nothing.
        Assert.Single(Matches.GetRanking(eMATCH_RAKING_TYPE.GLOBAL));
        Receive(new sGAME_NOT_MATCH_NEW_SEASON());
        Assert.Empty(Matches.GetRanking(eMATCH_RAKING_TYPE.GLOBAL));
        // The rank 7 given above must vanish from the open popup too, without anybody reopening
        // it.
        Assert.Equal("-", rankingPopup.m_Place.Content);
    }

    [Fact]
    public void Season_prizes_show_amounts_for_money_but_not_for_a_single_box()
    {
        const int RewardTab = 4;
        var rankingPopup = (UI_MatchModeRanking)UIWindowManager.Instance!.ShowPopupMatchModeRanking()!;
        pilot.WaitUntil("they are open", () => rankingPopup.IsEntered);
        rankingPopup.m_Tabs.m_Tabs[RewardTab].IsOn = true;
        pilot.Step(3);
        // Inactive rows are left out, because the list may keep some that show no prize. In each
        // visible row, the first two rewards have a visible amount and the third, the box, has
        // none.
        Assert.All(rankingPopup.m_Rewards.Object.GetAllInChildren<UI_MatchModeRewardBtn>().Where(static row => row.Object.Active),
            static row => Assert.Equal([true, true, false], row.m_Rewards.Select(static reward => reward.m_Count.Object.Active)));
    }

    /// <summary>Few players have that many points. Otherwise, somebody in place 50 would seem to be a master.</summary>
    [Fact]
    public void Grades_decided_by_rank_show_their_required_points_too()
    {
        const int RewardTab = 4;
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.MASTER_1 }, isUpdate: false);
        var rankingPopup = (UI_MatchModeRanking)UIWindowManager.Instance!.ShowPopupMatchModeRanking()!;
        pilot.WaitUntil("the boards are open", () => rankingPopup.IsEntered);
        rankingPopup.m_Tabs.m_Tabs[RewardTab].IsOn = true;
        pilot.Step(3);
        // Exactly one active row may be marked as the player's own. Single fails if there is none
        // or more than one, so a wrong mark is noticed before the text is compared.
        string rewardText = rankingPopup.m_Rewards.Object.GetAllInChildren<UI_MatchModeRewardBtn>()
            .Single(static row => row.m_Mine.Active).m_From.text;
        var ladderPopup = (UI_MatchModeGradeInfoPopup)UIWindowManager.Instance!.ShowPopupMatchModeGradeInfo()!;
        pilot.WaitUntil("the ladder is open", () => ladderPopup.IsEntered);
        string gradeText = ladderPopup.m_Grades.Object.GetAllInChildren<UI_MatchModeGradeInfo>().Single(static row => row.m_Mine.Active)
            .m_From.text;
        // The two windows word the same limit differently: the rewards name the range of places
        // that share a prize, the ladder only the lowest place that is enough. Both must add the
        // points.
        Assert.Equal(("2,700 points, places 16 to 30", "2,700 points, top 30"), (rewardText, gradeText));
    }

    /// <summary>Other answers and tabs redraw the board in the meantime.</summary>
    [Fact]
    public void A_player_is_new_on_an_open_board_and_risen_when_it_reopens()
    {
        // The first pass shows the player in place 2, where he is new. The second pass reopens the
        // board with him in place 1, and the difference to the remembered place, 2 - 1, gives the
        // arrow with 1.
        foreach ((int rank, string expectedChange) in (ReadOnlySpan<(int, string)>)[(2, CTextData.GetText("MATCHMODE_TEXT_018")),
            (1, "▲1")])
        {
            var rankingPopup = (UI_MatchModeRanking)UIWindowManager.Instance!.ShowPopupMatchModeRanking()!;
            pilot.WaitUntil("they are open", () => rankingPopup.IsEntered);
            JsonNode[] players =
                [.. new[] { LoginData.Instance.playerID, 77 }.Select(
                    static key => new JsonObject { ["userId"] = "Larks", ["vexaKey"] = $"{key}", ["score"] = 1200.0 })];
            // The player's own entry comes first in the array. For place 2 the entries are
            // swapped, so that the list agrees with the rank set in the next line.
            Matches.SetRanking(eMATCH_RAKING_TYPE.GLOBAL, new JsonArray(rank == 1 ? players : [players[1], players[0]]));
            Matches.SetUserRank(isMyRank: true, JsonNode.Parse($$"""{"rank":{{rank}}}"""));
            // Every change of the tab draws the board again. If the old place were replaced on
            // each drawing, the second one would compare the place with itself and the change
            // would be lost.
            foreach (int tab in (ReadOnlySpan<int>)[1, 0, 1, 0])
            {
                rankingPopup.m_Tabs.m_Tabs[tab].IsOn = true;
                pilot.Step(3);
            }
            Assert.Equal([expectedChange, expectedChange], [rankingPopup.m_Own.m_Change.text,
                rankingPopup.m_Ranks.Object.GetAllInChildren<UI_MatchModeRankingPlayer>().Single(static row => row.m_Mine.Active)
                .m_Change.text]);
            // The popup has to be closed completely before the next pass, because the comparison
            // with the old place is meant for a board that opens anew.
            rankingPopup.OnClose();
            pilot.WaitSeconds(1f);
        }
    }

    [Fact]
    public void An_open_grade_ladder_shows_the_new_seasons_grade_without_scrolling()
    {
        var ladderPopup = (UI_MatchModeGradeInfoPopup)UIWindowManager.Instance!.ShowPopupMatchModeGradeInfo()!;
        pilot.WaitUntil("it is open", () => ladderPopup.IsEntered);
        pilot.Step(3);
        // Moves the list to its start, so that a jump to the player's new grade would change the
        // offset and be noticed.
        ladderPopup.m_Grades.Scroll.Offset = Vector2.Zero;
        Receive(new sGAME_NOT_MATCH_NEW_SEASON { newSeasonMatchInfo = new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.SILVER } });
        Assert.Contains(CUtil.GetCharGradeStr(eMATCH_GRADE.SILVER), ladderPopup.m_FlagText.text);
        Assert.Equal(Vector2.Zero, ladderPopup.m_Grades.Scroll.Offset);
    }

    [Fact]
    public void The_last_hour_before_a_new_season_and_hole_in_one_box_is_shown_in_minutes()
    {
        // A Sunday at 23:20, so 40 minutes are left until the week ends. The box was won at this
        // very moment, which makes its next date depend on the week's end as well.
        var sunday = new DateTime(2026, 12, 27, 23, 20, 0);
        TimeManager.Instance.SetStartTimeAsLogin(sunday.DBTIMESTAMP());
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { lastHoleInOneBoxGainTime = sunday.DBTIMESTAMP() }, isUpdate: false);
        var ladderPopup = (UI_MatchModeGradeInfoPopup)UIWindowManager.Instance!.ShowPopupMatchModeGradeInfo()!;
        // The text is empty at first and filled later, so checking it at once would fail.
        pilot.WaitUntil("the remaining time is shown", () => ladderPopup.m_BoxReset.text != "");
        Assert.All([ladderPopup.m_BoxReset.text, ladderPopup.m_SeasonLeft.text], static text => Assert.Contains(" min ", text));
    }

    /// <summary>A touch on a notification would lead away from a match that begins, and lose it.</summary>
    [Fact]
    public void Notifications_make_room_for_the_search_and_return_after_it()
    {
        LoginData.Instance.teamName = "Larks";
        StartSearch();
        MissionManager missions = MissionManager.Instance;
        // A count of 100 is meant to complete whichever weekly mission comes first in the list, so
        // the test doesn't depend on a certain one.
        missions.UpdateMission(eMISSION_LIST.WEEKLY, new MISSION_WEEKLY_INFO
        {
            missionID = missions[eMISSION_LIST.WEEKLY].VisibleMissions.First().ID, missionCount = 100,
            startDate = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP(),
        });
        UI_MissionNotification? GetNotification() => UIWindowManager.Instance!.GetInstancePopup<UI_MissionNotification>();
        // Asks for the announcement explicitly. That nothing appears is then due to the search,
        // not to an announcement that was merely put off.
        missions.ResumeCompletePopup();
        pilot.Step(3);
        Assert.Null(GetNotification());
        pilot.Tap("OnClickCancleMatchingBtn");
        // The answer ends the search for good, and only then may the waiting announcement come.
        Receive(new sGAME_ANS_ROOM_LEAVE { ack = (byte)eACK_CODE.ACK_OK });
        pilot.WaitUntil("it is announced", () => GetNotification() is { Alpha: > 0f });
        pilot.Tap("OnClickStartBtn");
        pilot.WaitUntil("it makes room", () => GetNotification() is null, 1f);
    }

    /// <summary>The screen is dark on the way back, so the coins and the news would be over before it is visible again.</summary>
    [Fact]
    public void Coins_and_news_of_an_online_match_appear_on_returning()
    {
        LoginData.Instance.teamName = "Larks";
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { matchBoxLevel = 1 }, isUpdate: false);
        // Two calls are needed to earn coins: the first sets a box without any, the second raises
        // it to 35. The box must show 0/100 until the player is back, and 35/100 after that.
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { matchBoxLevel = 1, matchBoxCoin = 35 }, isUpdate: true);
        (Matches.MatchCoinEarned, Matches.mMatchState) = (true, eMATCH_STATE.MATCH_STATE_MATCHING);
        Receive(new sGAME_ANS_MULTIPLAY_CHANNEL_MOVE { ack = (byte)eACK_CODE.ACK_OK, chType = eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE });
        pilot.WaitUntil("the player is on the match server", static () => CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.MULTI));
        pilot.Step(3);
        Receive(new sGAME_ANS_MULTIPLAY_CHANNEL_ENTER
        {
            ack = (byte)eACK_CODE.ACK_OK, chType = eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE
        });

        // Opening this menu while connected to the match server is what starts the way back.
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MATCH_MODE);
        pilot.WaitUntil("the menu is open, and the way back begins", static () => UI_MatchModeRoom.Current is not null
            && CNetwork.Instance.IsBetweenServers);
        CompleteMission();
        UI_MissionNotification? GetNotification() => UIWindowManager.Instance!.GetInstancePopup<UI_MissionNotification>();
        pilot.WaitSeconds(2.5f);
        string GetShownCoins() => UI_MatchModeRoom.Current!.m_Box.m_BoxCoins.text;
        // After 2.5 seconds the client must still be between the servers. This is checked along
        // with the rest, because otherwise the missing news and coins would prove nothing about
        // the journey.
        Assert.Equal((true, "0/100", null), (CNetwork.Instance.IsBetweenServers, GetShownCoins(), GetNotification()));
        pilot.WaitUntil("he is back", static () => CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.GAME));
        pilot.Step(3);
        // Being connected isn't enough: the game server must also confirm the return before the
        // coins and the news are released.
        Receive(new sGAME_ANS_RECONNECT { ack = (byte)eACK_CODE.ACK_OK });
        CompleteMission(); // this server has no progress to report
        pilot.WaitUntil("both are seen", () => GetNotification() is not null && GetShownCoins() == "35/100");

        static void CompleteMission()
        {
            MissionManager missions = MissionManager.Instance;
            missions.UpdateMission(eMISSION_LIST.WEEKLY, new MISSION_WEEKLY_INFO
            {
                missionID = missions[eMISSION_LIST.WEEKLY].VisibleMissions.First().ID, missionCount = 100,
                startDate = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP(),
            });
        }
    }

    /// <summary>
    /// The window opens by itself. If the player opens the box before the coins have been shown, they don't appear any more.
    /// </summary>
    [Fact]
    public void A_matchs_coins_wait_until_the_new_grade_is_read()
    {
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO
        {
            grade = eMATCH_GRADE.ROOKIE, allTimeBestGrade = eMATCH_GRADE.ROOKIE, matchBoxCoin = 90,
        }, isUpdate: false);
        // The match brings a new grade and 35 coins at once, from 90 to 125. The grade's window
        // covers the menu, so the box has to stay at 90 until it is closed.
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO
        {
            grade = eMATCH_GRADE.STONE, allTimeBestGrade = eMATCH_GRADE.STONE, matchBoxCoin = 125,
        }, isUpdate: true);
        Matches.MatchCoinEarned = true;
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MATCH_MODE);
        pilot.WaitUntil("the window is open", static () => UIWindowManager.Instance!.GetPopup<UI_MatchModeGradeInfoPopup>() is not null);
        pilot.WaitSeconds(5f);
        string GetShownCoins() => UI_MatchModeRoom.Current!.m_Box.m_BoxCoins.text;
        Assert.Equal("90/100", GetShownCoins());

        // The player opens the box while its coins are still held back. It costs 100 of the 125,
        // so 25 remain. The display first drops to 0/100, and the 25 are added after the window is
        // closed.
        Matches.SetBox(eMATCH_BOX_TYPE.GOLD, 1, 25);
        pilot.Step(3);
        Assert.Equal("0/100", GetShownCoins());

        UIWindowManager.Instance!.GetPopup<UI_MatchModeGradeInfoPopup>()!.OnClose();
        pilot.WaitUntil("the coins are in the box", () => GetShownCoins() == "25/100");
    }

    /// <summary>Otherwise, the match would begin behind it.</summary>
    [Fact]
    public void A_seasons_rewards_wait_while_a_match_starts()
    {
        StartSearch();
        (Matches.mMatchState, Matches.SeasonInit) = (eMATCH_STATE.MATCH_STATE_READY, true);
        // The season's message carries one empty list of rewards, which is enough for the window
        // to be due. In the READY state it must be held back.
        Receive(new sGAME_NOT_MATCH_NEW_SEASON { seasonBoxRewards = [[]] });
        UI_MatchModePreSeasonResult? GetSeasonResult() => UIWindowManager.Instance!.GetPopup<UI_MatchModePreSeasonResult>();
        Assert.Null(GetSeasonResult());
        // Calling the check directly shows that the result was only postponed, not dropped.
        Matches.CheckMatchSeasonInit(static () => { });
        Assert.NotNull(GetSeasonResult());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_recorded_round_is_requested_when_there_is_no_opponent_or_no_answer(bool isReported)
    {
        StartSearch();
        Assert.False(ReplayDataManager.Instance.IsReplayDataDownloading);
        if (isReported) Receive(new sGAME_NOT_WAIT_ROOM_BREAK());
        // Two signs are accepted: the running download, or its line in the log if it has already
        // ended. The limit is long because, without a report, the client has to give up waiting by
        // itself.
        pilot.WaitUntil("a recorded round is asked for", () => ReplayDataManager.Instance.IsReplayDataDownloading
            || logLines.Exists(static line => line.Contains("getAiPlayData")), 60f); // the request may fail within a frame
        Assert.Equal(eMATCH_MODE.MATCH_MODE_SINGLE, Matches.mMatchMode);
    }

    /// <summary>The web may send the new place only after the player has skipped the animation of the points.</summary>
    [Fact]
    public void A_rank_from_before_a_match_does_not_decide_the_grade_after_it()
    {
        // The player is in place 31 before the match, and the rank for his new points isn't known
        // yet. The place may be shown with the old grade, but not with the new one.
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.MASTER_2, ladderPoint = 2800 }, isUpdate: false);
        Matches.SetUserRank(isMyRank: true, JsonNode.Parse("""{"rank":31}"""));
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.MASTER_1, ladderPoint = 2825 }, isUpdate: true);
        var gradeChange = (UI_MatchModeGradeChange)UIWindowManager.Instance!.ShowMatchGradeChange()!;
        pilot.Step(3);
        Assert.Equal("31", gradeChange.m_Emblem.m_MasterRank!.text);
        gradeChange.OnClickSkip();
        // Skipping jumps to the end of the animation. The new grade comes from the match data and
        // is certain, while the place shows a dash until the web has sent it.
        Assert.Equal(("-", CUtil.GetCharGradeStr(eMATCH_GRADE.MASTER_1)),
            (gradeChange.m_Emblem.m_MasterRank.text, gradeChange.m_GradeName.text));
        // The late answer has to reach the open window without a restart of the animation.
        Matches.SetUserRank(isMyRank: true, JsonNode.Parse("""{"rank":30}"""));
        pilot.Step(3);
        Assert.Equal("30", gradeChange.m_Emblem.m_MasterRank.text);
    }

    [Fact]
    public void Lower_grades_below_master_are_there_from_the_start()
    {
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.SILVER, ladderPoint = 1005 }, isUpdate: false);
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.BRONZE, ladderPoint = 988 }, isUpdate: true);
        var gradeChange = (UI_MatchModeGradeChange)UIWindowManager.Instance!.ShowMatchGradeChange()!;
        pilot.Step(3);
        // The points fall from 1005 to 988, a change of -17. Three frames after the opening, the
        // lower grade is already there, whereas a higher one would only appear while the points
        // are counted.
        Assert.Equal((CUtil.GetCharGradeStr(eMATCH_GRADE.BRONZE), "-17"), (gradeChange.m_GradeName.text, gradeChange.m_Change.text));
        pilot.WaitSeconds(4f);
        // The description stays empty even after four seconds, so a lost grade isn't announced as
        // a new one is.
        Assert.Equal("", gradeChange.m_Description.text);
    }

    [Fact]
    public void A_new_grade_begins_on_the_ladder_where_its_points_do()
    {
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.ROOKIE, ladderPoint = 240 }, isUpdate: false);
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.STONE, ladderPoint = 265 }, isUpdate: true);
        var gradeChange = (UI_MatchModeGradeChange)UIWindowManager.Instance!.ShowMatchGradeChange()!;
        // Records which grade was shown with each number of points. If a number stays for several
        // frames, the last name counts.
        var gradeNamesByPoints = new Dictionary<int, string>();
        // The text of a new grade comes at the end of the animation, so it serves as the signal to
        // stop. Stepping single frames catches the numbers in between.
        while (gradeChange.m_Description.text == "")
        {
            pilot.Step(1);
            gradeNamesByPoints[int.Parse(gradeChange.m_Emblem.m_Points!.text.Replace(",", ""))] = gradeChange.m_GradeName.text;
        }
        // From 240 to 265 there are at most 26 different numbers. Without more than ten of them,
        // the animation would have jumped, and the loop below might never see the points around
        // the limit.
        Assert.True(gradeNamesByPoints.Count > 10);
        foreach ((int points, string name) in gradeNamesByPoints)
            Assert.Equal(CUtil.GetCharGradeStr(points >= Matches.GetMatchGradeRule(eMATCH_GRADE.STONE).minLP
                ? eMATCH_GRADE.STONE : eMATCH_GRADE.ROOKIE), name);
    }

    /// <summary>The window only opens when the screen is visible again.</summary>
    [Fact]
    public void A_new_grade_is_counted_only_once_it_can_be_seen()
    {
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.ROOKIE, ladderPoint = 240 }, isUpdate: false);
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.STONE, ladderPoint = 265 }, isUpdate: true);
        UIManager uiManager = UIManager.Instance!;
        // A fade of 0.4 seconds is started before the window is requested, so the window has to
        // wait for it. Three frames later the screen is still dark.
        uiManager.FadeInOut!.StartColorFadeInOut(eFadingType.fadeIn, Color.Black, 0.4f, uiManager.OverlayCanvasTransform_15!);
        var gradeChange = (UI_MatchModeGradeChange)UIWindowManager.Instance!.ShowMatchGradeChange()!;
        pilot.Step(3);
        Assert.False(gradeChange.IsEntered);
        pilot.WaitUntil("it is open", () => gradeChange.IsEntered);
        // The count must still be at its first value when the window has opened. Anything above
        // 240 would mean that it ran in the dark.
        Assert.Equal("240", gradeChange.m_Emblem.m_Points!.text);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The name is in the tooltip of a badge beside the prize, for a mode that the player hasn't seen yet.</summary>
    [Fact]
    public void A_ladder_step_names_the_mode_it_unlocks()
    {
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.IRON, ladderPoint = 600, gradeRewardProgress = 8 },
            isUpdate: false);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.PROGRESS);
        pilot.WaitUntil("the prizes are shown", static () => UIWindowManager.Instance!.GetMenu<UIProgress>() is not null);
        pilot.WaitSeconds(2f); // the list scrolls to the player's points
        // Only steps that unlock something have an active badge, so the first of them is used,
        // wherever it is on the ladder.
        pilot.ShowTooltip(UIWindowManager.Instance.GetMenu<UIProgress>()!.Object.GetAllInChildren<UI_MatchGameSeasonProgressRewardItem>()
            .First(static step => step.m_Opens.Object.Active).m_Opens.Rect, "opens");
    }

    [Fact]
    public void A_touched_ladder_step_near_the_edge_moves_to_the_middle()
    {
        const int TouchedStep = 6;
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO(), isUpdate: false);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.PROGRESS);
        pilot.WaitUntil("the prizes are shown", static () => UIWindowManager.Instance!.GetMenu<UIProgress>() is not null);
        pilot.WaitSeconds(2f); // the list scrolls to the player's points
        InfinityScrollView steps = UIWindowManager.Instance.GetMenu<UIProgress>()!.m_Match.m_Steps.Object.Get<InfinityScrollView>()!;
        pilot.Tap($"Cell_{TouchedStep}/Step");
        pilot.WaitSeconds(1f);
        // The scroll position is the left edge of the visible part, so half the width is added to
        // get its middle. The step's centre may differ from it by at most 1.
        Assert.Equal(steps.GetEntryCenter(TouchedStep), steps.ScrollPosition + steps.Rect.Size.X / 2f, 1f);
    }

    /// <summary>Otherwise, the player couldn't play matches because the bag is too full. Gold needs no room there.</summary>
    [Theory]
    [InlineData(eMATCH_BOX_TYPE.GROWTH, false)]
    [InlineData(eMATCH_BOX_TYPE.GOLD, true)]
    public void A_box_with_gear_in_it_waits_until_the_bag_has_room(eMATCH_BOX_TYPE boxType, bool canOpen)
    {
        // The bag has to be full before the box is opened. The box itself has far more coins than
        // the 100 of the first level, so a lack of coins can't be the reason for a refusal.
        InterruptedLeagueTests.FillBag();
        Matches.SetServerMatchData(new sCACHE_MATCH_INFO { matchBoxType = boxType, matchBoxLevel = 1, matchBoxCoin = 1000 },
            isUpdate: false);
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowMatchBoxPopup();
        pilot.WaitUntil("the box is shown", () => windows.GetPopup<UI_MatchModeBoxMenuPopup>() is not null);
        windows.GetPopup<UI_MatchModeBoxMenuPopup>()!.OnClickOpen();
        pilot.Step(3);
        // Either the request is sent or the message appears, never both. A request despite the
        // message would use up the box.
        Assert.Equal((canOpen, !canOpen),
            (logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_MATCH_BOX_OPEN}"), windows.GetPopup<UIMessageBoxOK>() is not null));
    }

    /// <summary>Only the first two hundred places have their own grades.</summary>
    [Theory]
    [InlineData(120, eMATCH_GRADE.MASTER_4)]
    [InlineData(201, eMATCH_GRADE.MASTER)]
    [InlineData(0, null)]
    public void A_masters_rank_determines_his_grade(int rank, eMATCH_GRADE? grade) =>
        Assert.Equal(grade, Matches.GetMatchGradeRuleByRanking(rank)?.grade);
}
