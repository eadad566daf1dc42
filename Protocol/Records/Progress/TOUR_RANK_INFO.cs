namespace NetMessage;

/// <summary>
/// One line of a tour rank list. No game-server message carries it; the tour feature builds these for its rank lists.
/// </summary>
public class TOUR_RANK_INFO
{
    public long userVexaKey;
    public short tourScore;
    public ushort birdPoint;
    public char[] teamName = new char[30];
    public byte charCnt; // number of valid entries in charDeck
    public byte[] charDeck = new byte[6];
}
