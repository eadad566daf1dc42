namespace Plumefrolic;

/// <summary>How long a notice to all players stays.</summary>
public enum eCHAT_SIGN_VIEW_TYPE
{
    /// <summary>A few seconds.</summary>
    ONCE = 1,

    /// <summary>To its end.</summary>
    STATIONARY = 2,

    /// <summary>It comes and goes.</summary>
    REPEAT = 3,
}
