using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A day ends while the player looks at what the next one brings.</summary>
public sealed class NextDayTests : ConnectedLobby
{
    static readonly DateTime Evening = new(2026, 3, 4, 23, 59, 30);

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static void SetClock(DateTime time) => TimeManager.Instance.SetStartTimeAsLogin(time.DBTIMESTAMP());

    [Fact]
    public void A_player_who_waits_at_the_board_gets_the_next_present_there()
    {
        string request = $"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_COMPLETE}";
        SetClock(Evening);
        DailyLoginRewardManager.Instance.SetServerInfo(3, 3, Evening.AddHours(-9));
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        pilot.Seconds(2f);
        Assert.DoesNotContain(request, said);
        SetClock(Evening.AddMinutes(1));
        pilot.Until("the present is asked for", () => said.Contains(request));
    }

    [Fact]
    public void Dismissing_the_board_for_today_shows_the_stamp_before_it_closes()
    {
        DailyLoginRewardManager days = DailyLoginRewardManager.Instance;
        SetClock(Evening);
        days.SetServerInfo(3, 3, Evening.AddDays(-1));
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        pilot.Until("the present is asked for", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_COMPLETE}"));
        Windows.GetPopup<UI_EventManagePopup>()!.OnToggleNotTodayShow();
        CNetwork.Instance.PushNotice(new sGAME_ANS_DAILY_LOGIN_COMPLETE
        {
            dailyLoginCount = 4, dailyLoginEventCount = 3,
            lastDailyLoginTime = Evening.DBTIMESTAMP()
        });
        pilot.Until("the present has come", () => days.LoginCount == 4);
        pilot.Seconds(0.5f);
        Assert.NotNull(Windows.GetPopup<UI_EventManagePopup>());
        pilot.Until("the board closes", static () => Windows.GetPopup<UI_EventManagePopup>() is null, 5f);
    }

    /// <summary>The server's day may begin long after the player's own.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Dismissing_todays_offers_still_gives_the_days_present(bool wantsOffers)
    {
        DailyLoginRewardManager days = DailyLoginRewardManager.Instance;
        SetClock(Evening);
        days.SetServerInfo(3, 3, Evening.AddDays(-1));
        ShopEventManager.Instance.SetNotToday(!wantsOffers);
        LoginData.Instance!.teamName = "Larks";
        Assert.True(Windows.CheckOpenEventManagePopup());
        pilot.Until("the present is asked for", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_COMPLETE}"));
        Assert.Equal((wantsOffers, !wantsOffers),
            (Windows.GetPopup<UI_EventManagePopup>() is not null, Windows.GetPopup<UI_Attendance>() is not null));
        if (wantsOffers) return;
        UI_Attendance board = Windows.GetPopup<UI_Attendance>()!;
        board.OnClose();
        Assert.NotNull(Windows.GetPopup<UI_Attendance>()); // it waits for the present
        pilot.Until("it closes", () =>
        {
            board.OnClose();
            return Windows.GetPopup<UI_Attendance>() is null;
        }, 5f);
    }

    [Fact]
    public void Todays_stamps_do_not_leave_a_tab_that_was_just_chosen()
    {
        DailyLoginRewardManager days = DailyLoginRewardManager.Instance;
        SetClock(Evening);
        days.SetServerInfo(3, 3, Evening.AddDays(-1));
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        pilot.Until("the present is asked for", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_COMPLETE}"));
        CNetwork.Instance.PushNotice(new sGAME_ANS_DAILY_LOGIN_COMPLETE
        {
            dailyLoginCount = 4, dailyLoginEventCount = 4,
            lastDailyLoginTime = Evening.DBTIMESTAMP()
        });
        pilot.Until("the month has its stamp",
            static () => Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText("DAILYLOGIN_04"));
        UI_EventManageTapCell offers = Windows.GetPopup<UI_EventManagePopup>()!.Object.GetAllInChildren<UI_EventManageTapCell>()
            .First(static tab => tab.Row.Tabtype == EVENTMANEGE_TABTYPE.PACKAGE);
        pilot.Tap(offers.Object.Name);
        pilot.Seconds(2f);
        Assert.True(offers.m_Chosen.Active);
    }

