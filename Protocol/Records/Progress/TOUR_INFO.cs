namespace NetMessage;

/// <summary>The player's entry in the current tour: course, grade and tier, score, the decks used, the tour window.</summary>
public class TOUR_INFO
{
    public long tourUniqueId;
    public ushort courseId;
    public byte grade;
    public byte tier; // tier within the grade
    public short tourScore;
    public byte playCnt;
    public ushort birdPoint;
    public DBTIMESTAMP startTime = new();
    public DBTIMESTAMP endTime = new();
    public DBTIMESTAMP lastTourPlayTime = new();
    public ushort turn;
    public byte charCnt; // number of valid entries in charDeck
    public byte[] charDeck = new byte[6]; // characters of the tour deck
    public byte[] caddieDeck = new byte[6]; // caddies of the tour deck, same slots
}
