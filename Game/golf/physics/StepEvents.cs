namespace Plumefrolic;

/// <summary>What one step of a run has brought, for the trace to note.</summary>
struct StepEvents()
{
    public bool TerrainBound;
    public bool ObjectBound;
    public OBJECTTYPE ObjectBoundType = OBJECTTYPE.OT_COUNT;
    public bool HoleBottomBound;

    /// <summary>The clip that is heard; none if empty.</summary>
    public string Sound = "";
    public float Volume = 1f;
    public INGAMEEFFECT Effect = INGAMEEFFECT.IGE_COUNT;
}
