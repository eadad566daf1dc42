using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <content>The matches themselves: one is watched and won, the other one is interrupted twice and lost.</content>
sealed partial class TeamMatches
{
    static TeamMatchLocalSaveData Played => TeamMatchModeDataManager.Instance.SaveData;

    static void Win(GamePilot pilot)
    {
        Begin(pilot);
        SendOut(pilot, wins: true);
        Watch(pilot);
        ThinkOfGivingUp(pilot);
        LeaveResult(pilot, "won");
    }

    /// <summary>
    /// The game ends twice on the way, first before it knows that the match has begun, and continues the match each time.
    /// </summary>
    static void Lose(GamePilot pilot)
    {
        int tickets = Match.GetTeamMatchTicketCount();
        DrawAnyCourse(pilot);
        pilot.Until("the match has been requested", static () => Played.ContinueType == TeamMatchLocalSaveData.eCONTINUE_TYPE.READY);
        pilot.AwaitUnheardRound();
        pilot.Quit();
        Newcomer.ReturnToRound(pilot);
        pilot.Until("the golfers can be chosen", static () => IsChoosing, 60f);
        if (Match.GetTeamMatchTicketCount() != tickets - 1) throw new PilotFault("The match has cost more than its ticket.");
        SendOut(pilot, wins: false);
        pilot.Tap("OnFast");
        pilot.Until("a hole is shown", static () => Played.PlayHoleCount == 1, 120f);
        pilot.Quit();
        Newcomer.ReturnToRound(pilot);
        pilot.Until("the broadcast goes on", static () => Windows.GetMenu<UI_TeamMatchInGame>() is { CurrentHole: 1 }, 60f);
        pilot.Seconds(1f);
        pilot.Picture("second-hole");
        Played.PlayHoleCount = Played.BlueData.ShotDatas.Count - 1; // this hole is the last
        LeaveResult(pilot, "lost");
    }

    static bool IsChoosing => Windows.GetPopup<UITeamMatchSelectPopup>()?.m_memberSelect.Object.Active == true;

    static void Begin(GamePilot pilot)
    {
        DrawAnyCourse(pilot);
        pilot.Until("the match has begun", static () => IsChoosing);
        StaysWithIt();
    }

    /// <summary>Uses the ticket of a team in the list, without comparing the teams first.</summary>
    static void DrawAnyCourse(GamePilot pilot)
    {
        pilot.Until("teams to play are listed", static () => Teams().Count >= 5 && UIWaitBox.Instance?.Object.Active != true);
        pilot.Seconds(0.5f);
        pilot.Tap($"{Teams()[1].Object.Name}/Ticket");
        pilot.Until("a course can be chosen", static () => Windows.GetPopup<UITeamMatchSelectPopup>() is not null);
        pilot.Seconds(0.8f);
        pilot.Tap("OnClickFinish");
    }

    /// <summary>Friendly matches must be blocked now, because leaving would lose the match.</summary>
    static void StaysWithIt()
    {
        if (!FriendlyMatchManager.Instance.IsImPossibleFriendlyMatchPlay())
            throw new PilotFault("The player can leave a running match for a friendly one.");
    }

    static void SendOut(GamePilot pilot, bool wins)
    {
        pilot.Until("the other team is known", static () => UIWaitBox.Instance?.Object.Active != true);
        pilot.Seconds(0.5f);
        pilot.Tap("AutoDeploy");
        pilot.Until("both teams are complete",
            static () => Windows.GetPopup<UITeamMatchSelectPopup>()?.m_memberSelect.m_GameStartBtn.Interactable == true);
        pilot.Tap("GameStart");
        pilot.Until("the teams meet", static () => Windows.GetMenu<UI_TeamMatchInGameReady>() is not null);
        pilot.Seconds(1.5f);
        if (wins) pilot.Picture("ready");
        pilot.Until("the match has been simulated", static () => Played.ContinueType == TeamMatchLocalSaveData.eCONTINUE_TYPE.INGAME, 60f);
        Arrange(wins);
        pilot.Until("the broadcast runs", static () => Windows.GetMenu<UI_TeamMatchInGame>() is not null);
        pilot.Seconds(1f);
    }

    /// <summary>The last hole ends while the player is asked whether to give up. The result must wait for the answer.</summary>
    static void ThinkOfGivingUp(GamePilot pilot)
    {
        pilot.Tap("GiveUp");
        pilot.Until("the price of leaving is shown", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        Played.PlayHoleCount = Played.BlueData.ShotDatas.Count;
        pilot.Seconds(9f);
        if (Windows.GetPopup<UI_TeamMatchInGame_Result>() is not null) throw new PilotFault("The match has ended behind the question.");
        pilot.Press(Key.Back);
    }

    static void LeaveResult(GamePilot pilot, string name)
    {
        pilot.Until($"the match is {name}", static () => Windows.GetPopup<UI_TeamMatchInGame_Result>() is not null, 90f);
        pilot.Seconds(1.5f);
        pilot.Picture(name);
        pilot.Tap("UI_TEAMMATCH_RESULT/OnClose");
    }

    /// <summary>Gives the better holes to the team that should win.</summary>
    static void Arrange(bool wins)
    {
        (List<TeamMatchShotData> own, List<TeamMatchShotData> other) = (Played.BlueData.ShotDatas, Played.RedData.ShotDatas);
        for (int hole = 0; hole < own.Count; hole++)
            if (Played.GetHoleResult(hole) == (wins ? eRESULT.LOSE : eRESULT.WINNER) && hole % 4 != 0)
                (own[hole], other[hole]) = (other[hole], own[hole]);
        if (wins) Embellish(own[0]);
    }

    /// <summary>Lets the drive hit a skill box, and the next stroke use the skill for a chip-in.</summary>
    static void Embellish(TeamMatchShotData hole)
    {
        hole.Skill = SKILL.TORNADO;
        hole.ShotDatas = [hole.ShotDatas[0], hole.ShotDatas[1]];
        (hole.ShotDatas[1].ShotInfoType, hole.ShotDatas[1].SkillUse, hole.ShotDatas[1].EndPos) =
            (eShotInfoType.CHIP_IN, true, hole.MatchShotBase.HolePos);
    }

    static void Watch(GamePilot pilot)
    {
        StaysWithIt();
        pilot.Picture("first-hole");
        pilot.Seconds(1.7f);
        pilot.Picture("in-flight");
        pilot.Seconds(1f);
        pilot.Picture("landed");
        pilot.Until("a chip-in is reported", static () => Windows.GetMenu<UI_TeamMatchInGame>()!.m_BlueSimulator.m_Feed.Object.Active, 60f);
        pilot.Seconds(0.7f);
        pilot.Picture("chip-in");
        pilot.Tap("OnFast");
        pilot.Tap("OnFast");
        pilot.Until("a hole is over", static () => Played.PlayHoleCount == 1, 120f);
        pilot.Seconds(0.5f);
        pilot.Picture("hole-over");
        pilot.Tap("Card");
        pilot.Tap("BlueInfo");
        pilot.Seconds(2f);
        pilot.Picture("card");
        pilot.Until("another hole is over", static () => Played.PlayHoleCount == 2, 120f);
    }
}
