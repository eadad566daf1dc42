using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TeamMatchEndTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    static TeamMatchSimulationData Team(int strokes) => new()
    {
        StageIndex = 1015,
        ShotDatas = [.. Enumerable.Range(0, 9).Select(_ => new TeamMatchShotData
        {
            MatchShotBase =
                { CourseId = 1010101 }, ShotDatas = [.. Enumerable.Range(0, strokes).Select(static _ => new TeamMatchShotInfo())],
        })],
    };

    void Answer(string button)
    {
        pilot.Until("the player is asked", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is { Alpha: 1f });
        pilot.Seconds(0.5f);
        pilot.Tap(button);
        pilot.Seconds(0.5f);
    }

    [Fact]
    public void A_match_waiting_only_for_payment_shows_its_last_hole()
    {
        pilot.EnterLobby();
        UIWindowManager.Instance!.ShowTeamRankIngame(
            new TeamMatchLocalSaveData { PlayHoleCount = 5, BlueData = Team(4), RedData = Team(5) });
        pilot.Until("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        UI_TeamMatchInGame shown = UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>()!;
        Assert.Equal((CTextData.GetTextFormat("TEAM_RANKING_030", 5), "4"), (shown.m_HoleText.Content, shown.m_BlueBall.m_BallCount.text));
        Assert.DoesNotContain(shown.m_Track, static hole => hole.m_Now!.Active);
    }

    /// <summary>Slow devices need all their power for the match.</summary>
    [Fact]
    public void The_lobby_is_not_drawn_behind_a_match_after_a_question_either()
    {
        pilot.EnterLobby();
        UIWindowManager.Instance!.ShowTeamRankIngame(new TeamMatchLocalSaveData { BlueData = Team(4), RedData = Team(5) });
        pilot.Until("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        pilot.Tap("GiveUp");
        Answer("OnClickClose");
        Assert.False(LobbyStage.Current!.Object.Get<Camera>()!.Enabled);
    }

    /// <summary>Sending it again and again would help nobody.</summary>
    [Fact]
    public void A_result_the_server_never_accepts_does_not_hold_the_player_in_the_match()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        var match = new TeamMatchLocalSaveData { StageID = 1015, BlueData = Team(4), RedData = Team(5) };
        match.BlueData.UserInfo.vexaKey = LoginData.Instance.playerID;
        match.PlayHoleCount = match.BlueData.ShotDatas.Count;
        UIWindowManager.Instance!.ShowTeamRankIngame(match);
        pilot.Until("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        MissionManager missions = MissionManager.Instance;
        missions.UpdateMission(eMISSION_LIST.WEEKLY, new MISSION_WEEKLY_INFO
        {
            missionID = missions[eMISSION_LIST.WEEKLY].Shown.First().ID, missionCount = 100,
            startDate = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP(),
        });
        pilot.Seconds(1f);
        Assert.Null(News()); // it would lead away from the match
        // the server doesn't know such a match
        pilot.Until("the result is refused", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is not null, 60f);
        Answer("OnClickConfirm");
        Answer("OnClickClose");
        pilot.Tap("GiveUp");
        Answer("OnClickConfirm");
        pilot.Until("the player has left", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is null);
        pilot.Until("his achievement is announced", static () => News() is not null);
    }

    static UI_MissionNotification? News() => UIWindowManager.Instance!.GetInstancePopup<UI_MissionNotification>();

    /// <summary>The connection broke between the two. The purse already contains what the match has earned.</summary>
    [Fact]
    public void A_result_counted_but_not_confirmed_is_shown_after_the_next_login()
    {
        TeamMatchLocalSaveData match = BeginMatch(new LeapingClock());
        Dictionary<string, byte[]> kept = Directory.GetFiles(Path.Combine(pilot.DataFolder, "ROUDINGSAVE"))
            .ToDictionary(static file => file, File.ReadAllBytes);
        match.PlayHoleCount = 5; // the match is decided
        TeamMatchModeDataManager.Instance.Save();
        UIWindowManager.Instance!.ShowTeamRankIngame(match);
        pilot.Until("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        pilot.Seconds(1f);
        UntilResult();
        uint coins = Coins();
        pilot.Kill();
        foreach ((string file, byte[] round) in kept) File.WriteAllBytes(file, round); // as if no answer had come

        Newcomer.LogIn(pilot);
        UntilResult();
        Assert.Equal(coins, Coins());
        pilot.Seconds(1f);
        pilot.Tap("UI_TEAMMATCH_RESULT/OnClose");
        pilot.Until("the teams are back", static () => Teams().Count > 0);
        pilot.Kill();
        Newcomer.ReturnToLobby(pilot);
    }

    [Fact]
    public void A_victory_counts_for_its_trophy_as_soon_as_the_player_looks()
    {
        TeamMatchLocalSaveData match = BeginMatch(new LeapingClock());
        match.PlayHoleCount = match.BlueData.ShotDatas.Count;
        UIWindowManager.Instance!.ShowTeamRankIngame(match);
        pilot.Until("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        pilot.Seconds(1f);
        UntilResult();
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.PRIDE);
        pilot.Until("the victory counts", static () => CPrideManager.Instance.PrideInfoList.Any(static pride =>
            pride.currentProgress == 1 && CPrideManager.Instance.GetPrideInfoTable(pride.id)!.record == "teamWins"));
    }

    [Fact]
    public void A_match_waiting_only_for_payment_is_paid_after_its_season_too()
    {
        var clock = new LeapingClock();
        BeginMatch(clock).PlayHoleCount = 9;
        TeamMatchModeDataManager.Instance.Save();
        uint coins = Coins();
        pilot.Kill();
        clock.Leap += TimeSpan.FromDays(7);
        Newcomer.ReturnToRound(pilot);
        UntilResult();
        Assert.True(Coins() > coins);
    }

    /// <summary>After giving up, the game requests the state of the season, because the menu behind still shows the previous one.</summary>
    [Fact]
    public void Giving_up_a_match_after_its_season_leads_to_the_new_one()
    {
        var clock = new LeapingClock();
        BeginMatch(clock);
        TeamMatchManager season = TeamMatchManager.Instance;
        int last = season.Data.SeasonId;
        UIWindowManager.Instance!.ShowPopupTeamMatchCourseInfo(); // while this is open, the menu behind it doesn't continue
        clock.Leap += TimeSpan.FromDays(7);
        TimeManager.Instance.SetStartTimeAsLogin(clock.GetUtcNow().UtcDateTime.DBTIMESTAMP());
        CNetwork.Instance.Send(new sGAME_REQ_TEAM_RANK_DATA());
        pilot.Until("the new season is known", () => season.ServerInfoData.seasonId == last + 1);
        UIWindowManager.Instance!.GetPopup<UITeamMatchCourseInfo>()!.OnClose();
        pilot.Until("the menu shows the new season", () => season.Data.SeasonId == last + 1 && Teams().Count > 0);
    }

    /// <summary>Only the web server is silent, so the player must not have to choose between waiting and losing.</summary>
    [Fact]
    public void A_match_whose_opponents_never_choose_a_lineup_can_wait_for_the_next_login()
    {
        BeginMatch(new LeapingClock()).ContinueType = TeamMatchLocalSaveData.eCONTINUE_TYPE.READY;
        TeamMatchUserInfo opponent = Teams()[0].UserInfo;
        string web = WebDefine.CUR_URL;
        WebDefine.InitAutoURL("http://127.0.0.1:1");
        UIWindowManager.Instance!.ShowPopupTeamMatchGameSelect(opponent, new Metadata { { "STAGE", 1015 }, { "otherUserInfo", opponent } });
        pilot.Until("the other team's lineup is missing",
            static () => UIWindowManager.Instance!.GetPopup<UIMessageConfirmRejectPopup>() is { Alpha: 1f });
        WebDefine.InitAutoURL(web);
        UIWindowManager.Instance!.CloseMessageBoxes();
        pilot.Seconds(0.5f);
        pilot.Tap("OnClickReject");
        pilot.Until("the lobby is back", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.Kill();
        Newcomer.ReturnToRound(pilot);
        pilot.Until("the golfers can be chosen",
            static () => UIWindowManager.Instance?.GetPopup<UITeamMatchSelectPopup>() is { IsSelectingMembers: true });
    }

    /// <summary>The connection broke before the game received the match's key.</summary>
    [Fact]
    public void A_match_started_without_confirmation_can_be_given_up()
    {
        AskForMatch(new LeapingClock());
        pilot.AwaitUnheardRound();
        pilot.Kill();
        Newcomer.GiveRoundUp(pilot);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.Until("the match is lost", static () => TeamMatchManager.Instance.ServerInfoData.loseCount == 1);
        pilot.Kill();
        Newcomer.ReturnToLobby(pilot);
    }

    /// <summary>Other short notices may appear in the meantime.</summary>
    [Fact]
    public void A_new_season_begins_once_the_last_ones_prizes_are_read()
    {
        var clock = new LeapingClock();
        clock.LeapTo(DayOfWeek.Tuesday);
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.Until("the season is known", static () => TeamMatchManager.Instance.ServerInfoData.seasonId != 0);
        pilot.PlayEverywhere();
        clock.Leap += TimeSpan.FromDays(7);
        Newcomer.ReturnToLobby(pilot);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.Until("the season is paid", static () => UIWindowManager.Instance!.GetPopup<UI_TeamMatchSeason_Result>() is not null);
        UIWindowManager.Instance!.ShowInstancePopup("NERR_NOT_ENOUGH_TICKET", closetime: 0.1f);
        pilot.Until("a notice comes", static () => Notice is not null);
        pilot.Until("the notice has gone", static () => Notice is null);
        Assert.Null(UIWindowManager.Instance!.GetPopup<UITeamMatchDirectionPopup>());
        UIWindowManager.Instance!.GetPopup<UI_TeamMatchSeason_Result>()!.OnClose();
        pilot.Until("the new season begins", static () => UIWindowManager.Instance!.GetPopup<UITeamMatchDirectionPopup>() is not null);
    }

    static UIPopupBase? Notice => UIWindowManager.Instance!.FindPopup("UI_POPUP_Instant");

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
        pilot.Until("nothing is left of it", () => First() is { m_AllTaken.Active: true });
        SetTime(new DateTime(2027, 1, 11));
        pilot.Until("there is more of it", () => First() is { m_AllTaken.Active: false });

        static void SetTime(DateTime time) => TimeManager.Instance.SetStartTimeAsLogin(TimeManager.GetServerDBTimeStamp(time));

        UI_ClanShopItem? First() => UIWindowManager.Instance!.GetPopup<UITeamMatchShopPopup>()?.Object.GetAllInChildren<UI_ClanShopItem>()
            .Find(cell => cell.Object.Name == $"Goods{offer.m_itemID}");
    }

    /// <summary>All holes of the match are calculated, and the player's team wins.</summary>
    TeamMatchLocalSaveData BeginMatch(LeapingClock clock)
    {
        bool hasBegun = false;
        AskForMatch(clock).Await(() => hasBegun = true);
        pilot.Until("the match has begun", () => hasBegun);
        TeamMatchLocalSaveData match = TeamMatchModeDataManager.Instance.SaveData;
        (match.ContinueType, match.BlueData, match.RedData) = (TeamMatchLocalSaveData.eCONTINUE_TYPE.INGAME, Team(4), Team(5));
        match.BlueData.UserInfo.vexaKey = LoginData.Instance.playerID;
        return match;
    }

    SentRequest AskForMatch(LeapingClock clock)
    {
        clock.LeapTo(DayOfWeek.Tuesday); // the season continues
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.Until("teams are listed", static () => Teams().Count > 0);
        pilot.Seconds(1f);
        TeamMatchUserInfo opponent = Teams()[0].UserInfo;
        TeamMatchModeDataManager.Instance.SetReady(1015, opponent);
        return CNetwork.Instance.GAME_REQ_TEAM_RANK_GAME_START(TeamMatchManager.Instance.ServerInfoData.seasonId,
            1015, opponent.ToOpponentInfo());
    }

    static List<UITeamMatchMainUser> Teams() =>
        UIWindowManager.Instance!.GetMenu<UITeamMatchMain>()?.m_userContent.Object.GetAllInChildren<UITeamMatchMainUser>() ?? [];

    static uint Coins() => CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.TEAMRANKING_COIN, -1);

    void UntilResult() =>
        pilot.Until("the result is shown", static () => UIWindowManager.Instance?.GetPopup<UI_TeamMatchInGame_Result>() is not null, 60f);
}
