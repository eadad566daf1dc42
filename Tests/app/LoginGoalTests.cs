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
    readonly AdjustableClock clock = new() { Offset = FirstDay - DateTime.UtcNow };

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void Goals_reached_by_logging_in_are_announced_once_in_the_lobby()
    {
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        string secondDayGoal = GetGoalText(eMISSION_LIST.CHALLENGE, 2), thirdDayGoal = GetGoalText(eMISSION_LIST.EVENT, 3);
        Assert.Contains(secondDayGoal, ReadNewsOfNextDay(eMISSION_LIST.CHALLENGE, 2));
        List<string> thirdDayNews = ReadNewsOfNextDay(eMISSION_LIST.EVENT, 3);
        Assert.Contains(thirdDayGoal, thirdDayNews);
        Assert.DoesNotContain(secondDayGoal, thirdDayNews);
    }

    internal static string GetGoalText(eMISSION_LIST list, int days) => FindGoal(list, days)!.Text;

    static CChallengeMissionInfo? FindGoal(eMISSION_LIST list, int days) => MissionManager.Instance[list].VisibleMissions
        .FirstOrDefault(goal => goal.missionContent == eMISSION_TYPE.CONNECTION && goal.count == days);

    List<string> ReadNewsOfNextDay(eMISSION_LIST list, int days)
    {
        pilot.Quit();
        clock.Offset += TimeSpan.FromDays(1);
        return ReadNews(pilot, list, days, () => CommonSteps.ReturnToLobby(pilot));
    }

    /// <summary>
    /// Collects the announced goals from the login on, because the first one may be gone before a slow server has handed out the day's
    /// presents. Ends some time after the expected goal, so that no other one is missed.
    /// </summary>
    /// <param name="list">The list with the goal that the login reaches. It must be announced.</param>
    /// <param name="days">The number of days that this goal asks for.</param>
    internal static List<string> ReadNews(GamePilot pilot, eMISSION_LIST list, int days, Action enterLobby)
    {
        var announcedGoals = new List<string>();
        Loop.Presenting += AddVisibleNews;
        try
        {
            enterLobby();
            float nextClose = 0f;
            pilot.WaitSilently("the goal is announced", () =>
            {
                CloseGreetings();
                return FindGoal(list, days) is { } goal && announcedGoals.Contains(goal.Text);
            }, 60f);
            for (float end = Clock.Time + 15f; Clock.Time < end; pilot.WaitSeconds(1f)) CloseGreetings();

            void CloseGreetings()
            {
                if (Clock.Time < nextClose) return;
                UIWindowManager.Instance!.MostSignificantPopup?.OnClose();
                nextClose = Clock.Time + 1f;
            }
        }
        finally
        {
            Loop.Presenting -= AddVisibleNews;
        }
        return announcedGoals;

        void AddVisibleNews()
        {
            if (UIWindowManager.Instance?.GetInstancePopup<UI_MissionNotification>() is { Alpha: > 0f } notification
                && announcedGoals.LastOrDefault() != notification.m_TextMissionTitle.text)
                announcedGoals.Add(notification.m_TextMissionTitle.text);
        }
    }
}
