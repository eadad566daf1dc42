using Interface;
using NetMessage;

namespace Plumefrolic;

/// <content>
/// The result of a round that the server pays. The round itself needs no server; if the connection breaks, the result is told again as
/// soon as there is one.
/// </content>
public sealed partial class SceneMainGame
{
    bool resultUntold;

    static CNetwork Network => CNetwork.Instance;

    static bool IsPaidRound =>
        !Room.IsReplayMode && Room.SingleGameMode is not (eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_NONE);

    void TellResult()
    {
        resultUntold = true;
        using TriggerSequenceHandle? sequence = Network.mSeqProcess.BeginTriggerSequence(); // its wait box ends a wait for nothing
        sequence?.PushWaitTrigger(eSERVER_GAME_ANS.GAME_ANS_SINGLE_GAME_RESULT);
        Network.GAME_REQ_SINGLE_GAME_RESULT(bGiveup: false);
    }

    void OnGameAnsSingleGameResult(sGAME_ANS_SINGLE_GAME_RESULT msg)
    {
        resultUntold = false;
        if (msg.err != 0) UIWindowManager.Instance?.ShowMessagePopup(CNetwork.Make_PacketErrorMessage(msg.err), onConfirmCallback: Engine.EndGame);
        else if (msg.isGiveUp) Engine.EndGame();
        else StartAwardDirection([new MessageParam(Room.CurGameRule!.MakeGameResult()), new MessageParam(msg)]);
    }

    public override void onNetworkClose(SESSION_TYPE type, int sendFailedType)
    {
        Q4.GAME.SingleRoundingSave.Instance.SaveChanges();
        if (Room.IsMultiGame) LoseOnlineRound();
        else if (resultUntold) UIWindowManager.Instance?.ShowReconnectPopup(type);
    }

    public override void onNetworkConnected(SESSION_TYPE type, bool bSuccess)
    {
        if (!bSuccess)
        {
            UIWindowManager.Instance?.ShowReconnectPopup(type);
            return;
        }
        using TriggerSequenceHandle? sequence = Network.mSeqProcess.BeginTriggerSequence();
        sequence?.PushWaitTrigger(eSERVER_GAME_ANS.GAME_ANS_RECONNECT);
        Network.GAME_REQ_RECONNECT();
    }

    void OnGameAnsReconnect(sGAME_ANS_RECONNECT msg)
    {
        if (msg.err == 0 && resultUntold) TellResult();
    }
}
