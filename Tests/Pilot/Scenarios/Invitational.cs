using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Enters the open invitational, plays one of its rounds, and finds the place again at the next login.</summary>
sealed class Invitational : Scenario
{
    public override string Name => "invitational";

    public override string Summary => "a round of the open invitational, and the place that it leads to, found again at the next login";

    static OpenInvitationalManager Event => OpenInvitationalManager.Instance;

    static UI_OpenInvitational? Menu => UIWindowManager.Instance?.GetMenu<UI_OpenInvitational>();

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        Enter(pilot, "invited");
        Menu!.m_startButtons[1].OnTouchStart();
        pilot.Until("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
        Newcomer.PlayPaidRound(pilot);
        pilot.Until("the ranks are shown", static () => Menu is { m_mainObj.Active: true });
        pilot.Seconds(1f);
        pilot.Picture("ranked");
        (int rank, int score) = (Event.MyRank, Event.MainInfo.roundInfos[1].score);
        if (rank == 0) throw new PilotFault("The round doesn't count.");

        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        Enter(pilot, "again");
        if (Event.MainInfo.roundInfos[1].score != score) throw new PilotFault("The round is lost.");
        return $"rank {rank} with {CUtil.GetParText(score)}";
    }

    static void Enter(GamePilot pilot, string picture)
    {
        pilot.Seconds(1f);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TOUR_OPEN_INVITATIONAL);
        pilot.Until("the ranks are shown", static () => Menu is { m_mainObj.Active: true });
        pilot.Seconds(1f);
        pilot.Picture(picture);
    }
}
