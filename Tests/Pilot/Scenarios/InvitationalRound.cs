using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// Enters the open invitational, plays one of its rounds, finds the same place after the next login, and is paid a week later.
/// </summary>
sealed class InvitationalRound : Scenario
{
    public override string Name => "invitational";

    public override string Summary => "a round of the open invitational, the place that it leads to, and the prizes at the week's end";

    static OpenInvitationalManager InvitationalManager => OpenInvitationalManager.Instance;

    static UI_OpenInvitational? Menu => UIWindowManager.Instance?.GetMenu<UI_OpenInvitational>();

    public override string Run(GamePilot pilot)
    {
        var clock = new AdjustableClock();
        clock.AdvanceTo(DayOfWeek.Monday); // tries are restored after the first day
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        OpenInvitational(pilot);
        WaitForWelcome(pilot);
        pilot.TakePicture("welcome");
        WaitForRanks(pilot, "invited");
        pilot.Tap("AboutInvitational");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("how");
        pilot.Tap("OnClickClose");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("LastPrizes");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("places-pay");
        pilot.Tap("TabSpecial");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("prizes");
        pilot.Tap("OnClose");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("AllPlaces");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("places");
        pilot.Tap("OnClose");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("ShowHoles");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("holes");
        pilot.Tap("OnClickClose");
        pilot.WaitSeconds(0.5f);
        Menu!.m_startButtons[1].OnTouchStart();
        pilot.WaitSeconds(1f);
        pilot.TakePicture("first-round");
        pilot.Tap("OnClickGoOn");
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
        CommonSteps.PlayPaidRound(pilot);
        WaitForRanks(pilot, "ranked");
        (int rank, int score) = (InvitationalManager.MyRank, InvitationalManager.MainInfo.roundInfos[1].score);
        if (rank == 0) throw new PilotException("The round doesn't count.");

        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        OpenInvitational(pilot);
        WaitForRanks(pilot, "again");
        if (InvitationalManager.MainInfo.roundInfos[1].score != score) throw new PilotException("The round is lost.");

        pilot.Quit();
        clock.Offset += TimeSpan.FromDays(7);
        CommonSteps.ReturnToLobby(pilot);
        OpenInvitational(pilot);
        pilot.WaitUntil("the week's prizes are shown", static () =>
            UIWindowManager.Instance?.GetPopup<UI_OpenInvitationalEndPopup>() is not null);
        pilot.WaitSeconds(3f);
        pilot.TakePicture("paid");
        pilot.Tap("OnTouchNextState");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("prizes");
        while (Engine.SceneObject.Find("TakePrize") is not null)
        {
            pilot.Tap("TakePrize");
            pilot.WaitSeconds(1f);
            pilot.TakePicture("prize-taken");
            UIWindowManager.Instance!.GetPopup<UI_RewardPopup>()!.OnClose();
            pilot.WaitSeconds(0.5f);
        }
        pilot.Tap("OnTouchNextState");
        WaitForWelcome(pilot);
        pilot.Tap(nameof(UI_OpenInvitationalStartPopup));
        WaitForRanks(pilot, "next-week");
        return $"rank {rank} with {CUtil.GetParText(score)}";
    }

    static void OpenInvitational(GamePilot pilot)
    {
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TOUR_OPEN_INVITATIONAL);
    }

    /// <summary>Waits for the message at the beginning of each week.</summary>
    static void WaitForWelcome(GamePilot pilot)
    {
        pilot.WaitUntil("the week's greeting is shown", static () =>
            UIWindowManager.Instance?.GetPopup<UI_OpenInvitationalStartPopup>() is not null);
        pilot.WaitSeconds(1f);
    }

    static void WaitForRanks(GamePilot pilot, string picture)
    {
        pilot.WaitUntil("the ranks are shown", static () => Menu is { m_mainObj.Active: true });
        pilot.WaitSeconds(1f);
        pilot.TakePicture(picture);
    }
}
