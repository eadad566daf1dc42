namespace pv;

/// <summary>Which bird points of a shot are meant.</summary>
public enum BirdPointType
{
    SHOT,
    BOUND,
    ALL,
}
