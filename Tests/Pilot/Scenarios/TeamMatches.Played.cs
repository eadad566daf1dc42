using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <content>The matches themselves: one is watched and won, the other one is interrupted twice and lost.</content>
sealed partial class TeamMatches
{
    static TeamMatchLocalSaveData SavedMatch => TeamMatchModeDataManager.Instance.SaveData;

    static void WinMatch(GamePilot pilot)
    {
        StartMatch(pilot);
        SendTeam(pilot, isWon: true);
        WatchMatch(pilot);
        CancelGivingUp(pilot);
        CloseResult(pilot, "won");
    }

    /// <summary>
    /// The game ends twice on the way, first before it knows that the match has begun, and continues the match each time.
    /// </summary>
    static void LoseMatch(GamePilot pilot)
    {
        int ticketsBefore = MatchManager.GetTeamMatchTicketCount();
        StartWithAnyCourse(pilot);
        pilot.WaitUntil("the match has been requested",
            static () => SavedMatch.ContinueType == TeamMatchLocalSaveData.eCONTINUE_TYPE.READY);
        pilot.BlockUntilRoundIsOpen();
        pilot.Quit();
        CommonSteps.ReturnToRound(pilot);
        pilot.WaitUntil("the golfers can be chosen", static () => IsChoosingGolfers, 60f);
        if (MatchManager.GetTeamMatchTicketCount() != ticketsBefore - 1)
            throw new PilotException("The match has cost more than its ticket.");
        SendTeam(pilot, isWon: false);
        pilot.Tap("OnFast");
        pilot.WaitUntil("a hole is shown", static () => SavedMatch.PlayHoleCount == 1, 120f);
        pilot.Quit();
        CommonSteps.ReturnToRound(pilot);
        pilot.WaitUntil("the broadcast goes on", static () => Windows.GetMenu<UI_TeamMatchInGame>() is { CurrentHole: 1 }, 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("second-hole");
        SavedMatch.PlayHoleCount = SavedMatch.BlueData.ShotDatas.Count - 1; // this hole is the last
        CloseResult(pilot, "lost");
    }

    static bool IsChoosingGolfers => Windows.GetPopup<UITeamMatchSelectPopup>()?.m_memberSelect.Object.Active == true;

    static void StartMatch(GamePilot pilot)
    {
        StartWithAnyCourse(pilot);
        pilot.WaitUntil("the match has begun", static () => IsChoosingGolfers);
        CheckFriendlyMatchesBlocked();
    }

    /// <summary>Uses the ticket of a team in the list, without comparing the teams first.</summary>
    static void StartWithAnyCourse(GamePilot pilot)
    {
        pilot.WaitUntil("teams to play are listed", static () => GetTeams().Count >= 5 && UIWaitBox.Instance?.Object.Active != true);
        pilot.WaitSeconds(0.5f);
        pilot.Tap($"{GetTeams()[1].Object.Name}/Ticket");
        pilot.WaitUntil("a course can be chosen", static () => Windows.GetPopup<UITeamMatchSelectPopup>() is not null);
        pilot.WaitSeconds(0.8f);
        pilot.Tap("OnClickFinish");
    }

    /// <summary>Friendly matches must be blocked now, because leaving would lose the match.</summary>
    static void CheckFriendlyMatchesBlocked()
    {
        if (!FriendlyMatchManager.Instance.IsImPossibleFriendlyMatchPlay())
            throw new PilotException("The player can leave a running match for a friendly one.");
    }

    static void SendTeam(GamePilot pilot, bool isWon)
    {
        pilot.WaitUntil("the other team is known", static () => UIWaitBox.Instance?.Object.Active != true);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("AutoDeploy");
        pilot.WaitUntil("both teams are complete",
            static () => Windows.GetPopup<UITeamMatchSelectPopup>()?.m_memberSelect.m_GameStartBtn.Interactable == true);
        pilot.Tap("GameStart");
        pilot.WaitUntil("the teams meet", static () => Windows.GetMenu<UI_TeamMatchInGameReady>() is not null);
        pilot.WaitSeconds(1.5f);
        if (isWon) pilot.TakePicture("ready");
        pilot.WaitUntil("the match has been simulated",
            static () => SavedMatch.ContinueType == TeamMatchLocalSaveData.eCONTINUE_TYPE.INGAME, 60f);
        SwapHoles(isWon);
        pilot.WaitUntil("the broadcast runs", static () => Windows.GetMenu<UI_TeamMatchInGame>() is not null);
        pilot.WaitSeconds(1f);
    }

    /// <summary>The last hole ends while the player is asked whether to give up. The result must wait for the answer.</summary>
    static void CancelGivingUp(GamePilot pilot)
    {
        pilot.Tap("GiveUp");
        pilot.WaitUntil("the price of leaving is shown", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        SavedMatch.PlayHoleCount = SavedMatch.BlueData.ShotDatas.Count;
        pilot.WaitSeconds(9f);
        if (Windows.GetPopup<UI_TeamMatchInGame_Result>() is not null) throw new PilotException("The match has ended behind the question.");
        pilot.Press(Key.Back);
    }

    static void CloseResult(GamePilot pilot, string name)
    {
        pilot.WaitUntil($"the match is {name}", static () => Windows.GetPopup<UI_TeamMatchInGame_Result>() is not null, 90f);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture(name);
        pilot.Tap("UI_TEAMMATCH_RESULT/OnClose");
    }

    /// <summary>Gives the better holes to the team that should win.</summary>
    static void SwapHoles(bool isWon)
    {
        (List<TeamMatchShotData> ownHoles, List<TeamMatchShotData> otherHoles) = (SavedMatch.BlueData.ShotDatas,
            SavedMatch.RedData.ShotDatas);
        for (int hole = 0; hole < ownHoles.Count; hole++)
            if (SavedMatch.GetHoleResult(hole) == (isWon ? eRESULT.LOSE : eRESULT.WINNER) && hole % 4 != 0)
                (ownHoles[hole], otherHoles[hole]) = (otherHoles[hole], ownHoles[hole]);
        if (isWon) AddChipIn(ownHoles[0]);
    }

    /// <summary>Lets the drive hit a skill box, and the next stroke use the skill for a chip-in.</summary>
    static void AddChipIn(TeamMatchShotData hole)
    {
        hole.Skill = SKILL.TORNADO;
        hole.ShotDatas = [hole.ShotDatas[0], hole.ShotDatas[1]];
        (hole.ShotDatas[1].ShotInfoType, hole.ShotDatas[1].SkillUse, hole.ShotDatas[1].EndPos) =
            (eShotInfoType.CHIP_IN, true, hole.MatchShotBase.HolePos);
    }

    static void WatchMatch(GamePilot pilot)
    {
        CheckFriendlyMatchesBlocked();
        pilot.TakePicture("first-hole");
        pilot.WaitSeconds(1.7f);
        pilot.TakePicture("in-flight");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("landed");
        pilot.WaitUntil("a chip-in is reported", static () => Windows.GetMenu<UI_TeamMatchInGame>()!.m_BlueSimulator.m_Feed.Object.Active,
            60f);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("chip-in");
        pilot.Tap("OnFast");
        pilot.Tap("OnFast");
        pilot.WaitUntil("a hole is over", static () => SavedMatch.PlayHoleCount == 1, 120f);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("hole-over");
        pilot.Tap("Card");
        pilot.Tap("BlueInfo");
        pilot.WaitSeconds(2f);
        pilot.TakePicture("card");
        pilot.WaitUntil("another hole is over", static () => SavedMatch.PlayHoleCount == 2, 120f);
    }
}
