using NetMessage;
using Q4;
using static Plumefrolic.Pilot.Purse;

namespace Plumefrolic.Pilot;

/// <summary>Lets a day pass, and checks how the tour has ended and where the next one leads.</summary>
sealed class TourEnd : Scenario
{
    public override string Name => "tour-end";

    public override string Summary => "the end of a tour: its best three, the pay, and the next tour";

    static UICompetition? Menu => UIWindowManager.Instance?.GetMenu<UICompetition>();

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        TourRound.TeeOff(pilot);
        Newcomer.PlayPaidRound(pilot);
        pilot.Until("the ranks are shown", static () => Menu is { m_currentState: UICompetition.STATE.MAIN });
        uint gold = Gold;

        pilot.Quit();
        clock.Leap += TimeSpan.FromDays(1);
        Newcomer.ReturnToLobby(pilot);
        Newcomer.EnterTour(pilot);
        pilot.Until("the best three are named", static () => UIWindowManager.Instance?.GetPopup<UICompetitionEndPopup>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("best-three");
        pilot.Until("the pay is shown",
            static () => Menu is { m_currentState: UICompetition.STATE.FINAL, m_Final.btnNext.Interactable: true });
        pilot.Seconds(0.5f);
        pilot.Picture("pay");
        uint paid = Gold - gold;
        if (paid == 0 || paid != CCompetitionManager.Instance.EndReward?.rankingReward.itemCount)
            throw new PilotFault($"The tour paid {paid} gold.");
        pilot.Seconds(3f);
        Newcomer.CloseNews(pilot);
        LookAtPlaces(pilot, "places");
        pilot.Tap("RestartCompetitionButtonAction");
        pilot.Seconds(0.5f);
        pilot.Picture("tier");
        pilot.Tap("RestartCompetitionButtonAction");
        pilot.Until("the next tour begins", static () => Menu is { m_currentState: UICompetition.STATE.MAIN });
        pilot.Seconds(1f);
        pilot.Picture("next-tour");
        LookAtPlaces(pilot, "new-places");
        return $"{paid} gold, then {UICompetitionUtil.GetGradeTierText(CCompetitionManager.Instance.CompetitionInfo)}";
    }

    static void LookAtPlaces(GamePilot pilot, string picture)
    {
        pilot.Tap("RankButtonAction");
        pilot.Seconds(1f);
        pilot.Picture(picture);
        UICompetitionRank list = UIWindowManager.Instance!.GetPopup<UICompetitionRank>()!;
        list.m_Ranks.m_List.MoveIndex(SIZE_DEFINE.MAX_TOUR_RANK_COUNT, lerp: false);
        pilot.Seconds(0.5f);
        pilot.Picture($"{picture}-last");
        list.OnClose();
        pilot.Seconds(0.5f);
    }
}
