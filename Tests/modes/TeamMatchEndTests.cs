using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TeamMatchEndTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    static TeamMatchSimulationData CreateTeamData(int strokes) => new()
    {
        StageIndex = 1015,
        ShotDatas = [.. Enumerable.Range(0, 9).Select(_ => new TeamMatchShotData
        {
            MatchShotBase =
                { CourseId = 1010101 }, ShotDatas = [.. Enumerable.Range(0, strokes).Select(static _ => new TeamMatchShotInfo())],
        })],
    };

    void AnswerQuestion(string button)
    {
        pilot.WaitUntil("the player is asked", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is { Alpha: 1f });
        pilot.WaitSeconds(0.5f);
        pilot.Tap(button);
        pilot.WaitSeconds(0.5f);
    }

    [Fact]
    public void A_match_waiting_only_for_payment_shows_its_last_hole()
    {
        pilot.EnterLobby();
        UIWindowManager.Instance!.ShowTeamRankIngame(
            new TeamMatchLocalSaveData { PlayHoleCount = 5, BlueData = CreateTeamData(4), RedData = CreateTeamData(5) });
        pilot.WaitUntil("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        UI_TeamMatchInGame matchMenu = UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>()!;
        Assert.Equal((CTextData.GetTextFormat("TEAM_RANKING_030", 5), "4"),
            (matchMenu.m_HoleText.Content, matchMenu.m_BlueBall.m_BallCount.text));
        Assert.DoesNotContain(matchMenu.m_Track, static hole => hole.m_Now!.Active);
    }

    /// <summary>Slow devices need all their power for the match.</summary>
    [Fact]
    public void The_lobby_is_not_drawn_behind_a_match_after_a_question_either()
    {
        pilot.EnterLobby();
        UIWindowManager.Instance!.ShowTeamRankIngame(
            new TeamMatchLocalSaveData { BlueData = CreateTeamData(4), RedData = CreateTeamData(5) });
        pilot.WaitUntil("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        pilot.Tap("GiveUp");
        AnswerQuestion("OnClickClose");
        Assert.False(LobbyStage.Current!.Object.Get<Camera>()!.Enabled);
    }

    /// <summary>Sending it again and again would help nobody.</summary>
    [Fact]
    public void A_result_the_server_never_accepts_does_not_hold_the_player_in_the_match()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        var match = new TeamMatchLocalSaveData { StageID = 1015, BlueData = CreateTeamData(4), RedData = CreateTeamData(5) };
        match.BlueData.UserInfo.vexaKey = LoginData.Instance.playerID;
        match.PlayHoleCount = match.BlueData.ShotDatas.Count;
        UIWindowManager.Instance!.ShowTeamRankIngame(match);
        pilot.WaitUntil("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        MissionManager missions = MissionManager.Instance;
        missions.UpdateMission(eMISSION_LIST.WEEKLY, new MISSION_WEEKLY_INFO
        {
            missionID = missions[eMISSION_LIST.WEEKLY].VisibleMissions.First().ID, missionCount = 100,
            startDate = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP(),
        });
        pilot.WaitSeconds(1f);
        Assert.Null(GetNotification()); // it would lead away from the match
        // the server doesn't know such a match
        pilot.WaitUntil("the result is refused", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is not null, 60f);
        AnswerQuestion("OnClickConfirm");
        AnswerQuestion("OnClickClose");
        pilot.Tap("GiveUp");
        AnswerQuestion("OnClickConfirm");
        pilot.WaitUntil("the player has left", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is null);
        pilot.WaitUntil("his achievement is announced", static () => GetNotification() is not null);
    }

    static UI_MissionNotification? GetNotification() => UIWindowManager.Instance!.GetInstancePopup<UI_MissionNotification>();

    /// <summary>The connection broke between the two. The purse already contains what the match has earned.</summary>
    [Fact]
    public void A_result_counted_but_not_confirmed_is_shown_after_the_next_login()
    {
        TeamMatchLocalSaveData match = StartMatch(new AdjustableClock());
        Dictionary<string, byte[]> savedFiles = Directory.GetFiles(Path.Combine(pilot.DataFolder, "ROUDINGSAVE"))
            .ToDictionary(static file => file, File.ReadAllBytes);
        match.PlayHoleCount = 5; // the match is decided
        TeamMatchModeDataManager.Instance.Save();
        UIWindowManager.Instance!.ShowTeamRankIngame(match);
        pilot.WaitUntil("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        pilot.WaitSeconds(1f);
        WaitForResult();
        uint coins = GetTeamCoins();
        pilot.Kill();
        foreach ((string file, byte[] content) in savedFiles) File.WriteAllBytes(file, content); // as if no answer had come

        CommonSteps.LogIn(pilot);
        WaitForResult();
        Assert.Equal(coins, GetTeamCoins());
        pilot.WaitSeconds(1f);
        pilot.Tap("UI_TEAMMATCH_RESULT/OnClose");
        pilot.WaitUntil("the teams are back", static () => GetListedTeams().Count > 0);
        pilot.Kill();
        CommonSteps.ReturnToLobby(pilot);
    }

    [Fact]
    public void A_victory_counts_for_its_trophy_as_soon_as_the_player_looks()
    {
        TeamMatchLocalSaveData match = StartMatch(new AdjustableClock());
        match.PlayHoleCount = match.BlueData.ShotDatas.Count;
        UIWindowManager.Instance!.ShowTeamRankIngame(match);
        pilot.WaitUntil("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        pilot.WaitSeconds(1f);
        WaitForResult();
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.PRIDE);
        pilot.WaitUntil("the victory counts", static () => CPrideManager.Instance.PrideInfoList.Any(static pride =>
            pride.currentProgress == 1 && CPrideManager.Instance.GetPrideInfoTable(pride.id)!.record == "teamWins"));
    }

    [Fact]
    public void A_match_waiting_only_for_payment_is_paid_after_its_season_too()
    {
        var clock = new AdjustableClock();
        StartMatch(clock).PlayHoleCount = 9;
        TeamMatchModeDataManager.Instance.Save();
        uint coins = GetTeamCoins();
        pilot.Kill();
        clock.Offset += TimeSpan.FromDays(7);
        CommonSteps.ReturnToRound(pilot);
        WaitForResult();
        Assert.True(GetTeamCoins() > coins);
    }

    /// <summary>After giving up, the game requests the state of the season, because the menu behind still shows the previous one.</summary>
    [Fact]
    public void Giving_up_a_match_after_its_season_leads_to_the_new_one()
    {
        var clock = new AdjustableClock();
        StartMatch(clock);
        TeamMatchManager teamMatches = TeamMatchManager.Instance;
        int lastSeasonId = teamMatches.Data.SeasonId;
        UIWindowManager.Instance!.ShowPopupTeamMatchCourseInfo(); // while this is open, the menu behind it doesn't continue
        clock.Offset += TimeSpan.FromDays(7);
        TimeManager.Instance.SetStartTimeAsLogin(clock.GetUtcNow().UtcDateTime.DBTIMESTAMP());
        CNetwork.Instance.Send(new sGAME_REQ_TEAM_RANK_DATA());
        pilot.WaitUntil("the new season is known", () => teamMatches.ServerInfoData.seasonId == lastSeasonId + 1);
        UIWindowManager.Instance!.GetPopup<UITeamMatchCourseInfo>()!.OnClose();
        pilot.WaitUntil("the menu shows the new season", () => teamMatches.Data.SeasonId == lastSeasonId + 1 && GetListedTeams().Count > 0);
    }

    /// <summary>Only the web server is silent, so the player must not have to choose between waiting and losing.</summary>
    [Fact]
    public void A_match_whose_opponents_never_choose_a_lineup_can_wait_for_the_next_login()
    {
        StartMatch(new AdjustableClock()).ContinueType = TeamMatchLocalSaveData.eCONTINUE_TYPE.READY;
        TeamMatchUserInfo opponent = GetListedTeams()[0].UserInfo;
        string webUrl = WebDefine.CUR_URL;
        WebDefine.InitAutoURL("http://127.0.0.1:1");
        UIWindowManager.Instance!.ShowPopupTeamMatchGameSelect(opponent, new Metadata { { "STAGE", 1015 }, { "otherUserInfo", opponent } });
        pilot.WaitUntil("the other team's lineup is missing",
            static () => UIWindowManager.Instance!.GetPopup<UIMessageConfirmRejectPopup>() is { Alpha: 1f });
        WebDefine.InitAutoURL(webUrl);
        UIWindowManager.Instance!.CloseMessageBoxes();
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickReject");
        pilot.WaitUntil("the lobby is back", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.Kill();
        CommonSteps.ReturnToRound(pilot);
        pilot.WaitUntil("the golfers can be chosen",
            static () => UIWindowManager.Instance?.GetPopup<UITeamMatchSelectPopup>() is { IsSelectingMembers: true });
    }

    /// <summary>The connection broke before the game received the match's key.</summary>
    [Fact]
    public void A_match_started_without_confirmation_can_be_given_up()
    {
        RequestMatch(new AdjustableClock());
        pilot.BlockUntilRoundIsOpen();
        pilot.Kill();
        CommonSteps.GiveUpRound(pilot);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.WaitUntil("the match is lost", static () => TeamMatchManager.Instance.ServerInfoData.loseCount == 1);
        pilot.Kill();
        CommonSteps.ReturnToLobby(pilot);
    }

    /// <summary>Other short notices may appear in the meantime.</summary>
    [Fact]
    public void A_new_season_begins_once_the_last_ones_prizes_are_read()
    {
        var clock = new AdjustableClock();
        clock.AdvanceTo(DayOfWeek.Tuesday);
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.WaitUntil("the season is known", static () => TeamMatchManager.Instance.ServerInfoData.seasonId != 0);
        pilot.GiveCompetitionResults();
        clock.Offset += TimeSpan.FromDays(7);
        CommonSteps.ReturnToLobby(pilot);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.WaitUntil("the season is paid", static () => UIWindowManager.Instance!.GetPopup<UI_TeamMatchSeason_Result>() is not null);
        UIWindowManager.Instance!.ShowInstancePopup("NERR_NOT_ENOUGH_TICKET", closetime: 0.1f);
        pilot.WaitUntil("a notice comes", static () => ShortNotice is not null);
        pilot.WaitUntil("the notice has gone", static () => ShortNotice is null);
        Assert.Null(UIWindowManager.Instance!.GetPopup<UITeamMatchDirectionPopup>());
        UIWindowManager.Instance!.GetPopup<UI_TeamMatchSeason_Result>()!.OnClose();
        pilot.WaitUntil("the new season begins", static () => UIWindowManager.Instance!.GetPopup<UITeamMatchDirectionPopup>() is not null);
    }

    static UIPopupBase? ShortNotice => UIWindowManager.Instance!.FindPopup("UI_POPUP_Instant");

    /// <summary>A player who waits in the shop for the new week can buy again.</summary>
    [Fact]
    public void The_team_coin_shop_is_restocked_when_the_week_ends()
    {
        pilot.EnterLobby();
        SetTime(new DateTime(2027, 1, 5));
        CCashShopItemData offer = CCashShop.Instance.GetShopItems(eITEM_TAB.TEAM_MATCH).First();
        CCashShop.Instance.SetBuyLimit(new SHOP_BUY_LIMIT_INFO
        {
            limitGroup = offer.m_limit_id, buyCount = (ushort)offer.m_accountLimit,
            buyDate = TimeManager.GetServerDBTimeStamp(new DateTime(2027, 1, 4, 12, 0, 0)),
        });
        UIWindowManager.Instance!.ShowPopupTeamMatchShop();
        pilot.WaitUntil("nothing is left of it", () => FindOffer() is { m_AllTaken.Active: true });
        SetTime(new DateTime(2027, 1, 11));
        pilot.WaitUntil("there is more of it", () => FindOffer() is { m_AllTaken.Active: false });

        static void SetTime(DateTime time) => TimeManager.Instance.SetStartTimeAsLogin(TimeManager.GetServerDBTimeStamp(time));

        UI_ClanShopItem? FindOffer() =>
            UIWindowManager.Instance!.GetPopup<UITeamMatchShopPopup>()?.Object.GetAllInChildren<UI_ClanShopItem>()
            .Find(cell => cell.Object.Name == $"Goods{offer.m_itemID}");
    }

    /// <summary>All holes of the match are calculated, and the player's team wins.</summary>
    TeamMatchLocalSaveData StartMatch(AdjustableClock clock)
    {
        bool hasStarted = false;
        RequestMatch(clock).Await(() => hasStarted = true);
        pilot.WaitUntil("the match has begun", () => hasStarted);
        TeamMatchLocalSaveData match = TeamMatchModeDataManager.Instance.SaveData;
        (match.ContinueType, match.BlueData, match.RedData) = (TeamMatchLocalSaveData.eCONTINUE_TYPE.INGAME, CreateTeamData(4),
            CreateTeamData(5));
        match.BlueData.UserInfo.vexaKey = LoginData.Instance.playerID;
        return match;
    }

    SentRequest RequestMatch(AdjustableClock clock)
    {
        clock.AdvanceTo(DayOfWeek.Tuesday); // the season continues
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.WaitUntil("teams are listed", static () => GetListedTeams().Count > 0);
        pilot.WaitSeconds(1f);
        TeamMatchUserInfo opponent = GetListedTeams()[0].UserInfo;
        TeamMatchModeDataManager.Instance.SetReady(1015, opponent);
        return CNetwork.Instance.GAME_REQ_TEAM_RANK_GAME_START(TeamMatchManager.Instance.ServerInfoData.seasonId,
            1015, opponent.ToOpponentInfo());
    }

    static List<UITeamMatchMainUser> GetListedTeams() =>
        UIWindowManager.Instance!.GetMenu<UITeamMatchMain>()?.m_userContent.Object.GetAllInChildren<UITeamMatchMainUser>() ?? [];

    static uint GetTeamCoins() => CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.TEAMRANKING_COIN, -1);

    void WaitForResult() =>
        pilot.WaitUntil("the result is shown", static () => UIWindowManager.Instance?.GetPopup<UI_TeamMatchInGame_Result>() is not null,
            60f);
}
