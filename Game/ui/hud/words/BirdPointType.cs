namespace pv;

/// <summary>Selects which bird points of a shot to show.</summary>
public enum BirdPointType
{
    SHOT,
    BOUND,
    ALL,
}
