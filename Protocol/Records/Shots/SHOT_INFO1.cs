namespace NetMessage;

/// <summary>
/// The launch of one shot as the shooter's client computed it, relayed to the other players so that they replay the same flight.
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
    public float ballspeed;
    public float ballposx; // start position
    public float ballposy;
    public float ballposz;
    public float balldstx; // aim target
    public float balldsty;
    public float balldstz;
    public eCLUB_TYPE clubType;
    public SKILL skill; // normal skill in use (NONE when none)
    public SKILL skill2; // special skill in use (NONE when none)
}
