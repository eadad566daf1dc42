namespace Plumefrolic.Content;

/// <summary>Proves that a hole can be played and is fair, before anybody sees it.</summary>
static class HoleRules
{
    public static HoleFaults Check(HoleDesign design)
    {
        var faults = new HoleFaults();
        new CurveRules(design.File, faults).Check();
        new CupRules(design.Ground, faults).Check();
        new GroundRules(design.Ground, faults).Check();
        new RoomRules(design.Ground, faults).Check();
        new PlayRules(design, faults).Check();
        return faults;
    }
}
