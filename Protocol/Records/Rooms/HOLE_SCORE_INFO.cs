namespace NetMessage;

public class HOLE_SCORE_INFO
{
    public int iAiPlay;
    public sbyte score;
}
