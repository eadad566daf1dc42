using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The requests with which the game claims the presents for logging in.</summary>
public sealed class DailyLoginRequestTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Theory]
    [InlineData(6, eDAILY_LOGIN_TYPE.EVENT)]
    [InlineData(7, eDAILY_LOGIN_TYPE.DAILY)]
    public void A_week_has_no_eighth_day(int daysClaimed, eDAILY_LOGIN_TYPE board)
    {
        pilot.EnterLobby();
        using var server = new ScriptedServer(pilot);
        DateTime today = new(2026, 3, 12, 9, 0, 0);
        TimeManager.Instance.SetStartTimeAsLogin(today.DBTIMESTAMP());
        DailyLoginRewardManager.Instance.SetServerInfo(11, daysClaimed, today.AddDays(-1));
        CNetwork.Instance.GAME_REQ_DAILY_LOGIN_COMPLETE();
        Assert.Equal([(byte)board, 12, 7], server.WaitForRequest(eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_COMPLETE));
    }
}
