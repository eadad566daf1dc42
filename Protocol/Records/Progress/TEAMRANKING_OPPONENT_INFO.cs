namespace NetMessage;

public class TEAMRANKING_OPPONENT_INFO
{
    public long vexaKey;
    public char[] teamName = new char[30];
    public int ladderPoint;
    public int rank;
}
