using NetMessage;

namespace Plumefrolic;

public sealed partial class SceneMainGame
{
    /// <summary>The hole is over for everybody: the next one is announced, or the round ends with its result.</summary>
    public void OnGameNotGameHoleResult(sGAME_NOT_GAME_HOLE_RESULT msg)
    {
        Room.MakeHoleResult(msg);
        CPlayerManager.SetStateAll(PLAYERSTATE.PS_HOLEOUT);
        if (!Engine.ShouldShowCeremony())
        {
            MessageQueue.SendEvent("GameRule/CreateHoleInfoAndPushRcvPacket", [new MessageParam(Engine.m_nRoundingIndex)]);
            return;
        }
        if (Room.IsGameTipMode)
        {
            StartAwardDirection([new MessageParam(Room.CurGameRule!.MakeGameResult())]);
            return;
        }
        CameraManager.Instance.ChangeState(nameof(SubResultCamera));
        if (UIWindowManager.Instance is { } windows) windows.ShowHoleResult(eHOLE_RESULT_MODE.ROUND_FINISH);
        else FinishRound();
    }

    /// <summary>What the result's "next" leads to.</summary>
    public void FinishRound()
    {
        if (IsPaidRound)
        {
            TellResult();
            return;
        }
        Engine.EndRound();
        StartAwardDirection([new MessageParam(Room.CurGameRule!.MakeGameResult())]);
    }
}
