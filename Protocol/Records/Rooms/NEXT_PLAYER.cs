namespace NetMessage;

public class NEXT_PLAYER
{
    public long nextShotPlayerVexaKey;
    public DBTIMESTAMP shotStartTime = new();
    public bool isOrderTurn;
    public bool isTurnStart;
    public int ballIndex;
}
