using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Joins a clan that is working on a mission, returns when it is complete, is paid like everybody, and buys the last item of an offer.
/// </summary>
sealed class ClanRewards : Scenario
{
    const int LastBoxOffer = 3246;

    public override string Name => "club-pay";

    public override string Summary => "a clan completes its missions: the coins come by mail, and buy the last box";

    static ClanManager Clans => ClanManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot)
    {
        var clock = new AdjustableClock();
        if (clock.GetUtcNow().DayOfWeek == DayOfWeek.Sunday) clock.AdvanceTo(DayOfWeek.Monday);
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CNetwork.Instance.GAME_REQ_CLUB_MEMBER_JOIN(1, JOIN_TYPE.FREE);
        pilot.WaitUntil("the player is in the clan", static () => Clans.HasMyClan());
        OpenMissions(pilot, eCO_OP_MISSION_STATE.PROGRESS);
        pilot.TakePicture("work");

        pilot.GiveItems((eITEM_TYPE.CLUB_COIN, 160, 0));
        clock.AdvanceTo(DayOfWeek.Sunday);
        if (clock.GetUtcNow().Hour == 23) clock.Offset -= TimeSpan.FromHours(1); // in the week's last hour, the results are counted
        CommonSteps.ReturnToLobby(pilot);
        OpenMissions(pilot, eCO_OP_MISSION_STATE.REST);
        pilot.WaitUntil("there are coins", static () => Clans.HasMissionReward);
        pilot.TakePicture("done");
        pilot.Tap(SceneObject.Find("Line1") is null ? "Line2" : "Line1"); // one of them may be shown large, and can't be touched
        pilot.WaitUntil("a message says that the time is up",
            static () => Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText("CLAN_MISSION_14"));
        int pay = Clans.CurrentCoOpMissionCoin;
        pilot.Tap("TakeCoins");
        pilot.WaitUntil("the coins are in the mail", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("paid");
        pilot.Tap("OnClickConfirm");
        pilot.WaitUntil("no coins are left to take", static () => !Clans.HasMissionReward);
        pilot.WaitSeconds(0.6f);
        pilot.Tap("WhoHelped");
        pilot.WaitUntil("the completed steps are listed", static () => Clans.CoOpMissionLogs.Count > 0);
        ClanLife.WaitForServer(pilot);
        pilot.Tap("PageLogs");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("steps");
        Windows.GetPopup<UI_ClanProgressPopup>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        ReadBoardRules(pilot);
        BuyLastBox(pilot);
        return $"{pay} clan coins in the mail";
    }

    static void OpenMissions(GamePilot pilot, eCO_OP_MISSION_STATE state)
    {
        pilot.WaitSeconds(1f);
        MenuTour.CloseGreetings(pilot);
        Windows.ChangeMenu(eMENU_MODE.CLAN, new Metadata { { "TAB", TAB_DEFINE.CoOpMission } });
        pilot.WaitUntil("the clan's missions are shown", () => Clans.CoOpMissions.Count > 0 && Clans.MissionStatus.State == state);
        pilot.WaitSeconds(1f);
    }

    /// <summary>A normal member can't change who may write on the board, and is told so.</summary>
    static void ReadBoardRules(GamePilot pilot)
    {
        pilot.Tap("UI_Clan_New/ClanNotice");
        ClanLife.WaitForServer(pilot);
        pilot.Tap("BoardOption");
        pilot.WaitUntil("the board has rules", static () => Windows.GetPopup<UI_ClanNoticeOption>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("NotYours");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("rules");
    }

    static void BuyLastBox(GamePilot pilot)
    {
        uint coinsBefore = PlayerMoney.ClanCoins;
        pilot.Tap("UI_Clan_New/Shop");
        pilot.WaitSeconds(0.6f);
        pilot.Tap($"Goods{LastBoxOffer}");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("box");
        pilot.ConfirmPurchase();
        pilot.WaitUntil("the box is paid for", () => PlayerMoney.ClanCoins < coinsBefore);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("bought");
        while (Windows.MostSignificantPopup is { } popup)
        {
            popup.OnClose();
            pilot.WaitSeconds(0.6f);
        }
        pilot.TakePicture("sold-out");
    }
}
