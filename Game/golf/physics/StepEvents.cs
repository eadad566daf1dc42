namespace Plumefrolic;

/// <summary>What happened in one step of a run, to be recorded in the trace.</summary>
struct StepEvents()
{
    public bool TerrainBound;
    public bool ObjectBound;
    public OBJECTTYPE ObjectBoundType = OBJECTTYPE.OT_COUNT;
    public bool HoleBottomBound;

    /// <summary>Set when a ring, a portal or a whirlwind has moved the ball to its twin, without a path between them.</summary>
    public bool IsTeleported;

    /// <summary>The clip to play; none if empty.</summary>
    public string Sound = "";
    public float Volume = 1f;
    public INGAMEEFFECT Effect = INGAMEEFFECT.IGE_COUNT;
}
