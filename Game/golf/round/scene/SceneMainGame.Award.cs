using NetMessage;

namespace Plumefrolic;

/// <content>The end of the round: the golfer's last gesture, then the way home.</content>
public sealed partial class SceneMainGame
{
    /// <param name="parameters">The game result, and the server's answer where there is one.</param>
    public void StartAwardDirection(MessageParam[] parameters)
    {
        if (CameraDirection.Instance is { } direction) direction.StartCameraDirection(DIRECTIONTYPE.AWARD, parameters);
        else EndAwardDirection(parameters);
    }

    public void StartAwardCeremony(MessageParam[] parameters)
    {
        if (Golfer is not { } golfer)
        {
            EndAwardDirection(parameters);
            return;
        }
        bool happy = Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE || golfer.GetTotalScore() < 0;
        if (Room.IsMatchRule && parameters[0].m_ParamObject is sGAME_NOT_GAME_RESULT result)
            happy = result.gameResult == eRESULT.WINNER || result.gameResult != eRESULT.LOSE && happy;
        golfer.SetState(PLAYERSTATE.PS_CEREMONY);
        golfer.PlayDirectingAnimation(happy ? PLAYERANIMATION.PA_SUBRESULT_HAPPY : PLAYERANIMATION.PA_SUBRESULT_SAD, crossFade: false);
        CameraDirection.Instance?.SetEventDuration(EVENTTYPE.AWARD_CEREMONYANIMATIONSTART, golfer.AnimationLength);
        Portray(happy ? CAMERA_CEREMONY.CEREMONY_SUBRESULTHAPPY : CAMERA_CEREMONY.CEREMONY_SUBRESULTSAD);
    }

    public void EndAwardDirection(MessageParam[] parameters)
    {
        Golfer?.SetState(PLAYERSTATE.PS_CEREMONYEND);
        if (RoundResult is not { IsActive: true }) MessageQueue.SendEvent("ToEndGame");
    }
}
