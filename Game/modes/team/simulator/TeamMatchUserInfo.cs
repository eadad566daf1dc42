namespace Q4;

/// <summary>A player's data for team matches, as used by all their screens. The fields are in the order of the file.</summary>
public sealed class TeamMatchUserInfo
{
    public string userName = "";
    public long vexaKey;
    public int ladderPoint;

    /// <summary>0 without any rank yet.</summary>
    public int rank;

    public string clubName = "";

    /// <summary>The two layers of the clan's emblem, both above 0 if the player is in a clan.</summary>
    public int clubInsideMark, clubOutsideMark;

    public int overall;
    public eCHAR_TYPE firstCharacter;

    /// <summary>The defending golfers: three each for par 5, par 4 and par 3.</summary>
    public List<eCHAR_TYPE> defenseDeck = [];

    public eCADDIE_TYPE supportCaddie = eCADDIE_TYPE.NONE;
    public Dictionary<eCHAR_TYPE, PLAY_DECK_INFO> dicEnemyPlayDeckInfo = [];
    public Dictionary<eCHAR_TYPE, FriendCharacterProfile> dicEnemyFriendProfile = [];

    /// <summary>The data sent at the start of a match. The server already knows the rank.</summary>
    public TEAMRANKING_OPPONENT_INFO ToOpponentInfo()
    {
        var info = new TEAMRANKING_OPPONENT_INFO { vexaKey = vexaKey, ladderPoint = ladderPoint };
        info.teamName.Put(userName);
        return info;
    }
}
