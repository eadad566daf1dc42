namespace NetMessage;

/// <summary>
/// The outcome of one shot: where it started, first landed and came to rest, on which terrain, with which gauge result and skills.
/// Only carried as the base of SHOT_INFO_EX.
/// </summary>
public class SHOT_INFO2
{
    public sbyte gaugePowerPercent;
    public sbyte gaugeCatchzoneType; // gauge impact zone hit (eIMPACT_ZONE value)
    public float impactTime; // timing offset of the impact press on the gauge
    public sbyte autoshot;
    public float distance; // horizontal (x-z) distance from start to rest
    public float remainDistance; // horizontal distance from rest to the cup
    public eSHOT_TYPE shotType; // kind of shot (NORMAL for a played shot)
    public sbyte startAreaType; // terrain at the start (eTERRAIN_TYPE value)
    public sbyte endAreaType; // terrain at rest (eTERRAIN_TYPE value)
    public float ballposx; // start position
    public float ballposy;
    public float ballposz;
    public float ballDroppedPosX; // first landing position
    public float ballDroppedPosY;
    public float ballDroppedPosZ;
    public float ballresultx; // rest position
    public float ballresulty;
    public float ballresultz;
    public sbyte clubType; // club used (eCLUB_TYPE value)
    public short totalScore; // player's total score after the shot
    public sGAME_SKILL skillInfo = new(); // normal skill used
    public sGAME_SKILL skillInfo2 = new(); // special skill used
    public byte shuttleCnt; // gauge shuttle count plus 1
    public bool puttingGuideUse;
}
