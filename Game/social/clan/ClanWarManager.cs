namespace Q4;

/// <summary>The matches between clans.</summary>
public sealed class ClanWarManager : Singleton<ClanWarManager>
{
    public eCLANWAR_MATCH_STATE mClanWarMatchState;

    /// <summary>Seconds that a player has for each stroke of a hole's par.</summary>
    public int ShotTime => 30;

    /// <summary>The room that the player is in; 0 for none.</summary>
    public ushort m_nJoinRoomIndex;

    /// <summary>Leaves the server on which clans meet.</summary>
    public void ReturnToGameServer()
    {
        LeaveRoom();
        RoomManager.Instance.Reset();
        CNetwork.Instance.ReturnToGameServer();
    }

    public void LeaveRoom() => m_nJoinRoomIndex = 0;

    public void CreateRoom() { }

    /// <summary>What a clan has set for a stage, or null.</summary>
    public CLUB_WAR_MAP? GetClanWarMapInfo(uint stageID) => null;
}
