namespace NetMessage;

/// <summary>One shot of a single-player round as reported in the round result.</summary>
public class SHOT_INFO_SINGLE_GAME
{
    public eCHAR_TYPE charIndex; // character who shot
    public eSHOT_TYPE shotType;
    public float distance; // horizontal distance from start to rest
    public sbyte startAreaType; // terrain at the start
    public sbyte endAreaType; // terrain at rest
    public sbyte clubType;
    public sbyte gaugeCatchzoneType; // gauge impact zone hit
    public sGAME_SKILL skillInfo = new();
    public float[,] fshotbezier = new float[10, 3]; // sampled points of the flight trace
    public float ballposx; // start position x
    public float ballposy; // start position y
    public float ballposz; // start position z
    public float balldstx; // aim target x
    public float balldsty; // aim target y
    public float balldstz; // aim target z
    public float ballDroppedPosx; // first landing position x
    public float ballDroppedPosy; // first landing position y
    public float ballDroppedPosz; // first landing position z
    public float ballresultx; // rest position x
    public float ballresulty; // rest position y
    public float ballresultz; // rest position z
    public float impactTime; // timing offset of the impact press
}
