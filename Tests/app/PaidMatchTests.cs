using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

/// <summary>A match against the computer that the server pays for.</summary>
public sealed class PaidMatchTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void Its_end_tells_who_has_won_and_leads_back_to_the_lobby()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        Newcomer.StartMatch();
        pilot.Until("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.AddSingleMatchHoleResult(1, eRESULT.WINNER);
        ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).FinishRound();
        Newcomer.UntilPaid(pilot);
        Assert.True(((UIRoundResultMatch)UIWindowManager.Instance!.InGame!.UiRoundResultGroup!).m_ImgWin.Active);
        pilot.Tap("NextButton");
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);
    }
}
