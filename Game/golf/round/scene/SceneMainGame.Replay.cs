namespace Plumefrolic;

/// <content>Jumps to another hole while a recorded round is being watched.</content>
public sealed partial class SceneMainGame
{
    /// <summary>Leaves the hole for another one of the recorded round.</summary>
    /// <param name="holeIndex">The new hole's place in the round, from 1.</param>
    public void SetJumpingHole(byte holeIndex)
    {
        if (Room.ReplayPlayer is NetReplayPlayer watched)
        {
            watched.MakeHoleJumpingResult(holeIndex);
            UIWindowManager.Instance?.InGame?.UiSkill?.RememberFoundSkills(watched.userVexaKey); // not a skill found just now
        }
        CPlayerManager.SetStateAll(PLAYERSTATE.PS_HOLEOUT);
        CEffectManager.Instance?.Reset();
        CameraDirection.Instance?.EndCameraDirection();
        Network.RemoveRoundPackets(); // otherwise a stroke that was just sent would count on the next hole
        MessageQueue.SendEvent("GameRule/CreateHoleInfoAndPushRcvPacket", [new MessageParam(holeIndex - 1)]);
    }
}
