using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Enters the tour, plays a round, and checks the player's new place among the rivals, also after a restart.</summary>
sealed class TourRound : Scenario
{
    public override string Name => "tour";

    public override string Summary => "a new player's first tour round, its pay and its rank, found again at the next login";

    static CCompetitionRankInfo? Own => CCompetitionManager.Instance.GetCompetitionMyRankInfo();

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D04, "Larks");
        TeeOff(pilot);
        Newcomer.PlayPaidRound(pilot);
        WaitForRanks(pilot, "ranked");
        (int rank, var found) = (Own!.rank, Belongings);

        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        LookAtRecords(pilot);
        Newcomer.EnterTour(pilot);
        WaitForRanks(pilot, "ranked-again");
        if (Belongings != found) throw new PilotFault($"{found} became {Belongings}.");
        return $"rank {rank} with {found.Score}, {found.Gold} gold";
    }

    static (short Score, uint Gold, uint Gems, uint Exp, int GolferExp) Belongings
    {
        get
        {
            CAccountLevelData.ACCOUNTINFO account = CAccountLevelData.Instance.AccountInfo;
            int learned = (int)CharacterSlotManager.Instance.GetHaveCharacterSlot(eCHAR_TYPE.D04)!.exp;
            return (Own!.tourScore, account.GetMoneyByType(eITEM_TYPE.GOLD, -1), account.GetMoneyByType(eITEM_TYPE.CASH, -1),
                account.PlayerAccountExp, learned);
        }
    }

    /// <summary>Goes from the lobby to the first tee of a new player's tour.</summary>
    public static void TeeOff(GamePilot pilot)
    {
        pilot.Picture("lobby");
        Newcomer.EnterTour(pilot);
        pilot.Until("a tour begins", static () => UIWindowManager.Instance?.GetPopup<UICompetitionStartPopup>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("welcome");
        WaitForRanks(pilot, "tour");
        pilot.Tap("OnTouchLeagueInfo");
        pilot.Until("all tiers are shown", static () => UIWindowManager.Instance?.GetPopup<UICompetitionLeagueInfoPopup>() is not null);
        pilot.Seconds(0.5f);
        pilot.Picture("tiers");
        UIWindowManager.Instance!.GetPopup<UICompetitionLeagueInfoPopup>()!.OnClose();
        pilot.Seconds(0.5f);
        eCHAR_TYPE leader = CharacterSlotManager.Instance.m_leaderCharacter;
        pilot.Tap("ChangeTeam");
        pilot.Until("the golfers can be chosen", static () => UIWindowManager.Instance?.GetPopup<UI_PopupCharacterSelect>() is not null);
        pilot.Seconds(0.5f);
        pilot.Tap($"Choose{leader}");
        pilot.Picture("team");
        pilot.Tap("OnClickDecision");
        pilot.Until("they are chosen", () => CharacterDeckManager.Instance.Data.GetDeck(eDeckType.competition).SequenceEqual([leader]));
        pilot.Seconds(0.5f);
        pilot.Tap("StartCompetitionIngame");
        pilot.Until("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
    }

    static void LookAtRecords(GamePilot pilot)
    {
        pilot.Seconds(2f);
        for (; UIWindowManager.Instance?.GetPopup<UI_PridePopup>() is not null; pilot.Seconds(1f)) pilot.Press(Key.Back);
        pilot.Tap("Profile");
        pilot.Until("the records are there", static () => UIWindowManager.Instance?.GetPopup<UI_ProfilePopup>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("records");
        if (UIWindowManager.Instance!.GetPopup<UI_ProfilePopup>()!.m_InfoPanel.m_LongestDrive.text == "-")
            throw new PilotFault("The drives weren't recorded.");
        pilot.Press(Key.Back);
        pilot.Seconds(0.5f);
    }

    static void WaitForRanks(GamePilot pilot, string picture)
    {
        pilot.Until("the ranks are shown",
            static () => UIWindowManager.Instance?.GetMenu<UICompetition>() is { m_currentState: UICompetition.STATE.MAIN });
        pilot.Seconds(1f);
        pilot.Picture(picture);
    }
}
