namespace Q4;

/// <summary>How a place has moved since the ranks were last remembered.</summary>
public enum eRankChangeState
{
    UP,
    DOWN,
    NONE,
    NEW,
}
