namespace Plumefrolic;

/// <content>Players ask each other to a round.</content>
public sealed partial class CNetwork
{
    public void GAME_REQ_FRIENDLY_MODE_INVITE(eMULTI_GAME_MODE mode, long friend) =>
        Send(new sGAME_REQ_FRIENDLY_MODE_INVITE { friendVexakey = friend, gameMode = mode });
}
