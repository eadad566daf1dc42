/*
 * Plays the tour, the invitational and the team matches through a piloted game, against a server
 * whose time the tests control. The constructor leaves the player in the tour's menu at MAIN, and
 * the tests go on from there by taps, by direct calls or by changing the managers' data. Because
 * the game answers over several frames, steps are separated by waits for a visible condition.
 * Tests that need a later day move the clock and then return to the lobby or the round, so that
 * the game learns the new state from the server.
 */
using System.Net;
using System.Text.RegularExpressions;
using AssetBundles;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

/// <summary>A new player in the tour's menu, while days pass on the server.</summary>
public sealed class TourMenuTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    /// <summary>
    /// Handed to the server at its start, so adding a day or a week here ends a tour or season
    /// without real waiting.
    /// </summary>
    readonly ManualClock clock = new();

    /// <summary>
    /// xUnit builds a new instance for each test case, so these steps run before every one. The
    /// server must have the clock before the player enters the lobby.
    /// </summary>
    public TourMenuTests()
    {
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        EnterTour(UICompetition.STATE.MAIN);
    }

    public void Dispose() => pilot.Dispose();

    /// <summary>
    /// Looked up on each use, because the menu comes and goes while a test runs. It turns null once
    /// the player has left for the lobby, which some waits rely on.
    /// </summary>
    static UICompetition? Menu => UIWindowManager.Instance?.GetMenu<UICompetition>();

    /// <summary>
    /// The caller names the state it expects: MAIN for a running tour, FINAL when the last one has
    /// ended in the meantime.
    /// </summary>
    void EnterTour(UICompetition.STATE state)
    {
        CommonSteps.EnterTour(pilot);
        WaitForState(state);
    }

    /// <summary>
    /// A missing menu compares unequal to any state, so the wait simply goes on until the menu
    /// exists. The extra half second gives the menu time to settle before it is tapped or read.
    /// </summary>
    void WaitForState(UICompetition.STATE state)
    {
        pilot.WaitUntil($"the tour is at {state}", () => Menu?.m_currentState == state);
        pilot.WaitSeconds(0.5f);
    }

    [Fact]
    public void A_player_without_a_round_moves_on_to_the_next_tour_too()
    {
        // The game is closed before the day passes, so it meets the ended tour only on its return.
        pilot.Quit();
        clock.Now += TimeSpan.FromDays(1);
        CommonSteps.ReturnToLobby(pilot);
        EnterTour(UICompetition.STATE.FINAL);
        Assert.True(Menu!.m_Final.noResultInfoText.Active);
        Assert.Equal("1", OpenRanking().Object.GetInChildren<UICompetitionRankSlot>()!.m_rank.Content); // the winner
        UIWindowManager.Instance!.GetPopup<UICompetitionRank>()!.OnClose();
        pilot.WaitUntil("the next tour is drawn", static () => Menu!.m_Final.btnNext.Interactable);
        // The button is tapped twice in a row. The player must still arrive in MAIN at turn 2
        // without an error, not be carried past the next tour.
        pilot.Tap("RestartCompetitionButtonAction");
        pilot.Tap("RestartCompetitionButtonAction");
        WaitForState(UICompetition.STATE.MAIN);
        Assert.Equal(2, Q4.CCompetitionManager.Instance.CompetitionInfo.turn);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// Needs the tour's menu to be open, since it taps the button there. If the popup is not there
    /// after half a second, the lookup fails with a null reference.
    /// </summary>
    UICompetitionRanks OpenRanking()
    {
        pilot.Tap("RankButtonAction");
        pilot.WaitSeconds(0.5f);
        return UIWindowManager.Instance!.GetPopup<UICompetitionRank>()!.m_Ranks;
    }

    [Fact]
    public void A_player_at_the_gate_when_an_invitational_week_ends_finds_the_next_one_open()
    {
        OpenInvitationalManager invitational = OpenInvitationalManager.Instance;
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TOUR_ENTRANCE);
        // Waits for the manager and the join button together, since the button's slot may not
        // exist yet; a missing part counts as not active.
        pilot.WaitUntil("the gate is open", () => invitational.IsRunning
            && UIWindowManager.Instance!.GetMenu<UI_TourEntrance>()?.Object
                .GetInChildren<UI_TourSlotOpenInvitational>()?.m_joinButton.Active == true);
        // Moving the end onto the start leaves the week no length in the game's own data. The
        // server's clock stays where it is, so the manager has to find a running week again by
        // itself.
        invitational.MainInfo.nextSeasonEndTime = invitational.MainInfo.nextSeasonStartTime;
        pilot.WaitUntil("the next week is known", () => invitational.IsRunning);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>As when the player follows a friend to a round.</summary>
    [Fact]
    public void Leaving_a_team_seasons_prizes_opens_no_season_elsewhere()
    {
        EnterTeamMatches("the season is shown", static () => UIWindowManager.Instance!.GetMenu<UITeamMatchMain>() is not null);
        // The results are given before the week passes, so that the season has a prize to pay when
        // the player returns.
        pilot.GiveCompetitionResults();
        clock.Now += TimeSpan.FromDays(7);
        CommonSteps.ReturnToLobby(pilot);
        EnterTeamMatches("the season is paid", static () => UIWindowManager.Instance!.GetPopup<UI_TeamMatchSeason_Result>() is not null);
        // The menu is changed while the result popup is still open, which is how following a
        // friend would leave it. The popup that introduces a season must not appear in the lobby
        // afterwards.
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitUntil("the lobby is back", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.LOBBY);
        Assert.Null(UIWindowManager.Instance!.GetPopup<UITeamMatchDirectionPopup>());
    }

    /// <summary>Otherwise, the match would begin without the player, and use up its ticket.</summary>
    [Fact]
    public void Friends_cannot_call_a_player_away_from_a_starting_team_match()
    {
        EnterTeamMatches("the season is shown", static () => UIWindowManager.Instance!.GetMenu<UITeamMatchMain>() is not null);
        UIWindowManager.Instance!.ShowPopupTeamMatchGameSelect(new Q4.TeamMatchUserInfo());
        pilot.WaitUntil("the courses are shown", static () =>
            UIWindowManager.Instance!.GetPopup<UITeamMatchSelectPopup>()?.m_courseSelect.m_courseSelectDesc.text is { Length: > 0 });
        // Gives the names c01h01 to c20h01, the first hole of twenty courses.
        string[] courses = [.. Enumerable.Range(1, 20).Select(static course => $"c{course:00}h01")];
        // With all twenty names awaited, no course is ready to be drawn, so finishing the
        // selection must not begin a match.
        AssetBundleManager.SetAwaitedBundles(courses);
        UIWindowManager.Instance!.GetPopup<UITeamMatchSelectPopup>()!.m_courseSelect.OnClickFinish();
        Assert.False(FriendlyMatchManager.Instance.IsImPossibleFriendlyMatchPlay()); // no match begins while the courses can still change
        // The slice leaves out only c01h01, so this time the draw has one course to land on and
        // the match begins.
        AssetBundleManager.SetAwaitedBundles(courses[1..]); // the only unchanged course is drawn
        UIWindowManager.Instance!.GetPopup<UITeamMatchSelectPopup>()!.m_courseSelect.OnClickFinish();
        // Nothing is awaited any more, so the refusal checked next has to come from the match that
        // has begun.
        AssetBundleManager.SetAwaitedBundles([]);
        Assert.True(FriendlyMatchManager.Instance.IsImPossibleFriendlyMatchPlay());
    }

    [Fact]
    public void Thousands_of_points_look_alike_wherever_teams_are_compared()
    {
        EnterTeamMatches("the season is shown", static () => UIWindowManager.Instance!.GetMenu<UITeamMatchMain>() is not null);
        UIWindowManager.Instance!.GetMenu<UITeamMatchMain>()!.OnClickGradeInfo();
        pilot.WaitUntil("the grades are shown", static () => UIWindowManager.Instance!.GetPopup<UITeamMatchGradeInfo>() is not null);
        // Gathers the texts of the whole interface, so the menu beneath the popup is checked along
        // with the grades.
        string[] shownTexts = [.. UIManager.Instance!.Object.GetAllInChildren<Q4Text>().Select(static text => text.text)];
        Assert.Contains(shownTexts, static text => text.Contains("1,000"));
        // Four digits in a row betray a missing separator: 1000 matches, while 1,000 is split by
        // its comma and does not.
        Assert.DoesNotContain(shownTexts, static text => Regex.IsMatch(text, "[0-9]{4}"));
    }

    /// <summary>
    /// The condition tells apart a season that is merely shown from one that has just been paid.
    /// Waiting for the request sequence as well keeps a test from acting while an answer is still
    /// due.
    /// </summary>
    void EnterTeamMatches(string description, Func<bool> condition)
    {
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.WaitUntil(description, () => condition() && !CNetwork.Instance.mSeqProcess.IsWait);
    }

    /// <summary>The server has already paid the season, and can't be asked for its rank again.</summary>
    [Theory]
    [InlineData(eMENU_MODE.TOUR_MODE)]
    [InlineData(eMENU_MODE.TOUR_OPEN_INVITATIONAL)]
    [InlineData(eMENU_MODE.TEAMMATCH_MAIN)]
    public void A_rank_whose_payment_was_interrupted_is_shown_on_the_next_visit(eMENU_MODE menu)
    {
        UIWindowManager.Instance!.ChangeMenu(menu);
        // The season must be known before results are given for it. The two managers hold an id of
        // 0 until then, while the tour was already loaded by the constructor.
        pilot.WaitUntil("the season is known", () => menu switch
        {
            eMENU_MODE.TOUR_OPEN_INVITATIONAL => OpenInvitationalManager.Instance.MainInfo.courseId != 0,
            eMENU_MODE.TEAMMATCH_MAIN => Q4.TeamMatchManager.Instance.ServerInfoData.seasonId != 0,
            _ => true,
        });
        pilot.GiveCompetitionResults();
        clock.Now += TimeSpan.FromDays(7);
        CommonSteps.ReturnToLobby(pilot);
        UIWindowManager.Instance!.ChangeMenu(menu);
        // The saved key marks a prize that was requested but whose rank the player has not yet
        // seen. It has to be written before the connection breaks, or nothing would remind the
        // game on the next visit.
        pilot.WaitUntil("the prize is asked for", () => LocalSaveManager.Instance.Contains($"UnheardPlace_{menu}"));
        pilot.BlockUntilPrizeIsPaid(menu);
        // Queues a closed connection once the server has paid, so the game loses the answer but
        // not the payment.
        CNetwork.Instance.PushBackSocketClosePacket();
        // The login scene is awaited first, so that the next wait cannot succeed on the lobby the
        // player is about to lose.
        pilot.WaitUntil("the lobby is left", static () => CSceneMgr.Instance.CurrentScene is SceneLogin, 20f);
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        UIWindowManager.Instance!.ChangeMenu(menu);
        pilot.WaitUntil("the player is told",
            static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>()?.m_Message.text.Contains("Place ") == true);
        // Once the place has been told, the key must be gone, or the same message would return on
        // later visits.
        Assert.False(LocalSaveManager.Instance.Contains($"UnheardPlace_{menu}"));
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_player_sees_his_own_round_even_if_the_others_cannot_be_loaded()
    {
        // The player's own result is present with a score of -2, but the list of the others is
        // empty, as after a failed download.
        Q4.CCompetitionManager.Instance.SetCompetition(new TOUR_INFO { tourUniqueId = 1, grade = 1, tier = 3, tourScore = -2, charCnt = 1 },
            []);
        Menu!.m_Final.SetFinal();
        // The player's result stays visible, the rank becomes a dash because there is nobody to
        // compare with, and the button to the list is hidden.
        Assert.Equal((true, "-", false),
            (Menu.m_Final.resultInfo.Active, Menu.m_Final.resultRankText.Content, Menu.m_Final.m_ListButton.Active));
    }

    [Fact]
    public void A_player_whose_last_rank_cannot_be_loaded_sees_none_from_before_the_end()
    {
        Q4.CCompetitionManager tour = Q4.CCompetitionManager.Instance;
        // Ranks must be there beforehand, or the empty list at the end would prove nothing.
        Assert.NotEmpty(tour.GetCompetitionRankList());
        // Sends web requests to a local port where no answer is expected, so loading the ranks
        // fails.
        WebDefine.InitAutoURL("http://127.0.0.1:9");
        // The state must reach END despite the failure, and the ranks from before the end must be
        // dropped rather than shown as final.
        Menu!.RefreshRanks(UICompetition.STATE.END);
        pilot.WaitUntil("the ranks can't be loaded", static () => Menu!.m_currentState == UICompetition.STATE.END);
        Assert.Empty(tour.GetCompetitionRankList());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_is_marked_as_new_when_a_tour_begins(bool comesFromLastTour)
    {
        // The first case uses the tour entered by the constructor. The second lets that tour end,
        // waits until the next is drawn, and comes in again through the lobby instead of tapping
        // the button for the next tour.
        if (comesFromLastTour)
        {
            pilot.Quit();
            clock.Now += TimeSpan.FromDays(1);
            CommonSteps.ReturnToLobby(pilot);
            EnterTour(UICompetition.STATE.FINAL);
            pilot.WaitUntil("the next tour is drawn", static () => Menu!.m_Final.btnNext.Interactable);
            UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.LOBBY);
            pilot.WaitUntil("the tour is left", static () => Menu is null && GamePilot.IsInLobby);
            EnterTour(UICompetition.STATE.MAIN);
        }
        // Counting the unchanged entries, rather than looking for changed ones, also fails on a
        // list that is empty or too short.
        Assert.Equal(SIZE_DEFINE.MAX_TOUR_RANK_COUNT + 1, Q4.CCompetitionManager.Instance.GetCompetitionRankList()
            .Count(static entry => entry.rankChangeState == Q4.eRankChangeState.NONE));
    }

    /// <summary>A round that ends with the tour may be in time for the game, but too late for the server.</summary>
    [Fact]
    public void The_next_visit_shows_what_the_server_counted_of_a_round()
    {
        // The score of -9 exists only in the game's data; the server has counted no round for this
        // player.
        Q4.CCompetitionManager.Instance.CompetitionInfo.tourScore = -9;
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR;
        // Stands in for the server's answer to a finished round, with its fields left at their
        // defaults. The next visit must then replace -9 with the default score.
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_SINGLE_GAME_RESULT(), Interface.SESSION_TYPE.GAME);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitUntil("the tour is left", static () => Menu is null && GamePilot.IsInLobby);
        EnterTour(UICompetition.STATE.MAIN);
        Assert.Equal(SIZE_DEFINE.TOUR_DEFAULT_SCORE, Q4.CCompetitionManager.Instance.CompetitionInfo.tourScore);
    }

    [Fact]
    public void An_unplayed_tour_warns_of_falling_a_tier()
    {
        Q4.CCompetitionManager tour = Q4.CCompetitionManager.Instance;
        // The tour's data is changed in place: tier 2, begun an hour earlier. With no other ranks
        // and no round played, the menu has to warn about the lower tier.
        TOUR_INFO info = tour.CompetitionInfo;
        (info.tier, info.startTime) = (2, info.startTime.ToDateTime().AddHours(-1).DBTIMESTAMP());
        tour.SetRankInfoForClientData([]);
        // The text was already drawn when the menu opened, so it is set again after the data has
        // changed.
        Menu!.m_Main.SetMain();
        Assert.Equal(CTextData.GetText("TOUR_FALLS_UNPLAYED"), Menu.m_Main.m_tierText.text);
    }

    /// <summary>Without the match grade, no rank leads to a higher tier.</summary>
    [Fact]
    public void A_missing_match_grade_is_explained_at_any_rank()
    {
        Q4.CCompetitionManager tour = Q4.CCompetitionManager.Instance;
        TOUR_INFO info = tour.CompetitionInfo;
        (info.grade, info.tier, info.tourScore, info.startTime) =
            ((byte)eTOUR_GRADE.AMATEUR, 1, 0, info.startTime.ToDateTime().AddHours(-1).DBTIMESTAMP());
        // Ten others at -9 face the player's 0, which in golf leaves the player behind them. The
        // tip on the match grade must appear all the same.
        tour.SetRankInfoForClientData(Enumerable.Range(0, 10).Select(static _ => new Q4.CCompetitionRankInfo { tourScore = -9 }));
        Menu!.m_Main.SetMain();
        Assert.Equal(tour.GetTierUpTip(eTOUR_GRADE.AMATEUR, 1), Menu.m_Main.m_tierText.text);
    }

    [Fact]
    public void The_minutes_until_the_ranks_open_count_down_visibly()
    {
        string textBefore = Menu!.m_Main.m_tierText.text;
        TOUR_INFO info = Q4.CCompetitionManager.Instance.CompetitionInfo;
        // The tour now seems to have begun three minutes earlier, which shortens the countdown by
        // as much. Nothing redraws the menu here, so the text has to change by itself.
        info.startTime = info.startTime.ToDateTime().AddMinutes(-3).DBTIMESTAMP();
        pilot.WaitUntil("fewer minutes are left", () => Menu.m_Main.m_tierText.text != textBefore);
    }

    [Fact]
    public void A_team_is_not_called_weaker_because_a_group_needs_fewer_golfers()
    {
        OpenInvitationalManager invitational = OpenInvitationalManager.Instance;
        // The team's strength is recorded in the first week and must still be known in the second,
        // which has the same group. In the third the group changes from 2 to 1, so the old total
        // is no fair measure and must not mark the team as weaker.
        BeginWeek(group: 2, day: 5);
        invitational.SetPlayerTotalStat();
        BeginWeek(group: 2, day: 12);
        Assert.NotEqual(0, invitational.LocalRankData.TotalStat);
        BeginWeek(group: 1, day: 19);
        Assert.False(invitational.IsTeamWeaker);

        // Hands an answer straight to the manager instead of asking the server. The days lie a
        // week apart, and BeginWeek must return true, so a week not taken as new fails the test at
        // once.
        void BeginWeek(int group, int day)
        {
            var weekInfo =
                new OPENINVITATIONAL_INFO
                {
                    groupId = group, courseId = group,
                    nextSeasonStartTime = new DateTime(2026, 1, day).DBTIMESTAMP()
                };
            invitational.OnGameAnsOpenInvitationalInfo(new sGAME_ANS_OPENINVITATIONAL_INFO { info = weekInfo });
            Assert.True(invitational.BeginWeek());
        }
    }

    [Fact]
    public void A_rounds_records_survive_a_power_cut()
    {
        pilot.Tap("StartCompetitionIngame");
        WaitForAim(stroke: 1);
        // Waiting for the second stroke after the swing makes sure that the drive has ended before
        // its distance is read.
        ScriptedGolfer.Swing(pilot);
        WaitForAim(stroke: 2);
        float driveDistance = PlayerProfile.Instance.MyProfileData.playerInfo.bestDriveDist;
        // The game is killed rather than quit, so it gets no chance to leave in order. The records
        // must come back with the round.
        pilot.Kill();
        CommonSteps.ReturnToRound(pilot);
        WaitForAim(stroke: 2);
        GAME_RECORD records = PlayerProfile.Instance.MyProfileData.playerInfo;
        // Without this check, two distances of 0 would count as equal and hide a lost record.
        Assert.True(driveDistance > 0f);
        Assert.Equal((1, driveDistance), (records.shotCnt, records.bestDriveDist));
    }

    /// <summary>
    /// Comparing the stroke as well keeps the wait from succeeding on the aim before the last
    /// swing. A player who does not exist yet fails the pattern and is waited for.
    /// </summary>
    void WaitForAim(int stroke) => pilot.WaitUntil("the golfer aims",
        () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.GetHoleShotCount() == stroke, 90f);

    [Fact]
    public void A_finished_round_is_paid_after_the_tours_end()
    {
        pilot.Tap("StartCompetitionIngame");
        // The stage and its number of holes are read next, so the round has to be running first.
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGamePacketState(), 60f);
        for (int hole = 1; hole <= CTerrain.Instance.mCurStage.HoleCount; hole++)
        {
            // The index must have reached this hole; otherwise the strike could fall on the one
            // before.
            pilot.WaitUntil("the hole begins", () => CEngine.Instance!.m_nRoundingIndex == hole && CEngine.Instance.IsHoleStart()
                && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
            // The ball is placed so that a single strike should end the hole, as the loop then
            // waits for the next one.
            PlacedShot.PlaceBall(1f);
            PlacedShot.Strike(pilot);
        }
        pilot.WaitUntil("the score card is shown", static () => Engine.SceneObject.Find("OnClickNext") is not null, 60f);
        // Read while the score card is up, before the game is killed and the tour ends. Any rise
        // after the return is therefore the payment for this round.
        uint gold = PlayerMoney.Gold;
        pilot.Kill();
        clock.Now += TimeSpan.FromDays(1);
        CommonSteps.ReturnToRound(pilot);
        CommonSteps.ReturnFromRound(pilot);
        Assert.True(PlayerMoney.Gold > gold);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The web server may take longer than a player waits.</summary>
    [Fact]
    public async Task A_late_recorded_round_does_not_disturb_another()
    {
        // Kept so that only the request for the recorded round goes to the slow server. The
        // address is put back before the guest round starts, which may need the usual server.
        string usualUrl = WebDefine.CUR_URL;
        using HttpListener slowServer = LocalPorts.StartServer();
        WebDefine.InitAutoURL(slowServer.Prefixes.Single());
        Task<HttpListenerContext> requestTask = slowServer.GetContextAsync();
        OpenRanking().Object.GetInChildren<UICompetitionRankSlot>()!.OnClickReplay();
        // The request has arrived but stays unanswered until the golfer aims in the other round.
        pilot.WaitUntil("the round is asked for", () => requestTask.IsCompleted);
        WebDefine.InitAutoURL(usualUrl);
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, 1010, 1);
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        (await requestTask).Response.Close("{}"u8.ToArray(), willBlock: true);
        // Gives the late answer, an empty JSON object, time to be handled; it must not open a
        // message over the round being played.
        pilot.WaitSeconds(1f);
        Assert.Null(UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>());
    }

    [Fact]
    public void The_list_scrolls_to_its_top_and_back_to_the_players_rank()
    {
        Q4.CCompetitionManager tour = Q4.CCompetitionManager.Instance;
        // The others score 0, 1, 2 and so on, so a score of 10 puts the player some way below the
        // top, and the list has room to scroll up.
        tour.CompetitionInfo.tourScore = 10;
        tour.SetRankInfoForClientData(Enumerable.Range(0, SIZE_DEFINE.MAX_TOUR_RANK_COUNT)
            .Select(static score => new Q4.CCompetitionRankInfo { tourScore = (short)score }));
        UICompetitionRanks ranks = OpenRanking();
        ranks.Show(tour.GetCompetitionRankList(), rule: null);
        // Showing the list places it at the player's rank, so this offset is the target for the
        // later scrolls.
        float ownOffset = ranks.m_List.Scroll.Offset.Y;
        ScrollTo("Up", 0f, (false, true));
        ScrollTo("Down", ownOffset, (true, false));
        // Jumps below the player's rank without animation. From there the first tap on Up must
        // stop at the player's rank, not go on to the top.
        ranks.m_List.MoveIndex(SIZE_DEFINE.MAX_TOUR_RANK_COUNT, lerp: false);
        ScrollTo("Up", ownOffset, (true, false));

        // Waits out the scrolling, then allows a difference of 1 in the offset. The pair says
        // whether Up and Down are visible: at the top only Down is, at the player's rank only Up.
        void ScrollTo(string button, float expectedOffset, (bool, bool) expectedButtons)
        {
            pilot.Tap($"{ranks.Object.Name}/{button}");
            pilot.WaitSeconds(1.5f);
            Assert.Equal(expectedOffset, ranks.m_List.Scroll.Offset.Y, 1f);
            Assert.Equal(expectedButtons, (ranks.m_Up.Active, ranks.m_Down.Active));
        }
    }

    [Theory]
    [InlineData(true, " m")]
    [InlineData(false, " yd")]
    public void Each_hole_can_be_previewed_in_the_players_units(bool inMetres, string unit)
    {
        CourseHoles course = Menu!.m_Main.m_CourseHoles;
        // The hole is touched with the other unit set and the right one is set afterwards, so
        // facts already on display must follow the option.
        GameOptionManager.Instance.EnableUnitMeter = !inMetres;
        // Index 2 is the third button, hence the text that begins with 3.
        course.m_Holes.GetAllInChildren<UISingleHoleButton>()[2].OnTouch();
        GameOptionManager.Instance.EnableUnitMeter = inMetres;
        Assert.StartsWith("3:", course.m_HoleFacts.text);
        Assert.EndsWith(unit, course.m_HoleFacts.text);
    }

    [Fact]
    public void The_days_first_reward_leaves_the_button_when_taken_and_returns_on_a_new_day()
    {
        Q4.MissionManager missions = Q4.MissionManager.Instance;
        Q4.CChallengeMissionInfo missionOfDay = missions.GetDailyMission(eMISSION_TYPE.TOUR)!;
        UI_MainFirstRewardAlarm rewardFlag = Menu!.m_Main.m_FirstReward;
        Assert.True(rewardFlag.Object.Active);
        // A count equal to the mission's target makes it fulfilled but not yet paid; completing it
        // then takes the reward and hides the mark.
        missions.UpdateMission(eMISSION_LIST.DAILY,
            new MISSION_DAILY_INFO
            {
                missionID = missionOfDay.ID, missionCount = missionOfDay.count, startDate = clock.Now.UtcDateTime.DBTIMESTAMP()
            });
        missions.CompleteMissions(eMISSION_LIST.DAILY, missionOfDay.ID);
        pilot.WaitUntil("it is taken", () => !rewardFlag.Object.Active);
        // An empty list of daily missions stands for a new day, on which the reward can be earned
        // again.
        missions.SetMissions(eMISSION_LIST.DAILY, []);
        pilot.WaitUntil("another can be had", () => rewardFlag.Object.Active);
    }

    /// <summary>The first round of each day has a reward, but yesterday's tour may have no rounds left.</summary>
    [Fact]
    public void A_tour_without_rounds_left_is_not_marked()
    {
        Q4.CCompetitionManager tour = Q4.CCompetitionManager.Instance;
        Assert.True(tour.NotificationCompetition);
        // Passes the whole remaining count along with the start, which leaves no round to play and
        // so nothing to announce.
        tour.OnRoundStarted(clock.Now.UtcDateTime.DBTIMESTAMP(), (byte)tour.GetCompetitionRemainPlayCount());
        Assert.False(tour.NotificationCompetition);
    }

    [Fact]
    public void Without_rounds_left_the_button_shows_only_earned_rewards()
    {
        Q4.CCompetitionManager tour = Q4.CCompetitionManager.Instance;
        UI_MainFirstRewardAlarm rewardFlag = Menu!.m_Main.m_FirstReward;
        tour.OnRoundStarted(clock.Now.UtcDateTime.DBTIMESTAMP(), (byte)tour.GetCompetitionRemainPlayCount());
        // Using up the rounds does not redraw the button by itself here, so the menu is refreshed
        // before the mark is read.
        Menu!.m_Main.Refresh();
        Assert.False(rewardFlag.Object.Active);
        Q4.CChallengeMissionInfo missionOfDay = Q4.MissionManager.Instance.GetDailyMission(eMISSION_TYPE.TOUR)!;
        // The mission is fulfilled but its reward is not taken, so the mark must return although
        // no round is left.
        Q4.MissionManager.Instance.UpdateMission(eMISSION_LIST.DAILY,
            new MISSION_DAILY_INFO
            {
                missionID = missionOfDay.ID, missionCount = missionOfDay.count, startDate = clock.Now.UtcDateTime.DBTIMESTAMP()
            });
        pilot.WaitUntil("it waits in the missions", () => rewardFlag.Object.Active);
    }

    [Fact]
    public void A_full_bag_prevents_teeing_off()
    {
        // The unique ids run from 1000 upwards, so the items fill separate slots although they are
        // of one kind.
        for (int i = 0; i < Q4.ItemManager.Instance.GearSlotCount; i++)
            Q4.InventoryManager.Instance.SetServerGearItem(new GEARITEM { itemUniqueId = 1000 + i, itemId = 410021 }, isNew: false);
        pilot.Tap("StartCompetitionIngame");
        pilot.WaitUntil("the player is told why", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is not null);
        // The refusal must leave the button usable and no request pending, or the player could not
        // try again after making room.
        Assert.True(Menu!.m_Main.btnStart.Interactable);
        Assert.False(CNetwork.Instance.mSeqProcess.IsWait);
    }

    [Fact]
    public void A_round_the_server_refuses_can_be_requested_again()
    {
        // The day passes while the menu stays open, so the game still offers a tour that has ended
        // for the server.
        clock.Now += TimeSpan.FromDays(1);
        pilot.Tap("StartCompetitionIngame");
        pilot.WaitUntil("the player is told why", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is not null);
        pilot.WaitSeconds(0.5f);
        // The button is checked only after the message has been confirmed and had time to close.
        pilot.Tap("UI_MessageBoxOK/OnClickConfirm");
        pilot.WaitSeconds(0.5f);
        Assert.True(Menu!.m_Main.btnStart.Interactable);
    }
}
