namespace Plumefrolic;

/// <content>Announces an ace or an albatross in a round with other players, as soon as the ball is seen to drop.</content>
public sealed partial class ChatManager : IShotListener
{
    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        if (Room.IsShared && shot.IsHoleIn && shot.Score <= eSCORE.SCORE_ALBATROSS)
            Web.GAME_REQ_CHAT_SERVER_NOTICE(eNOTICE_TYPE.RECORD_RESULT, (int)Terrain.mCurStage.mID, (byte)shot.Score);
    }
}
