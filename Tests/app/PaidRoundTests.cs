using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

/// <summary>A round that the server has opened, on its first tee.</summary>
public sealed class PaidRoundTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public PaidRoundTests()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        pilot.Tap("PlayButton");
        pilot.Until("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }

    public void Dispose() => pilot.Dispose();

    static SceneMainGame Scene => (SceneMainGame)CSceneMgr.Instance.CurrentScene!;

    void UntilInLobby() => pilot.Until("the lobby is back", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true }, 60f);

    [Fact]
    public void A_result_that_finds_no_server_is_told_again()
    {
        CNetwork.Instance.DisconnetServer();
        Scene.FinishRound();
        pilot.Until("the player is asked", static () => UIWindowManager.Instance!.GetPopup<UI_Reconnect>() is not null);
        pilot.Seconds(0.5f);
        pilot.Tap("UI_Reconnect/Reconnect");
        pilot.Until("the pay is shown", static () => UIWindowManager.Instance?.InGame?.UiRoundResult is { uiRoundResultComplete.Active: true }, 60f);
        pilot.Tap("NextButton");
        UntilInLobby();
    }

    [Fact]
    public void A_round_that_is_left_is_closed_on_the_server_too()
    {
        UIWindowManager.Instance!.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, RoomManager.Instance.SingleGameMode);
        pilot.Seconds(0.5f);
        pilot.Tap("UIPopUpPauseWindow/OnClickLeave");
        UntilInLobby();
        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
    }
}