    [Fact]
    public void Leaving_the_board_before_the_last_stamp_still_shows_where_the_present_is()
    {
        DailyLoginRewardManager days = DailyLoginRewardManager.Instance;
        SetClock(Evening);
        days.SetServerInfo(3, 3, Evening.AddDays(-1));
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        pilot.Until("the present is asked for", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_COMPLETE}"));
        pilot.Until("the board closes", static () =>
        {
            Windows.GetPopup<UI_EventManagePopup>()?.OnClose();
            return Windows.GetPopup<UI_EventManagePopup>() is null;
        });
        days.SetServerInfo(4, 4, Evening);
        LoginData.Instance!.teamName = "Larks"; // only players with a team get news
        pilot.Until("the player is told",
            static () => Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText("DAILYLOGIN_04"));
    }

    [Fact]
    public void An_outfit_that_left_the_board_is_not_offered()
    {
        DateTime lastEvening = new(2026, 3, 26, 23, 59, 30);
        SetClock(lastEvening);
        DailyLoginRewardManager.Instance.SetServerInfo(3, 7, lastEvening);
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.PACKAGE_COSTUME, 5);
        pilot.Seconds(1f);
        pilot.Tap("OutfitD01");
        pilot.Until("gold is missing for it", static () => Windows.GetPopup<UI_NeedMoney>() is not null);
        pilot.Seconds(1f);
        SetClock(lastEvening.AddMinutes(1));
        pilot.Until("the player is told", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        pilot.Until("the question is gone", static () => Windows.GetPopup<UI_NeedMoney>() is null);
    }

    [Fact]
    public void The_board_closes_with_the_offer_being_viewed()
    {
        DateTime midnight = new(2026, 3, 27);
        SetClock(midnight.AddMinutes(-1));
        DailyLoginRewardManager.Instance.SetServerInfo(3, 7, midnight.AddMinutes(-1));
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.PACKAGE_COSTUME, 5);
        pilot.Seconds(1f);
        SetClock(midnight);
        pilot.Until("the player is told that they are over", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        pilot.Until("the board is gone", static () => Windows.GetPopup<UI_EventManagePopup>() is null);
    }

    [Fact]
    public void An_expired_package_does_not_send_the_player_for_gems()
    {
        SetClock(Evening);
        Windows.ShowPackageBuy(CCashShop.Instance.GetItem(3011)! with { m_strEndDay = "2026-03-05 00:00" });
        pilot.Seconds(1f);
        Windows.GetPopup<UI_PackagePopup>()!.OnClickItem();
        pilot.Until("gems are missing for it", static () => Windows.GetPopup<UI_NeedMoney>() is not null);
        pilot.Seconds(1f);
        SetClock(Evening.AddMinutes(1));
        pilot.Until("both windows are gone",
            static () => Windows.GetPopup<UI_PackagePopup>() is null && Windows.GetPopup<UI_NeedMoney>() is null, 5f);
    }

    /// <returns>The button that takes the next prize.</returns>
    Q4Button WaitAtThePrizes()
    {
        SetClock(Evening);
        ContinueLoginEventManager.Instance.SetContinueLoginEventInfoFromServer(
            new CONTINUE_LOGIN_USER_INFO { userState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS, nowCharType = eCHAR_TYPE.D02 },
            [new CONTINUE_LOGIN_CHAR_INFO { charType = eCHAR_TYPE.D02, charState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS,
                bestLoginCount = 3 }], Evening.AddHours(-9));
        Windows.ShowContinueLoginEventPopup(eCHAR_TYPE.D02);
        pilot.Seconds(2f);
        return Windows.GetPopup<UIContinueLoginEventRewardPopup>()!.m_Take;
    }

    [Fact]
    public void The_next_login_streak_prize_is_available_as_soon_as_its_day_begins()
    {
        Q4Button take = WaitAtThePrizes();
        Assert.False(take.Object.Active);
        SetClock(Evening.AddMinutes(1));
        pilot.Until("the prize can be taken", () => take.Object.Active);
    }

    [Fact]
    public void A_player_who_misses_a_day_at_the_prizes_is_asked_there_whether_to_continue()
    {
        Q4Button take = WaitAtThePrizes();
        SetClock(Evening.AddDays(2));
        pilot.Until("the prize can be asked for", () => take.Object.Active);
        UIContinueLoginEventRewardPopup prizes = Windows.GetPopup<UIContinueLoginEventRewardPopup>()!;
        Assert.StartsWith("Day 3 ", prizes.eventTitleName.text); // the missed ones don't count
        Assert.DoesNotContain(prizes.Object.GetAllInChildren<UIContinueLoginRewardCell>(), static day => day.m_Today.Active);
        pilot.Tap("OnClickReceive");
        pilot.Until("going on is offered", static () => Windows.GetPopup<UIMessageConfirmRejectPopup>() is not null);
    }

