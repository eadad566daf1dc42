using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TeamMatchEndTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    static TeamMatchSimulationData Team(int strokes) => new()
    {
        StageIndex = 1015,
        ShotDatas = [.. Enumerable.Range(0, 9).Select(_ => new TeamMatchShotData
        {
            MatchShotBase = { CourseId = 1010101 }, ShotDatas = [.. Enumerable.Range(0, strokes).Select(static _ => new TeamMatchShotInfo())],
        })],
    };

    void Answer(string button)
    {
        pilot.Until("the player is asked", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is { Alpha: 1f });
        pilot.Seconds(0.5f);
        pilot.Tap(button);
        pilot.Seconds(0.5f);
    }

    [Fact]
    public void A_match_that_waits_only_for_its_pay_shows_its_last_hole()
    {
        pilot.EnterLobby();
        UIWindowManager.Instance!.ShowTeamRankIngame(new TeamMatchLocalSaveData { PlayHoleCount = 9, BlueData = Team(4), RedData = Team(5) });
        pilot.Until("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        UI_TeamMatchInGame shown = UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>()!;
        Assert.Equal((CTextData.GetTextFormat("TEAM_RANKING_030", 9), "4"), (shown.m_HoleText.Content, shown.m_BlueBall.m_BallCount.text));
    }

    /// <summary>Telling it again and again would help nobody.</summary>
    [Fact]
    public void A_result_that_the_server_never_takes_keeps_nobody_in_the_match()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        var match = new TeamMatchLocalSaveData { StageID = 1015, BlueData = Team(4), RedData = Team(5) };
        match.BlueData.UserInfo.vexaKey = LoginData.Instance.playerID;
        UIWindowManager.Instance!.ShowTeamRankIngame(match);
        pilot.Until("the match is shown", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is not null);
        pilot.Seconds(1f);
        pilot.Tap("OnClickSkip"); // no such match has begun
        Answer("OnClickConfirm");
        Answer("OnClickClose");
        pilot.Tap("GiveUp");
        Answer("OnClickConfirm");
        pilot.Until("the player is out", static () => UIWindowManager.Instance!.GetMenu<UI_TeamMatchInGame>() is null);
    }
}
