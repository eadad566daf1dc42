namespace Plumefrolic;

/// <content>Somebody who watches a recorded round need not see all of it.</content>
public sealed partial class SceneMainGame
{
    /// <summary>Leaves the hole for another one of the recorded round.</summary>
    /// <param name="holeIndex">Its place in the round, from 1.</param>
    public void SetJumpingHole(byte holeIndex)
    {
        if (Room.ReplayPlayer is NetReplayPlayer watched)
        {
            watched.MakeHoleJumpingResult(holeIndex);
            UIWindowManager.Instance?.InGame?.UiSkill?.NoteHeldSkills(watched.userVexaKey); // it has just found nothing
        }
        CPlayerManager.SetStateAll(PLAYERSTATE.PS_HOLEOUT);
        CEffectManager.Instance?.Reset();
        CameraDirection.Instance?.EndCameraDirection();
        Network.ForgetRound(); // a stroke that was just told would count on the hole that comes
        MessageQueue.SendEvent("GameRule/CreateHoleInfoAndPushRcvPacket", [new MessageParam(holeIndex - 1)]);
    }
}
