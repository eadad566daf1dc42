namespace NetMessage;

/// <summary>One member of a switch-match party.</summary>
public class PARTY_JOIN_INFO
{
    public long userVexaKey;
    public char[] teamName = new char[30];
    public bool isPartyLeader;
    public PLAY_DECK_INFO[] deckInfos = NewRecords.Array<PLAY_DECK_INFO>(1); // the character the member brings
    public eMATCH_GRADE grade;
    public byte gradeLevel;
    public byte scalp; // scalp count of the match grade system
}