    /// <summary>The server's clock may have been behind, and then no day was missed.</summary>
    [Fact]
    public void A_player_whose_streak_the_server_kept_sees_his_current_days()
    {
        said.Clear();
        CNetwork.Instance.PushNotice(new sGAME_ANS_CONTINUE_LOGIN_SPLICE { err = (ushort)eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE });
        pilot.Until("it is asked", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CONTINUE_LOGIN_INFO}"));
    }

    [Fact]
    public void The_level_for_sale_is_the_next_one_after_the_new_days_points_too()
    {
        SetClock(Evening);
        SetPoints(55);
        Windows.ShowBirdiePassLevelJumpPopup();
        pilot.Step(5);
        UIBirdiePassLevelJumpPopup offer = Windows.GetPopup<UIBirdiePassLevelJumpPopup>()!;
        Assert.Equal("2", offer.m_Next.Content);
        SetPoints(65);
        pilot.Until("the next level is offered", () => offer.m_Next.Content == "3");
        SetPoints(10_000);
        pilot.Until("nothing is offered above the last level", static () => Windows.GetPopup<UIBirdiePassLevelJumpPopup>() is null);
    }

    static void SetPoints(int points) =>
        BirdiePassDataManager.Instance.SetServerInfo(new BIRDIE_PASS_INFO { birdiePassId = 16, seasonPoint = points }, []);

    [Fact]
    public void The_season_marks_missions_only_while_some_are_left_today()
    {
        SetClock(Evening);
        SetPoints(55);
        BirdiePassDataManager pass = BirdiePassDataManager.Instance;
        pass.SetServerInfo(pass.BirdiePassServerInfo!, pass.GetMissions().Select(static mission =>
            new BIRDIE_PASS_MISSION_INFO
            {
                missionID = mission.m_id, missionCount = mission.Goal,
                missionCompleteTime = Evening.AddHours(-1).DBTIMESTAMP()
            }));
        Windows.ChangeMenu(eMENU_MODE.BIRDIE_PASS);
        pilot.Until("the season is open", static () => Windows.GetMenu<UIBirdiePass>() is not null);
        pilot.Seconds(2f);
        Q4Text left = Windows.GetMenu<UIBirdiePass>()!.m_OpenMissions;
        Assert.False(left.Object.Active);
        SetClock(Evening.AddMinutes(1));
        pilot.Until("the new day's missions are counted", () => left.Object.Active && left.text == "6");
        SetPoints(10_000);
        pilot.Until("nobody is called for points above the last level", () => !left.Object.Active);
    }

    [Fact]
    public void The_list_of_bonus_hours_follows_them_and_disappears_with_the_last()
    {
        SetClock(Evening);
        HotTimeData.Instance.SetHotTimeTimeTableFromServer(
            [Hour(eTOTAL_GAME_MODE.TOUR, -60, 1), Hour(eTOTAL_GAME_MODE.TEAM_RANKING, 1, 2)]);
        Windows.ShowPopupHotTimeInfoPopup();
        pilot.Seconds(2f);
        Assert.Equal(CTextData.GetText("MENU_TOUR"), Listed());
        SetClock(Evening.AddMinutes(1.2));
        pilot.Until("the next hour is on the list", static () => Listed() == CTextData.GetText("MENU_TEAM_MATCH"));
        SetClock(Evening.AddMinutes(3));
        pilot.Until("the list is gone", static () => Windows.GetPopup<UI_HotTimeInfoPopup>() is null);

        static string Listed() => string.Join(' ', Windows.GetPopup<UI_HotTimeInfoPopup>()!.Object.GetAllInChildren<UI_HotTimeInfoCell>()
            .Select(static line => line.mGameModeText.text));
    }

    /// <summary>The times are in minutes after the evening.</summary>
    static HOTTIME_DATA Hour(eTOTAL_GAME_MODE mode, int start, int end) => new()
    {
        gameMode = (byte)mode, rewardType = (byte)eBOOSTER_REWARD_TYPE.GOLD, multiplyValue = 2f,
        startTime = Evening.AddMinutes(start).DBTIMESTAMP(), closeTime = Evening.AddMinutes(end).DBTIMESTAMP(),
    };

