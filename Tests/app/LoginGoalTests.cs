using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The login is a goal in several lists, and the server counts it before it sends them.</summary>
public sealed class LoginGoalTests : IDisposable
{
    /// <summary>The season of this day has a goal for logging in.</summary>
    static readonly DateTime FirstDay = new(2026, 12, 8, 12, 0, 0);

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly LeapingClock clock = new() { Leap = FirstDay - DateTime.UtcNow };

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void Goals_reached_by_logging_in_are_announced_once_in_the_lobby()
    {
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        string second = GoalOf(eMISSION_LIST.CHALLENGE, 2), third = GoalOf(eMISSION_LIST.EVENT, 3);
        Assert.Contains(second, NewsOfNextDay(eMISSION_LIST.CHALLENGE, 2));
        List<string> news = NewsOfNextDay(eMISSION_LIST.EVENT, 3);
        Assert.Contains(third, news);
        Assert.DoesNotContain(second, news);
    }

    internal static string GoalOf(eMISSION_LIST list, int days) => FindGoal(list, days)!.Text;

    static CChallengeMissionInfo? FindGoal(eMISSION_LIST list, int days) => MissionManager.Instance[list].Shown
        .FirstOrDefault(goal => goal.missionContent == eMISSION_TYPE.CONNECTION && goal.count == days);

    List<string> NewsOfNextDay(eMISSION_LIST list, int days)
    {
        pilot.Quit();
        clock.Leap += TimeSpan.FromDays(1);
        return NewsOf(pilot, list, days, () => Newcomer.ReturnToLobby(pilot));
    }

    /// <summary>
    /// Reads the news from the login until everything has been announced. The first one may be gone before a slow server has handed out
    /// the day's presents.
    /// </summary>
    /// <param name="list">The list with the goal that the login reaches.</param>
    /// <param name="days">The number of days that this goal asks for.</param>
    internal static List<string> NewsOf(GamePilot pilot, eMISSION_LIST list, int days, Action enterLobby)
    {
        var told = new List<string>();
        Loop.Presenting += Read;
        try
        {
            enterLobby();
            pilot.Wait("the server has counted the day", () => FindGoal(list, days) is { } goal && goal.progressCount >= days);
            for (int second = 0; second < 15; second++)
            {
                UIWindowManager.Instance!.MostSignificantPopup?.OnClose(); // the day's greetings
                pilot.Seconds(1f);
            }
        }
        finally
        {
            Loop.Presenting -= Read;
        }
        return told;

        void Read()
        {
            if (UIWindowManager.Instance?.GetInstancePopup<UI_MissionNotification>() is { Alpha: > 0f } news
                && told.LastOrDefault() != news.m_TextMissionTitle.text) told.Add(news.m_TextMissionTitle.text);
        }
    }
}
