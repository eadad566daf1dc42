namespace NetMessage;

/// <summary>One participant of a multiplayer room as the server announces it.</summary>
public class JOIN_INFO
{
    public long userVexaKey;
    public char[] teamName = new char[30];
    public byte playerIndex; // player's index in the room
    public bool roomMaster;
    public eSLOT_TEAM team;
    public bool aiPlayer;
    public PLAY_DECK_INFO[] deckInfos = NewRecords.Array<PLAY_DECK_INFO>(1); // the one character the player brings
    public eMATCH_GRADE grade;
    public ushort matchLadderPoint;
    public byte buffCount; // number of valid entries in buffInfos
    public BuffSimpleInfo[] buffInfos = NewRecords.Array<BuffSimpleInfo>(10); // active buffs
}
