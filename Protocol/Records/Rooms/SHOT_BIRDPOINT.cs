namespace NetMessage;

public class SHOT_BIRDPOINT
{
    public eSHOT_COMPENSATION type;
    public float point;
}
