namespace Plumefrolic.Content;

/// <summary>Checks that a hole is playable and fair.</summary>
static class HoleRules
{
    public static HoleFaults Check(HoleDesign design)
    {
        var faults = new HoleFaults();
        new CurveRules(design.File, faults).Check();
        new CupRules(design.Ground, faults).Check();
        new GroundRules(design.Ground, faults).Check();
        new ClearanceRules(design.Ground, faults).Check();
        new PlayRules(design, faults).Check();
        return faults;
    }
}
