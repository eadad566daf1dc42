/*
 * Checks what open windows and the lobby do when the server's day, week or season changes under
 * them. The tests share one pattern: set the clock shortly before a boundary, hand the managers
 * the state a server would have sent, open a window, then move the clock and wait for the window
 * or the request that should follow. Requests are recognised by their names in the log, and where
 * an answer matters it is pushed through CNetwork. Stored state has to be set after the clock,
 * since it is judged against the current day.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A day ends while the player looks at what the next one brings.</summary>
public sealed class NextDayTests : ConnectedLobbyTest
{
    /// <summary>
    /// Half a minute before midnight on 4 March. That leaves room for short waits on the same day,
    /// while adding one minute gives 00:00:30 on 5 March.
    /// </summary>
    static readonly DateTime Evening = new(2026, 3, 4, 23, 59, 30);

    static UIWindowManager Windows => UIWindowManager.Instance!;

    /// <summary>
    /// Sets the clock as a login would. It can be called again at any point in a test, which is how
    /// midnight passes without waiting for it.
    /// </summary>
    static void SetServerTime(DateTime time) => TimeManager.Instance.SetStartTimeAsLogin(time.DBTIMESTAMP());

    [Fact]
    public void A_player_who_waits_at_the_board_gets_the_next_present_there()
    {
        string request = $"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_COMPLETE}";
        SetServerTime(Evening);
        // The last login was at 14:59:30 on the same day, so today's present is already taken and
        // opening the board must not ask for one.
        DailyLoginRewardManager.Instance.SetServerInfo(3, 3, Evening.AddHours(-9));
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        pilot.WaitSeconds(2f);
        Assert.DoesNotContain(request, logLines);
        // Only the clock moves here. The board stays open, so the request has to come from the
        // board noticing the new day.
        SetServerTime(Evening.AddMinutes(1));
        pilot.WaitUntil("the present is asked for", () => logLines.Contains(request));
    }

    [Fact]
    public void Dismissing_the_board_for_today_shows_the_stamp_before_it_closes()
    {
        DailyLoginRewardManager loginRewards = DailyLoginRewardManager.Instance;
        SetServerTime(Evening);
        // With the last login a day ago, today's present is still due and the board asks for it on
        // opening.
        loginRewards.SetServerInfo(3, 3, Evening.AddDays(-1));
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        pilot.WaitUntil("the present is asked for", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_COMPLETE}"));
        // The dismissal comes while the answer is still outstanding, so the board has to remember
        // it and close later.
        Windows.GetPopup<UI_EventManagePopup>()!.OnToggleNotTodayShow();
        CNetwork.Instance.PushNotice(new sGAME_ANS_DAILY_LOGIN_COMPLETE
        {
            dailyLoginCount = 4, dailyLoginEventCount = 3,
            lastDailyLoginTime = Evening.DBTIMESTAMP()
        });
        pilot.WaitUntil("the present has come", () => loginRewards.LoginCount == 4);
        pilot.WaitSeconds(0.5f);
        // Half a second after the answer the board must still be there, or the player would not
        // see the stamp. Only after this check is it expected to close by itself.
        Assert.NotNull(Windows.GetPopup<UI_EventManagePopup>());
        pilot.WaitUntil("the board closes", static () => Windows.GetPopup<UI_EventManagePopup>() is null, 5f);
    }

    /// <summary>The server's day may begin long after the player's own.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Dismissing_todays_offers_still_gives_the_days_present(bool wantsOffers)
    {
        // Runs once with the offers wanted and once with them dismissed for today. In both cases
        // the present must be asked for; what differs is the window: the board with the offers, or
        // the plain attendance window.
        DailyLoginRewardManager loginRewards = DailyLoginRewardManager.Instance;
        SetServerTime(Evening);
        loginRewards.SetServerInfo(3, 3, Evening.AddDays(-1));
        ShopEventManager.Instance.SetNotToday(!wantsOffers);
        LoginData.Instance!.teamName = "Larks";
        Assert.True(Windows.CheckOpenEventManagePopup());
        pilot.WaitUntil("the present is asked for", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_COMPLETE}"));
        // Comparing both windows at once also rules out that they are open together.
        Assert.Equal((wantsOffers, !wantsOffers),
            (Windows.GetPopup<UI_EventManagePopup>() is not null, Windows.GetPopup<UI_Attendance>() is not null));
        if (wantsOffers) return;
        UI_Attendance dailyBoard = Windows.GetPopup<UI_Attendance>()!;
        dailyBoard.OnClose();
        Assert.NotNull(Windows.GetPopup<UI_Attendance>()); // it waits for the present
        // A close that comes too early has no effect, so each check tries again until the window
        // accepts it.
        pilot.WaitUntil("it closes", () =>
        {
            dailyBoard.OnClose();
            return Windows.GetPopup<UI_Attendance>() is null;
        }, 5f);
    }

    [Fact]
    public void Todays_stamps_do_not_leave_a_tab_that_was_just_chosen()
    {
        DailyLoginRewardManager loginRewards = DailyLoginRewardManager.Instance;
        SetServerTime(Evening);
        loginRewards.SetServerInfo(3, 3, Evening.AddDays(-1));
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        pilot.WaitUntil("the present is asked for", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_COMPLETE}"));
        CNetwork.Instance.PushNotice(new sGAME_ANS_DAILY_LOGIN_COMPLETE
        {
            dailyLoginCount = 4, dailyLoginEventCount = 4,
            lastDailyLoginTime = Evening.DBTIMESTAMP()
        });
        pilot.WaitUntil("the month has its stamp",
            static () => Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText("DAILYLOGIN_04"));
        // The tab is picked as soon as the month's stamp is announced, while the board may still
        // have stamps to show. Two seconds later the choice must still hold, so nothing may have
        // switched the board back.
        UI_EventManageTapCell offerTab = Windows.GetPopup<UI_EventManagePopup>()!.Object.GetAllInChildren<UI_EventManageTapCell>()
            .First(static tab => tab.Row.Tabtype == EVENTMANEGE_TABTYPE.PACKAGE);
        pilot.Tap(offerTab.Object.Name);
        pilot.WaitSeconds(2f);
        Assert.True(offerTab.m_Chosen.Active);
    }

    /// <summary>
    /// The board is closed after the request but before the new count is known. The message about
    /// the present must then come without the board, once the login data says 4.
    /// </summary>
    [Fact]
    public void Leaving_the_board_before_the_last_stamp_still_shows_where_the_present_is()
    {
        DailyLoginRewardManager loginRewards = DailyLoginRewardManager.Instance;
        SetServerTime(Evening);
        loginRewards.SetServerInfo(3, 3, Evening.AddDays(-1));
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        pilot.WaitUntil("the present is asked for", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_COMPLETE}"));
        // Closing is repeated because the board may refuse it at first; the null check covers the
        // round after it has gone.
        pilot.WaitUntil("the board closes", static () =>
        {
            Windows.GetPopup<UI_EventManagePopup>()?.OnClose();
            return Windows.GetPopup<UI_EventManagePopup>() is null;
        });
        loginRewards.SetServerInfo(4, 4, Evening);
        LoginData.Instance!.teamName = "Larks"; // only players with a team get news
        pilot.WaitUntil("the player is told",
            static () => Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText("DAILYLOGIN_04"));
    }

    [Fact]
    public void An_outfit_that_left_the_board_is_not_offered()
    {
        // The same boundary half a minute ahead, but on 26 March: the outfit is on offer until
        // midnight, and a minute later it is 00:00:30 on 27 March.
        DateTime lastEvening = new(2026, 3, 26, 23, 59, 30);
        SetServerTime(lastEvening);
        DailyLoginRewardManager.Instance.SetServerInfo(3, 7, lastEvening);
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.PACKAGE_COSTUME, 5);
        pilot.WaitSeconds(1f);
        pilot.Tap("OutfitD01");
        // The question about missing gold now lies over the board. When the offer ends, it must go
        // as well, or the player could go on to get gold for an outfit that is no longer sold.
        pilot.WaitUntil("gold is missing for it", static () => Windows.GetPopup<UI_NeedMoney>() is not null);
        pilot.WaitSeconds(1f);
        SetServerTime(lastEvening.AddMinutes(1));
        pilot.WaitUntil("the player is told", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        pilot.WaitUntil("the question is gone", static () => Windows.GetPopup<UI_NeedMoney>() is null);
    }

    [Fact]
    public void The_board_closes_with_the_offer_being_viewed()
    {
        // Here the clock is set to midnight exactly, so the first moment of 27 March must already
        // count as over.
        DateTime midnight = new(2026, 3, 27);
        SetServerTime(midnight.AddMinutes(-1));
        DailyLoginRewardManager.Instance.SetServerInfo(3, 7, midnight.AddMinutes(-1));
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.PACKAGE_COSTUME, 5);
        pilot.WaitSeconds(1f);
        SetServerTime(midnight);
        pilot.WaitUntil("the player is told that they are over", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        pilot.WaitUntil("the board is gone", static () => Windows.GetPopup<UI_EventManagePopup>() is null);
    }

    [Fact]
    public void An_expired_package_does_not_send_the_player_for_gems()
    {
        SetServerTime(Evening);
        // The copy made by "with" ends at the midnight after Evening, which leaves the shop's own
        // item as it was.
        Windows.ShowPackageBuy(CCashShop.Instance.GetItem(3011)! with { m_strEndDay = "2026-03-05 00:00" });
        pilot.WaitSeconds(1f);
        Windows.GetPopup<UI_PackagePopup>()!.OnClickItem();
        pilot.WaitUntil("gems are missing for it", static () => Windows.GetPopup<UI_NeedMoney>() is not null);
        pilot.WaitSeconds(1f);
        // At 00:00:30 the package has been over for half a minute. The package window and the
        // question about gems above it both have to close.
        SetServerTime(Evening.AddMinutes(1));
        pilot.WaitUntil("both windows are gone",
            static () => Windows.GetPopup<UI_PackagePopup>() is null && Windows.GetPopup<UI_NeedMoney>() is null, 5f);
    }

    /// <returns>The button that takes the next prize.</returns>
    Q4Button OpenStreakRewards()
    {
        // Opens the prizes of a login streak that stands at 3 days, with the last login at
        // 14:59:30 today. The next prize is therefore not due yet, and the returned button starts
        // hidden. Both streak tests begin here and then differ only in how far they move the
        // clock.
        SetServerTime(Evening);
        ContinueLoginEventManager.Instance.SetContinueLoginEventInfoFromServer(
            new CONTINUE_LOGIN_USER_INFO { userState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS, nowCharType = eCHAR_TYPE.D02 },
            [new CONTINUE_LOGIN_CHAR_INFO { charType = eCHAR_TYPE.D02, charState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS,
                bestLoginCount = 3 }], Evening.AddHours(-9));
        Windows.ShowContinueLoginEventPopup(eCHAR_TYPE.D02);
        pilot.WaitSeconds(2f);
        return Windows.GetPopup<UIContinueLoginEventRewardPopup>()!.m_Take;
    }

    [Fact]
    public void The_next_login_streak_prize_is_available_as_soon_as_its_day_begins()
    {
        Q4Button claimButton = OpenStreakRewards();
        Assert.False(claimButton.Object.Active);
        // One minute leads to 5 March, the day right after the last login, so the streak goes on
        // and the prize is due.
        SetServerTime(Evening.AddMinutes(1));
        pilot.WaitUntil("the prize can be taken", () => claimButton.Object.Active);
    }

    [Fact]
    public void A_player_who_misses_a_day_at_the_prizes_is_asked_there_whether_to_continue()
    {
        Q4Button claimButton = OpenStreakRewards();
        // Two days lead to 6 March, so 5 March passed without a login and the streak is broken.
        // The button appears here too, but tapping it must lead to the question whether to go on
        // instead of a prize.
        SetServerTime(Evening.AddDays(2));
        pilot.WaitUntil("the prize can be asked for", () => claimButton.Object.Active);
        UIContinueLoginEventRewardPopup rewardPopup = Windows.GetPopup<UIContinueLoginEventRewardPopup>()!;
        Assert.StartsWith("Day 3 ", rewardPopup.eventTitleName.text); // the missed ones don't count
        Assert.DoesNotContain(rewardPopup.Object.GetAllInChildren<UIContinueLoginRewardCell>(), static day => day.m_Today.Active);
        pilot.Tap("OnClickReceive");
        pilot.WaitUntil("going on is offered", static () => Windows.GetPopup<UIMessageConfirmRejectPopup>() is not null);
    }

    /// <summary>The server's clock may have been behind, and then no day was missed.</summary>
    [Fact]
    public void A_player_whose_streak_the_server_kept_sees_his_current_days()
    {
        // Emptied first, so that a request logged earlier cannot pass for the one that the refused
        // splice should cause.
        logLines.Clear();
        CNetwork.Instance.PushNotice(new sGAME_ANS_CONTINUE_LOGIN_SPLICE { err = (ushort)eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE });
        pilot.WaitUntil("it is asked", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CONTINUE_LOGIN_INFO}"));
    }

    [Fact]
    public void The_level_for_sale_is_the_next_one_after_the_new_days_points_too()
    {
        SetServerTime(Evening);
        // With 55 points level 2 is the next one, and with 65 it is level 3, so a level is reached
        // between the two. The window must follow the points while it is open.
        SetSeasonPoints(55);
        Windows.ShowBirdiePassLevelJumpPopup();
        pilot.Step(5);
        UIBirdiePassLevelJumpPopup levelOffer = Windows.GetPopup<UIBirdiePassLevelJumpPopup>()!;
        Assert.Equal("2", levelOffer.m_Next.Content);
        SetSeasonPoints(65);
        pilot.WaitUntil("the next level is offered", () => levelOffer.m_Next.Content == "3");
        // Far more points than the last level needs leave nothing to sell, so the window has to
        // close instead of showing a level that doesn't exist.
        SetSeasonPoints(10_000);
        pilot.WaitUntil("nothing is offered above the last level", static () => Windows.GetPopup<UIBirdiePassLevelJumpPopup>() is null);
    }

    /// <summary>
    /// Replaces the season's state with the given points and an empty list of mission progress.
    /// Tests that need finished missions have to set them afterwards.
    /// </summary>
    static void SetSeasonPoints(int points) =>
        BirdiePassDataManager.Instance.SetServerInfo(new BIRDIE_PASS_INFO { birdiePassId = 16, seasonPoint = points }, []);

    [Fact]
    public void The_season_marks_missions_only_while_some_are_left_today()
    {
        SetServerTime(Evening);
        SetSeasonPoints(55);
        BirdiePassDataManager passManager = BirdiePassDataManager.Instance;
        // Each mission is given its full goal as its count and a completion at 22:59:30 today, so
        // none is left. The season set just before is passed on again to keep its points.
        passManager.SetServerInfo(passManager.BirdiePassServerInfo!, passManager.GetMissions().Select(static mission =>
            new BIRDIE_PASS_MISSION_INFO
            {
                missionID = mission.m_id, missionCount = mission.Goal,
                missionCompleteTime = Evening.AddHours(-1).DBTIMESTAMP()
            }));
        Windows.ChangeMenu(eMENU_MODE.BIRDIE_PASS);
        pilot.WaitUntil("the season is open", static () => Windows.GetMenu<UIBirdiePass>() is not null);
        pilot.WaitSeconds(2f);
        Q4Text openMissionCount = Windows.GetMenu<UIBirdiePass>()!.m_OpenMissions;
        Assert.False(openMissionCount.Object.Active);
        // Yesterday's completions no longer count on 5 March, so the missions are open again and
        // the mark shows 6.
        SetServerTime(Evening.AddMinutes(1));
        pilot.WaitUntil("the new day's missions are counted", () => openMissionCount.Object.Active && openMissionCount.text == "6");
        // The empty list names no finished mission, so the mark has to vanish because of the
        // points alone: there is no level left to earn.
        SetSeasonPoints(10_000);
        pilot.WaitUntil("nobody is called for points above the last level", () => !openMissionCount.Object.Active);
    }

    [Fact]
    public void The_list_of_bonus_hours_follows_them_and_disappears_with_the_last()
    {
        SetServerTime(Evening);
        // The tour's hour runs from 22:59:30 to 00:00:30 and the team ranking's from 00:00:30 to
        // 00:01:30, so one begins just as the other ends.
        HotTimeData.Instance.SetHotTimeTimeTableFromServer(
            [CreateBonusHour(eTOTAL_GAME_MODE.TOUR, -60, 1), CreateBonusHour(eTOTAL_GAME_MODE.TEAM_RANKING, 1, 2)]);
        Windows.ShowPopupHotTimeInfoPopup();
        pilot.WaitSeconds(2f);
        Assert.Equal(CTextData.GetText("MENU_TOUR"), GetListedModes());
        // 1.2 minutes lead to 00:00:42, shortly after the change, and 3 minutes to 00:02:30, when
        // both are over.
        SetServerTime(Evening.AddMinutes(1.2));
        pilot.WaitUntil("the next hour is on the list", static () => GetListedModes() == CTextData.GetText("MENU_TEAM_MATCH"));
        SetServerTime(Evening.AddMinutes(3));
        pilot.WaitUntil("the list is gone", static () => Windows.GetPopup<UI_HotTimeInfoPopup>() is null);

        // Joins the names of all rows, so comparing with a single name also proves that no other
        // row is listed. The window must be open when this is called.
        static string GetListedModes() =>
            string.Join(' ', Windows.GetPopup<UI_HotTimeInfoPopup>()!.Object.GetAllInChildren<UI_HotTimeInfoCell>()
                .Select(static cell => cell.mGameModeText.text));
    }

    /// <summary>The times are in minutes after the evening.</summary>
    static HOTTIME_DATA CreateBonusHour(eTOTAL_GAME_MODE mode, int start, int end) => new()
    {
        gameMode = (byte)mode, rewardType = (byte)eBOOSTER_REWARD_TYPE.GOLD, multiplyValue = 2f,
        startTime = Evening.AddMinutes(start).DBTIMESTAMP(), closeTime = Evening.AddMinutes(end).DBTIMESTAMP(),
    };

    /// <summary>The campus shows how long the dome's way is open, and when it is easier.</summary>
    [Fact]
    public void A_new_dome_week_is_announced_in_the_lobby()
    {
        string request = $"{eSERVER_GAME_REQ.GAME_REQ_TRI_MODE_INFO}";
        SetServerTime(Evening);
        TriModeManager.Instance.SetCurrentSchedule(new TRI_MODE_FULL_INFO { seasonID = 61, groupID = 1 });
        // Without an open week the silence checked below would prove nothing.
        Assert.True(TriModeManager.Instance.IsOpened());
        pilot.WaitSeconds(2f);
        Assert.DoesNotContain(request, logLines);
        // The same time a week later, 11 March, lies outside the schedule set above, so the lobby
        // has to ask for the current one.
        SetServerTime(Evening.AddDays(7));
        pilot.WaitUntil("the new week is asked for", () => logLines.Contains(request));
    }

    [Fact]
    public void New_daily_missions_and_free_near_pin_rounds_are_announced_in_the_lobby()
    {
        SetServerTime(Evening);
        MissionManager.Instance.SetMissions(eMISSION_LIST.DAILY, []);
        pilot.WaitSeconds(2f);
        // Requests from before the change are dropped, so both waits below can only be met by new
        // ones. Their order doesn't matter, as the log keeps them.
        logLines.Clear();
        SetServerTime(Evening.AddHours(12));
        pilot.WaitUntil("the day's missions are asked for", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_MISSION_DAILY_INFO}"));
        pilot.WaitUntil("the free rounds are asked for", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_MINIGAME_INFO}"));
    }

    [Fact]
    public void A_player_who_plays_from_the_login_past_midnight_is_greeted_in_the_lobby()
    {
        SetServerTime(Evening);
        MissionManager.Instance.SetMissions(eMISSION_LIST.DAILY, []);
        // No step runs between the two clock changes, so the lobby first looks at the time when it
        // is already 5 March. It has to compare with the day of the mission list, not with the day
        // on which it was first shown.
        SetServerTime(Evening.AddHours(1)); // the lobby hasn't been seen yet
        pilot.WaitUntil("the day's missions are asked for", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_MISSION_DAILY_INFO}"));
    }

    /// <summary>Other announcements wait until a window closes, but none closes at midnight.</summary>
    [Fact]
    public void The_new_days_greeting_appears_at_midnight()
    {
        // The mission whose progress is pushed as the new day's first news.
        const int GreetingMission = 1;
        LoginData.Instance!.teamName = "Larks"; // only players with a team get news
        SetServerTime(Evening);
        MissionManager.Instance.SetMissions(eMISSION_LIST.DAILY, []);
        Windows.ChangeMenu(eMENU_MODE.MISSION);
        pilot.WaitUntil("the missions are there", static () => Windows.GetMenu<UI_Mission>() is not null);
        pilot.WaitSeconds(2f);
        logLines.Clear();
        DateTime morning = Evening.AddMinutes(1);
        SetServerTime(morning);
        // sent when the day's missions are known
        pilot.WaitUntil("the week's missions are asked for",
            () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_MISSION_WEEKLY_INFO}"));
        // Must come after the wait above: progress that arrives before the new day's missions are
        // known could not be matched to them. It starts at 00:00:30, so it belongs to the new day.
        CNetwork.Instance.PushNotice(new sGAME_NOT_MISSION_DAILY_UPDATE
        {
            missionDailyInfo = new MISSION_DAILY_INFO { missionID = GreetingMission, missionCount = 1, startDate = morning.DBTIMESTAMP() }
        });
        // The notification may exist while it is still invisible, so its alpha is checked too.
        pilot.WaitUntil("the greeting is announced", static () => Windows.GetInstancePopup<UI_MissionNotification>() is { Alpha: > 0f },
            3f);
    }

    /// <summary>If it was asked too early, the server would report the old season, and the road would be missing for a minute.</summary>
    [Fact]
    public void The_next_season_is_asked_for_when_it_has_begun_for_the_server_too()
    {
        // Sets season 15 an hour before 2 March, then moves to the start itself. Nothing may be
        // asked within two seconds of it, but at 00:01 the request has to come, so the game waits
        // for some time that is no longer than a minute.
        string request = $"{eSERVER_GAME_REQ.GAME_REQ_BIRDIE_PASS_MISSION}";
        DateTime start = new(2026, 3, 2);
        SetServerTime(start.AddHours(-1));
        BirdiePassDataManager.Instance.SetServerInfo(new BIRDIE_PASS_INFO { birdiePassId = 15 }, []);
        SetServerTime(start);
        pilot.WaitSeconds(2f);
        Assert.DoesNotContain(request, logLines);
        SetServerTime(start.AddMinutes(1));
        pilot.WaitUntil("the season is asked for", () => logLines.Contains(request));
    }
}
