namespace Plumefrolic;

/// <summary>What one step of a run has brought, for the trace to note.</summary>
struct StepEvents()
{
    public bool TerrainBound;
    public bool ObjectBound;
    public OBJECTTYPE ObjectBoundType = OBJECTTYPE.OT_COUNT;
    public bool HoleBottomBound;

    /// <summary>A ring, a portal or a whirl has taken the ball to its twin: there is no way between them.</summary>
    public bool ComesOutElsewhere;

    /// <summary>The clip that is heard; none if empty.</summary>
    public string Sound = "";
    public float Volume = 1f;
    public INGAMEEFFECT Effect = INGAMEEFFECT.IGE_COUNT;
}
