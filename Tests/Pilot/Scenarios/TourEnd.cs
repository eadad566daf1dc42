/*
 * Plays a paid tour round, lets a day pass between two logins, and checks that the end of the tour
 * pays the gold its ranking reward names. Run borrows the way to the first tee from TourRound,
 * then follows the end popups into the next tour. OpenRanking is used for the places in both
 * tours.
 */
using NetMessage;
using Q4;
using static Plumefrolic.Pilot.PlayerMoney;

namespace Plumefrolic.Pilot;

/// <summary>Lets a day pass, and checks how the tour has ended and where the next one leads.</summary>
sealed class TourEnd : Scenario
{
    public override string Name => "tour-end";

    public override string Summary => "the end of a tour: its best three, the pay, and the next tour";

    static UICompetition? Menu => UIWindowManager.Instance?.GetMenu<UICompetition>();

    public override string Run(GamePilot pilot)
    {
        var clock = new AdjustableClock();
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        TourRound.TeeOff(pilot);
        CommonSteps.PlayPaidRound(pilot);
        pilot.WaitUntil("the ranks are shown", static () => Menu is { m_currentState: UICompetition.STATE.MAIN });
        // Read after the round is over, so that the later difference holds the tour's pay and not
        // the round's.
        uint goldBefore = Gold;

        pilot.Quit();
        // The day passes while the player is out of the game, so the next login meets a tour that
        // has ended.
        clock.Offset += TimeSpan.FromDays(1);
        CommonSteps.ReturnToLobby(pilot);
        CommonSteps.EnterTour(pilot);
        pilot.WaitUntil("the best three are named", static () => UIWindowManager.Instance?.GetPopup<UICompetitionEndPopup>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("best-three");
        pilot.WaitUntil("the pay is shown",
            static () => Menu is { m_currentState: UICompetition.STATE.FINAL, m_Final.btnNext.Interactable: true });
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("pay");
        // The amounts are unsigned: a fall from 500 to 400 would give 4294967196, which the
        // comparison below then refuses.
        uint paidGold = Gold - goldBefore;
        // Zero is refused on its own, for a reward of 0 would equal it. A missing EndReward makes
        // the right side null, which differs from any amount and so fails too.
        if (paidGold == 0 || paidGold != CCompetitionManager.Instance.EndReward?.rankingReward.itemCount)
            throw new PilotException($"The tour paid {paidGold} gold.");
        pilot.WaitSeconds(3f);
        CommonSteps.CloseNewsPopups(pilot);
        OpenRanking(pilot, "places");
        pilot.Tap("RestartCompetitionButtonAction");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("tier");
        pilot.Tap("RestartCompetitionButtonAction");
        pilot.WaitUntil("the next tour begins", static () => Menu is { m_currentState: UICompetition.STATE.MAIN });
        pilot.WaitSeconds(1f);
        pilot.TakePicture("next-tour");
        OpenRanking(pilot, "new-places");
        return $"{paidGold} gold, then {UICompetitionUtil.GetGradeTierText(CCompetitionManager.Instance.CompetitionInfo)}";
    }

    static void OpenRanking(GamePilot pilot, string picture)
    {
        pilot.Tap("RankButtonAction");
        pilot.WaitSeconds(1f);
        pilot.TakePicture(picture);
        UICompetitionRank ranking = UIWindowManager.Instance!.GetPopup<UICompetitionRank>()!;
        // Jumps to the end of the list without gliding, so that the second picture shows the last
        // places.
        ranking.m_Ranks.m_List.MoveIndex(SIZE_DEFINE.MAX_TOUR_RANK_COUNT, lerp: false);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture($"{picture}-last");
        ranking.OnClose();
        pilot.WaitSeconds(0.5f);
    }
}