    /// <summary>The campus shows how long the dome's way is open, and when it is easier.</summary>
    [Fact]
    public void A_new_dome_week_is_announced_in_the_lobby()
    {
        string request = $"{eSERVER_GAME_REQ.GAME_REQ_TRI_MODE_INFO}";
        SetClock(Evening);
        TriModeManager.Instance.SetCurrentSchedule(new TRI_MODE_FULL_INFO { seasonID = 61, groupID = 1 });
        Assert.True(TriModeManager.Instance.IsOpened());
        pilot.Seconds(2f);
        Assert.DoesNotContain(request, said);
        SetClock(Evening.AddDays(7));
        pilot.Until("the new week is asked for", () => said.Contains(request));
    }

    [Fact]
    public void New_daily_missions_and_free_near_pin_rounds_are_announced_in_the_lobby()
    {
        SetClock(Evening);
        MissionManager.Instance.SetMissions(eMISSION_LIST.DAILY, []);
        pilot.Seconds(2f);
        said.Clear();
        SetClock(Evening.AddHours(12));
        pilot.Until("the day's missions are asked for", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_MISSION_DAILY_INFO}"));
        pilot.Until("the free rounds are asked for", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_MINIGAME_INFO}"));
    }

    [Fact]
    public void A_player_who_plays_from_the_login_past_midnight_is_greeted_in_the_lobby()
    {
        SetClock(Evening);
        MissionManager.Instance.SetMissions(eMISSION_LIST.DAILY, []);
        SetClock(Evening.AddHours(1)); // the lobby hasn't been seen yet
        pilot.Until("the day's missions are asked for", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_MISSION_DAILY_INFO}"));
    }

    /// <summary>Other announcements wait until a window closes, but none closes at midnight.</summary>
    [Fact]
    public void The_new_days_greeting_appears_at_midnight()
    {
        const int SayHello = 1;
        LoginData.Instance!.teamName = "Larks"; // only players with a team get news
        SetClock(Evening);
        MissionManager.Instance.SetMissions(eMISSION_LIST.DAILY, []);
        Windows.ChangeMenu(eMENU_MODE.MISSION);
        pilot.Until("the missions are there", static () => Windows.GetMenu<UI_Mission>() is not null);
        pilot.Seconds(2f);
        said.Clear();
        DateTime morning = Evening.AddMinutes(1);
        SetClock(morning);
        Answer(eSERVER_GAME_REQ.GAME_REQ_MISSION_DAILY_INFO, new sGAME_ANS_MISSION_DAILY_INFO(),
            new sGAME_NOT_MISSION_DAILY_UPDATE
            {
                missionDailyInfo =
                new MISSION_DAILY_INFO { missionID = SayHello, missionCount = 1, startDate = morning.DBTIMESTAMP() }
            });
        Answer(eSERVER_GAME_REQ.GAME_REQ_MISSION_WEEKLY_INFO, new sGAME_ANS_MISSION_WEEKLY_INFO());
        Answer(eSERVER_GAME_REQ.GAME_REQ_MINIGAME_INFO, new sGAME_ANS_MINIGAME_INFO());
        pilot.Until("the greeting is announced", static () => Windows.GetInstancePopup<UI_MissionNotification>() is { Alpha: > 0f }, 3f);

        void Answer(eSERVER_GAME_REQ request, params AsyncSocketClass[] messages)
        {
            pilot.Until($"{request} is sent", () => said.Contains($"{request}"));
            foreach (AsyncSocketClass message in messages) CNetwork.Instance.PushNotice(message);
        }
    }

    /// <summary>If it was asked too early, the server would report the old season, and the road would be missing for a minute.</summary>
    [Fact]
    public void The_next_season_is_asked_for_when_it_has_begun_for_the_server_too()
    {
        string request = $"{eSERVER_GAME_REQ.GAME_REQ_BIRDIE_PASS_MISSION}";
        DateTime start = new(2026, 3, 2);
        SetClock(start.AddHours(-1));
        BirdiePassDataManager.Instance.SetServerInfo(new BIRDIE_PASS_INFO { birdiePassId = 15 }, []);
        SetClock(start);
        pilot.Seconds(2f);
        Assert.DoesNotContain(request, said);
        SetClock(start.AddMinutes(1));
        pilot.Until("the season is asked for", () => said.Contains(request));
    }
}
