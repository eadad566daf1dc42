namespace NetMessage;

/// <summary>
/// The launch of one shot as the shooter's client computed it, relayed to the other players so that they replay the same flight
/// (request and notification of the first shot message, and the AI change answer).
/// </summary>
public class SHOT_INFO1
{
    public eSHOT_TYPE shotType;
    public eIMPACT_ZONE impactZone; // gauge impact zone hit
    public float gaugePowerPercent;
    public float topSpin; // top (back) spin amount
    public float sideSpin;
    public float XZangle; // horizontal launch angle
    public float Yangle; // vertical launch angle
    public float ballspeed; // launch speed
    public float ballposx; // start position x
    public float ballposy; // start position y
    public float ballposz; // start position z
    public float balldstx; // aim target x
    public float balldsty; // aim target y
    public float balldstz; // aim target z
    public eCLUB_TYPE clubType;
    public SKILL skill; // normal skill in use (NONE when none)
    public SKILL skill2; // special skill in use (NONE when none)
}
