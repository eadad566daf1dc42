using System.Numerics;
using Engine;
using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Pilot;

/// <summary>Signs up for a season of clan wars, looks at all its boards, and returns when the game and the season are over.</summary>
sealed class ClanWarSeason : Scenario
{
    public override string Name => "war-season";

    public override string Summary => "a season of clan wars: signing up the gear, the boards, and the results of a game and of the season";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static Q4.ClanWarManager War => Q4.ClanWarManager.Instance;

    public override string Run(GamePilot pilot)
    {
        AdjustableClock clock = CreateClockDuringWar();
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CNetwork.Instance.GAME_REQ_CLUB_MEMBER_JOIN(1, JOIN_TYPE.FREE);
        pilot.WaitUntil("the player is in the clan", static () => Q4.ClanManager.Instance.HasMyClan());
        pilot.WaitUntil("the lobby shows how long the war lasts", static () => SceneObject.Find("WarRuns") is { ActiveInScene: true });
        pilot.TakePicture("it-runs");
        Windows.ChangeMenu(eMENU_MODE.CLAN, new Metadata { { "TAB", TAB_DEFINE.ClanWar } });
        SignUpGear(pilot);
        VisitBoards(pilot);
        int game = WarSchedule.At(GetTime(clock)).Game;
        AddScore(pilot, game - 1);
        AddScore(pilot, game);
        string result = ReturnForResult(pilot, clock, WarSchedule.GetResultTime(game), static () => Windows.GetPopup<UI_ClanWarResult>(),
            "game-result");
        pilot.WaitUntil("the second game's result follows the first", static () => Windows.GetPopup<UI_ClanWarResult>() is not null);
        Windows.GetPopup<UI_ClanWarResult>()!.OnClose();
        pilot.WaitSeconds(1f);
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("it-rests");
        string seasonResult = ReturnForResult(pilot, clock, WarSchedule.GetEnd(WarSchedule.GetSeason(game)),
            static () => Windows.GetPopup<UI_ClanWarSeasonResultPopup>(), "season-result");
        return $"{result}, {seasonResult}";
    }

    /// <summary>A clock that starts while a war is being played. At other times, the clans rest or look for opponents.</summary>
    public static AdjustableClock CreateClockDuringWar()
    {
        var clock = new AdjustableClock();
        while (WarSchedule.At(GetTime(clock)).GamePhase != eCLUB_WAR_GAME_PERIOD.PLAYING) clock.Offset += TimeSpan.FromHours(1);
        return clock;
    }

    static DateTime GetTime(TimeProvider clock) => clock.GetUtcNow().UtcDateTime;

    /// <summary>Sends the leader to a stage, on the stage's page.</summary>
    public static void SendLeaderToStage(GamePilot pilot) =>
        pilot.TapInTurn("NextGolfer", $"Choose{CharacterSlotManager.Instance.m_leaderCharacter}", "OnClickDecision");

    /// <summary>Signs up the golfers' gear in the clan's menu, and finds the map.</summary>
    public static void SignUpGear(GamePilot pilot)
    {
        pilot.WaitUntil("the gear can be signed up", static () => SceneObject.Find("WarSignUp") is { ActiveInScene: true });
        pilot.WaitSeconds(1f);
        pilot.TakePicture("gear");
        pilot.TapInTurn("TabD03", "GearForWar");
        Windows.GetPopup<UI_ClanWarGearChangePopup>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        pilot.TapInTurn("WarSignUp");
        Vector2 signatureCenter = UISpace.GetCenterPixel(SceneObject.Find("Signature")!.Rect);
        pilot.Drag(signatureCenter - new Vector2(120f, 10f), signatureCenter + new Vector2(120f, 20f));
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("signed");
        pilot.Tap("UI_POPUP_ClanWar_Form/OnClickConfirm");
        pilot.WaitUntil("the map is open", static () => War.IsClanWarGearRegister
            && SceneObject.Find("WarStage1") is { ActiveInScene: true });
        pilot.WaitSeconds(1f);
        pilot.TakePicture("map");
    }

    static void VisitBoards(GamePilot pilot)
    {
        pilot.TapInTurn("AllPlays");
        Windows.GetPopup<UI_ClanWarRecordPopup>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        pilot.TapInTurn("WarSeason", "UI_ClanWarSeasonRecord/Record", "UI_ClanWarSeasonRecord/Grade");
        Windows.GetPopup<UI_ClanWarSeasonInfoPopup>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        pilot.TapInTurn("WarRecords", "UI_POPUP_ClanWar_Record/PRE", "UI_POPUP_ClanWar_Record/OnClickPage", "SiftRecords",
            "FilterGolfer-1", "FilterGolfer1");
        Windows.GetPopup<UIPopupClanWarRecordFilter>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("sifted");
        Windows.GetPopup<UIPopupClanWarRecord>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        pilot.TapInTurn("WarRewards", "WarRewards", "WarStage2", "NextGolfer", "ChooseD03", "OnClickDecision");
        pilot.WaitUntil("the golfer is chosen", static () => Windows.GetPopup<UI_PopupCharacterSelect>() is null);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("stage");
        pilot.Press(Key.Back);
        pilot.WaitUntil("the way back leads to the map", static () => SceneObject.Find("WarStage2") is { ActiveInScene: true });
    }

    /// <summary>Adds a good round to the server's board, as if it had been played.</summary>
    static void AddScore(GamePilot pilot, int game)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(pilot.DataFolder, "server", "players.db")}");
        database.Open();
        WarScores.Add(database, game, new WarScore(1, LoginData.Instance.playerID, eCHAR_TYPE.D01, WarStages.Of(game)[0], -6));
    }

    /// <summary>Returns at a later time, and reads in the clan's menu what is over.</summary>
    static string ReturnForResult(GamePilot pilot, AdjustableClock clock, DateTime returnTime, Func<UIPopupBase?> findPopup, string picture)
    {
        pilot.Quit();
        clock.Offset += returnTime - GetTime(clock) + TimeSpan.FromMinutes(1);
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        MenuTour.CloseGreetings(pilot);
        Windows.ChangeMenu(eMENU_MODE.CLAN, new Metadata { { "TAB", TAB_DEFINE.ClanWar } });
        pilot.WaitUntil("the result is shown", () => findPopup() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture(picture);
        findPopup()!.OnClose();
        pilot.WaitSeconds(1f);
        pilot.TakePicture($"after-{picture}");
        return $"{PlayerMoney.ClanCoins} clan coins after the {picture}";
    }
}
