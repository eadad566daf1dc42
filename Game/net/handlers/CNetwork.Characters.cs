namespace Plumefrolic;

/// <content>The golfers of the team.</content>
public sealed partial class CNetwork
{
    /// <summary>Without a server the choice holds on this device until the game ends.</summary>
    public void GAME_REQ_LEADER_CHAR_CHANGE(eCHAR_TYPE leader)
    {
        if (IsConnectToGameServer()) Send(new sGAME_REQ_LEADER_CHAR_CHANGE { leaderCharIndex = leader });
    }

    void OnGameAnsLeaderCharChange(sGAME_ANS_LEADER_CHAR_CHANGE msg)
    {
        if (msg.err == 0) CharacterSlotManager.Instance.m_leaderCharacter = msg.leaderCharIndex;
    }
}
