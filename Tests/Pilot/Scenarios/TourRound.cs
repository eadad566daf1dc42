using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Enters the tour, plays a round of it, and looks where it has led among the rivals, also after a new start.</summary>
sealed class TourRound : Scenario
{
    public override string Name => "tour";

    public override string Summary => "a new player's first tour round, its pay and its rank, found again at the next login";

    static CCompetitionRankInfo? Own => CCompetitionManager.Instance.GetCompetitionMyRankInfo();

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D04, "Larks");
        LookAtRanks(pilot, "tour");
        pilot.Tap("OnClickStart");
        pilot.Until("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
        Newcomer.PlayPaidRound(pilot);

        LookAtRanks(pilot, "ranked");
        (int rank, short score) = (Own!.rank, Own.tourScore);
        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        LookAtRanks(pilot, "ranked-again");
        if (Own!.tourScore != score) throw new PilotFault($"A score of {score} became {Own.tourScore}.");
        return $"rank {rank} with {score}";
    }

    static void LookAtRanks(GamePilot pilot, string picture)
    {
        pilot.Seconds(1f);
        pilot.Tap("OnClickTour");
        pilot.Until("the ranks are shown", static () => UIWindowManager.Instance?.GetPopup<UICompetition>() is { } tour && tour.m_rankSlots[0].Object.Active);
        pilot.Seconds(1f);
        pilot.Picture(picture);
    }
}
