namespace Q4;

/// <summary>The matches between clans.</summary>
public sealed class ClanWarManager : Singleton<ClanWarManager>
{
    public eCLANWAR_MATCH_STATE mClanWarMatchState;

    /// <summary>Seconds that a player has for each stroke of a hole's par.</summary>
    public int ShotTime => 30;

    /// <summary>Leaves the server on which clans meet.</summary>
    public void ReturnToGameServer() => CNetwork.Instance.ConnectServer(Interface.SESSION_TYPE.GAME);

    public void CreateRoom() { }

    /// <summary>What a clan has set for a stage, or null.</summary>
    public CLUB_WAR_MAP? GetClanWarMapInfo(uint stageID) => null;
}
