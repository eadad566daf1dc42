namespace Plumefrolic;

/// <summary>What a shot is computed for.</summary>
public enum ShotPurpose
{
    /// <summary>The golfer's ball flies.</summary>
    PLAY,

    /// <summary>Nobody sees it; the golfer's ball stays as it is.</summary>
    TRIAL,

    /// <summary>It is drawn before the strike. The settings can switch its wind and objects off.</summary>
    PREVIEW,
}
