using System.Globalization;
using Engine;
using NetMessage;
using pv;
using Q4;
using static Plumefrolic.Pilot.PlayerMoney;

namespace Plumefrolic.Pilot;

/// <summary>Plays half a season of the league up to its prizes, and starts another one.</summary>
sealed class LeagueSeasons : Scenario
{
    public override string Name => "league";

    public override string Summary => "a half season of the league with its finals and prizes, and the start of the next";

    static SingleModeManager League => SingleModeManager.Instance;

    static SingleModeData Season => League.m_data;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("lobby");
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.SINGLE_MODE);
        StartSeason(pilot, eSINGLE_LEAGUE_TYPE.HALF, "half-season");
        VisitInfoWindows(pilot);
        while (!Season.IsRegularGameFinish()) PlayRound(pilot, $"round-{Season.GetCompleteCount(eSINGLE_GAME_TYPE.NULL) + 1}");
        string tableBefore = Standings;

        pilot.Quit();
        LocalSaveManager.Instance.DeleteAll();
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.SINGLE_MODE);
        WaitForSeasonMenu(pilot);
        if (Standings != tableBefore) throw new PilotException($"The season was\n{tableBefore}\nand became\n{Standings}");
        pilot.TakePicture("restored");
        ClosePopup<UIMessageBoxOK>(pilot);
        int place = League.MyPlayerData!.m_totalRankByPoint;
        pilot.Tap("OnClickToPostSeason");
        TakeAward(pilot, "season-ends");
        pilot.WaitUntil("the season goes on or is paid", static () => League.IsPostSeason
            || Windows.GetPopup<UI_SingleLeagueReward>() is not null);
        if (League.IsPostSeason)
        {
            WaitForSeasonMenu(pilot);
            pilot.TakePicture("finals");
            if (!NewsfeedManager.Instance.Pages.Contains(eNEWS_CATEGORY.SEASON_END))
                throw new PilotException("The paper doesn't tell how the season ended.");
            while (!Season.IsPostSeasonComplete()) PlayRound(pilot, $"final-{Season.GetCompleteCount(eSINGLE_GAME_TYPE.NULL) + 1}");
            pilot.TakePicture("finals-end");
            TakeAward(pilot, "finals-award");
        }
        uint goldBefore = Gold;
        pilot.WaitUntil("the prizes are there", static () => Windows.GetPopup<UI_SingleLeagueReward>() is not null);
        ReturnForPrizes(pilot);
        int firstSeasonId = Season.SeasonId;
        for (int page = 1; Windows.GetPopup<UI_SingleLeagueReward>() is not null; page++)
        {
            pilot.WaitSeconds(1f);
            pilot.TakePicture($"prizes-{page}");
            pilot.Tap("UI_SINGLE_FINAL/OnClickNext");
            pilot.WaitSeconds(0.5f);
        }
        pilot.WaitSeconds(2f);
        pilot.TakePicture("things");
        ClosePopup<UI_RewardPopup>(pilot);
        ClosePopup<UI_GachaResult>(pilot);
        StartSeason(pilot, eSINGLE_LEAGUE_TYPE.HALF, "second");
        if (Season.SeasonId == firstSeasonId || Season.GetCompleteCount(eSINGLE_GAME_TYPE.NULL) != 0)
            throw new PilotException("No new season has begun.");
        return string.Create(CultureInfo.InvariantCulture,
            $"place {place}, {Gold - goldBefore} gold more, season {firstSeasonId} and then {Season.SeasonId}");
    }

    /// <summary>
    /// A player who loses the connection before the prizes are announced sees them at the next visit, and gets them once.
    /// </summary>
    static void ReturnForPrizes(GamePilot pilot)
    {
        Season.Season.IsOver = false;
        League.Save();
        uint goldBefore = Gold;
        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        Windows.EnterMenu(eMENU_MODE.SINGLE_MODE);
        pilot.WaitUntil("the prizes are shown", static () => Windows.GetPopup<UI_SingleLeagueReward>() is not null);
        if (Gold != goldBefore) throw new PilotException($"{goldBefore} gold became {Gold}.");
    }

    static string Standings => string.Join("\n", Season.Players.Select(static player =>
        $"{player.m_totalRankByPoint} {player.TeamName} {player.TotalRankPoint}"));

    /// <summary>Begins a season in the lowest division.</summary>
    public static void StartSeason(GamePilot pilot, eSINGLE_LEAGUE_TYPE length, string picture)
    {
        pilot.WaitUntil("a division can be chosen", static () => GamePilot.IsInLobby && Windows.GetMenu<UI_SingleStartLevel>() is not null);
        pilot.WaitSeconds(1f);
        if (Windows.GetPopup<UI_SingleSeasonInitPopup>() is not null) pilot.TakePicture("welcome");
        ClosePopup<UI_SingleSeasonInitPopup>(pilot);
        pilot.TakePicture("divisions");
        TapMenuItem<UI_SingleLevelItem>(pilot, 0);
        pilot.Tap("OnClickNext");
        pilot.WaitUntil("a length can be chosen", static () => GamePilot.IsInLobby && Windows.GetMenu<UI_SingleStartGame>() is not null);
        pilot.WaitSeconds(1f);
        TapMenuItem<UI_SingleLeagueTypeItem>(pilot, (int)length);
        pilot.TakePicture(picture);
        pilot.Tap("OnClickNext");
        WaitForSeasonMenu(pilot);
        pilot.TakePicture("season");
    }

    static void TapMenuItem<T>(GamePilot pilot, int index) where T : Component
    {
        List<T> menuItems = Windows.CurrentMenuBase!.Object.GetAllInChildren<T>();
        pilot.Tap((UIRect)menuItems[index].Transform);
        pilot.WaitSeconds(0.5f);
    }

    public static void WaitForSeasonMenu(GamePilot pilot)
    {
        pilot.WaitUntil("the season's road is shown", static () => GamePilot.IsInLobby
            && Windows.GetMenu<UI_SingleLeagueMainNew>() is not null,
            60f);
        pilot.WaitSeconds(1f);
        ReadNews(pilot);
        pilot.WaitSeconds(1f);
        CommonSteps.CloseNewsPopups(pilot);
    }

    /// <summary>Reads the newspaper, which opens by itself when something has happened.</summary>
    static void ReadNews(GamePilot pilot)
    {
        while (Windows.GetPopup<UINewsfeedItem>() is not null)
        {
            pilot.TakePicture("news");
            pilot.Tap("NEWS_FEED_1001/OnClose");
            pilot.WaitSeconds(1f);
        }
        CommonSteps.CloseNewsPopups(pilot); // the captain may have reached a level
        if (LeaguePaper.Paper is not null) pilot.TakePicture("paper");
    }

    static void VisitInfoWindows(GamePilot pilot)
    {
        foreach (string button in (string[])["OnClickScheduleInfo", "OnClickMissionInfo", "OnClickGearInfo", "OnClickRankInfo"])
        {
            pilot.Tap(button);
            pilot.WaitSeconds(1f);
            pilot.TakePicture(button);
            pilot.Press(Key.Back);
            pilot.WaitSeconds(0.5f);
        }
    }

    static void ClosePopup<T>(GamePilot pilot) where T : UIPopupBase
    {
        if (Windows.GetPopup<T>() is not { } popup) return;
        popup.OnClose();
        pilot.WaitSeconds(0.5f);
    }

    static void PlayRound(GamePilot pilot, string name)
    {
        pilot.Tap("TeeOff");
        pilot.WaitUntil("the round can be started", static () => GamePilot.IsInLobby && Windows.GetMenu<UI_SingleModeOpen>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture(name);
        pilot.Tap("OnClickStart");
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGamePacketState(), 60f);
        if (name == "round-1") MeetRivals(pilot);
        if (Season.CurrentGame is { IsMatchPlay: true }) LeagueExtras.PlayOpponent(pilot, name);
        else if (name == "round-2") TaskRound.PlayInterruptedRound(pilot);
        else CommonSteps.PlayPaidRound(pilot);
        WaitForSeasonMenu(pilot);
        pilot.TakePicture($"{name}-played");
        ClosePopup<UI_SingleLeagueRankChangePopup>(pilot);
        ReadNews(pilot); // opens after the window about the new rank
    }

    /// <summary>Rivals from the group must be visible on the same hole.</summary>
    static void MeetRivals(GamePilot pilot)
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        NetPlayer[] rivals = [.. RoomManager.Instance.Players.Where(static player => player is NetAIPlayer { IsReplayData: true })];
        pilot.Print($"{rivals.Length} rivals play along");
        if (rivals.Length == 0) throw new PilotException("The player is alone on the tee.");
        for (int i = 0; i < 5; i++)
        {
            pilot.WaitSeconds(3f);
            pilot.TakePicture("rivals");
        }
    }

    static void TakeAward(GamePilot pilot, string picture)
    {
        pilot.WaitSeconds(0.5f);
        if (Windows.GetPopup<UIMessageConfirmRejectPopup>() is not null) pilot.Tap("OnClickConfirm");
        pilot.WaitUntil("the award or its news is shown", static () => Windows.GetPopup<UINewsfeedItem>() is not null
            || Windows.GetPopup<UIAwardDirection>() is not null);
        pilot.WaitSeconds(1f);
        ReadNews(pilot);
        pilot.WaitUntil("the place is shown", static () => Windows.GetPopup<UIAwardDirection>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture($"{picture}-winner");
        pilot.WaitSeconds(5f); // first, only the winners are shown
        pilot.TakePicture(picture);
        pilot.Tap("UI_AwardDirection/OnClickNext");
        pilot.WaitSeconds(1f);
        ReadNews(pilot);
    }
}
