using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Joins a clan that is working on a mission, returns when it is complete, is paid like everybody, and buys the last item of an offer.
/// </summary>
sealed class ClanPay : Scenario
{
    const int LastBox = 3246;

    public override string Name => "club-pay";

    public override string Summary => "a clan completes its missions: the coins come by mail, and buy the last box";

    static ClanManager Clans => ClanManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        if (clock.GetUtcNow().DayOfWeek == DayOfWeek.Sunday) clock.LeapTo(DayOfWeek.Monday);
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CNetwork.Instance.GAME_REQ_CLUB_MEMBER_JOIN(1, JOIN_TYPE.FREE);
        pilot.Until("the player is in the clan", static () => Clans.HasMyClan());
        LookAtWork(pilot, eCO_OP_MISSION_STATE.PROGRESS);
        pilot.Picture("work");

        pilot.Give((eITEM_TYPE.CLUB_COIN, 160, 0));
        clock.LeapTo(DayOfWeek.Sunday);
        if (clock.GetUtcNow().Hour == 23) clock.Leap -= TimeSpan.FromHours(1); // in the week's last hour, the results are counted
        Newcomer.ReturnToLobby(pilot);
        LookAtWork(pilot, eCO_OP_MISSION_STATE.REST);
        pilot.Until("there are coins", static () => Clans.HasMissionReward);
        pilot.Picture("done");
        pilot.Tap(SceneObject.Find("Line1") is null ? "Line2" : "Line1"); // one of them may be shown large, and can't be touched
        pilot.Until("a message says that the time is up",
            static () => Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText("CLAN_MISSION_14"));
        int pay = Clans.CurrentCoOpMissionCoin;
        pilot.Tap("TakeCoins");
        pilot.Until("the coins are in the mail", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        pilot.Seconds(0.6f);
        pilot.Picture("paid");
        pilot.Tap("OnClickConfirm");
        pilot.Until("no coins are left to take", static () => !Clans.HasMissionReward);
        pilot.Seconds(0.6f);
        pilot.Tap("WhoHelped");
        pilot.Until("the completed steps are listed", static () => Clans.CoOpMissionLogs.Count > 0);
        ClanLife.Settle(pilot);
        pilot.Tap("PageLogs");
        pilot.Seconds(0.6f);
        pilot.Picture("steps");
        Windows.GetPopup<UI_ClanProgressPopup>()!.OnClose();
        pilot.Seconds(0.6f);
        LookAtRules(pilot);
        BuyLastBox(pilot);
        return $"{pay} clan coins in the mail";
    }

    static void LookAtWork(GamePilot pilot, eCO_OP_MISSION_STATE state)
    {
        pilot.Seconds(1f);
        MenuTour.PutGreetingsAway(pilot);
        Windows.ChangeMenu(eMENU_MODE.CLAN, new Metadata { { "TAB", TAB_DEFINE.CoOpMission } });
        pilot.Until("the clan's missions are shown", () => Clans.CoOpMissions.Count > 0 && Clans.MissionMoment.State == state);
        pilot.Seconds(1f);
    }

    /// <summary>A normal member can't change who may write on the board, and is told so.</summary>
    static void LookAtRules(GamePilot pilot)
    {
        pilot.Tap("UI_Clan_New/ClanNotice");
        ClanLife.Settle(pilot);
        pilot.Tap("BoardOption");
        pilot.Until("the board has rules", static () => Windows.GetPopup<UI_ClanNoticeOption>() is not null);
        pilot.Seconds(0.5f);
        pilot.Tap("NotYours");
        pilot.Seconds(0.6f);
        pilot.Picture("rules");
    }

    static void BuyLastBox(GamePilot pilot)
    {
        uint before = Purse.ClanCoins;
        pilot.Tap("UI_Clan_New/Shop");
        pilot.Seconds(0.6f);
        pilot.Tap($"Goods{LastBox}");
        pilot.Seconds(0.6f);
        pilot.Picture("box");
        pilot.Buy();
        pilot.Until("the box is paid for", () => Purse.ClanCoins < before);
        pilot.Seconds(1.5f);
        pilot.Picture("bought");
        while (Windows.MostSignificantPopup is { } news)
        {
            news.OnClose();
            pilot.Seconds(0.6f);
        }
        pilot.Picture("sold-out");
    }
}
