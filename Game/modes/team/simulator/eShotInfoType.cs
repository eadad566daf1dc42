namespace Q4;

/// <summary>The kinds of simulated strokes.</summary>
public enum eShotInfoType
{
    HOLE_IN_ONE,
    TEE_SHOT,
    FIELD_SHOT,
    CHIP_IN,
    APPROACH,
    PUTTING,
    MAX,
}
