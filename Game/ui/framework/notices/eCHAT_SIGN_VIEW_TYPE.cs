namespace Plumefrolic;

/// <summary>How long a notice to all players stays.</summary>
public enum eCHAT_SIGN_VIEW_TYPE
{
    /// <summary>A few seconds.</summary>
    ONCE = 1,

    /// <summary>Until it expires.</summary>
    STATIONARY = 2,

    /// <summary>It appears again and again.</summary>
    REPEAT = 3,
}
