/*
 * Plays a new player's first tour round and checks that score, gold, gems and experience are the
 * same after a new login. Run takes the Results once the ranks are shown, leaves, comes back,
 * looks at the profile and takes them again. TeeOff is public because the scenario for the tour's
 * end starts the same way. WaitForRanks is the common gate: the own rank is read only after it.
 */
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Enters the tour, plays a round, and checks the player's new place among the rivals, also after a restart.</summary>
sealed class TourRound : Scenario
{
    public override string Name => "tour";

    public override string Summary => "a new player's first tour round, its pay and its rank, found again at the next login";

    static CCompetitionRankInfo? OwnRank => CCompetitionManager.Instance.GetCompetitionMyRankInfo();

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D04, "Larks");
        TeeOff(pilot);
        CommonSteps.PlayPaidRound(pilot);
        // The ranks must be on the screen first, because the next line reads OwnRank as if it
        // can't be null.
        WaitForRanks(pilot, "ranked");
        (int rank, var resultsBefore) = (OwnRank!.rank, Results);

        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        OpenProfile(pilot);
        CommonSteps.EnterTour(pilot);
        WaitForRanks(pilot, "ranked-again");
        // Tuples are compared value by value, so a change in any one of the five fails the run,
        // and the message shows both sets.
        if (Results != resultsBefore) throw new PilotException($"{resultsBefore} became {Results}.");
        return $"rank {rank} with {resultsBefore.Score}, {resultsBefore.Gold} gold";
    }

    /// <summary>
    /// Reads everything afresh at each call, so a kept copy stays as it was while the managers are
    /// filled again after the login.
    /// </summary>
    static (short Score, uint Gold, uint Gems, uint Exp, int GolferExp) Results
    {
        get
        {
            CAccountLevelData.ACCOUNTINFO account = CAccountLevelData.Instance.AccountInfo;
            // The golfer asked for here must be the one Run enters the lobby with; another type
            // may have no slot, and the lookup would then fail on null.
            int golferExp = (int)CharacterSlotManager.Instance.GetHaveCharacterSlot(eCHAR_TYPE.D04)!.exp;
            return (OwnRank!.tourScore, account.GetMoneyByType(eITEM_TYPE.GOLD, -1), account.GetMoneyByType(eITEM_TYPE.CASH, -1),
                account.PlayerAccountExp, golferExp);
        }
    }

    /// <summary>Goes from the lobby to the first tee of a new player's tour.</summary>
    public static void TeeOff(GamePilot pilot)
    {
        pilot.TakePicture("lobby");
        CommonSteps.EnterTour(pilot);
        pilot.WaitUntil("a tour begins", static () => UIWindowManager.Instance?.GetPopup<UICompetitionStartPopup>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("welcome");
        WaitForRanks(pilot, "tour");
        pilot.Tap("OnTouchLeagueInfo");
        pilot.WaitUntil("all tiers are shown", static () => UIWindowManager.Instance?.GetPopup<UICompetitionLeagueInfoPopup>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("tiers");
        UIWindowManager.Instance!.GetPopup<UICompetitionLeagueInfoPopup>()!.OnClose();
        pilot.WaitSeconds(0.5f);
        // Kept before the choice is opened, since both the tap on the golfer and the check of the
        // deck need the same one.
        eCHAR_TYPE leader = CharacterSlotManager.Instance.m_leaderCharacter;
        pilot.Tap("ChangeTeam");
        pilot.WaitUntil("the golfers can be chosen",
            static () => UIWindowManager.Instance?.GetPopup<UI_PopupCharacterSelect>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.Tap($"Choose{leader}");
        pilot.TakePicture("team");
        pilot.Tap("OnClickDecision");
        // The deck must hold exactly the leader. An empty deck, or one with a second golfer, keeps
        // the wait going, so the round can't start with another team.
        pilot.WaitUntil("they are chosen", () => CharacterDeckManager.Instance.Data.GetDeck(eDeckType.competition).SequenceEqual([leader]));
        pilot.WaitSeconds(0.5f);
        pilot.Tap("StartCompetitionIngame");
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
    }

    static void OpenProfile(GamePilot pilot)
    {
        pilot.WaitSeconds(2f);
        // There may be several of these popups or none. Back is pressed for each one, with a
        // second between for the next to show; without this they would lie over the profile
        // button.
        for (; UIWindowManager.Instance?.GetPopup<UI_PridePopup>() is not null; pilot.WaitSeconds(1f)) pilot.Press(Key.Back);
        pilot.Tap("Profile");
        pilot.WaitUntil("the records are there", static () => UIWindowManager.Instance?.GetPopup<UI_ProfilePopup>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("records");
        // A dash is what the panel shows for no drive. A round has been played by now, so it means
        // that the record didn't come back with the login.
        if (UIWindowManager.Instance!.GetPopup<UI_ProfilePopup>()!.m_InfoPanel.m_LongestDrive.text == "-")
            throw new PilotException("The drives weren't recorded.");
        pilot.Press(Key.Back);
        pilot.WaitSeconds(0.5f);
    }

    static void WaitForRanks(GamePilot pilot, string picture)
    {
        pilot.WaitUntil("the ranks are shown",
            static () => UIWindowManager.Instance?.GetMenu<UICompetition>() is { m_currentState: UICompetition.STATE.MAIN });
        pilot.WaitSeconds(1f);
        pilot.TakePicture(picture);
    }
}
