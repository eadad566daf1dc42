namespace NetMessage;

/// <summary>One shot of a single-player round as reported in the round result.</summary>
public class SHOT_INFO_SINGLE_GAME
{
    public eCHAR_TYPE charIndex;
    public eSHOT_TYPE shotType;
    public float distance; // horizontal distance from start to rest
    public sbyte startAreaType;
    public sbyte endAreaType;
    public sbyte clubType;
    public sbyte gaugeCatchzoneType; // gauge impact zone hit
    public sGAME_SKILL skillInfo = new();
    public float[,] fshotbezier = new float[10, 3]; // sampled points of the flight trace
    public float ballposx; // start position
    public float ballposy;
    public float ballposz;
    public float balldstx; // aim target
    public float balldsty;
    public float balldstz;
    public float ballDroppedPosx; // first landing position
    public float ballDroppedPosy;
    public float ballDroppedPosz;
    public float ballresultx; // rest position
    public float ballresulty;
    public float ballresultz;
    public float impactTime; // timing offset of the impact press
}
