namespace Plumefrolic;

/// <summary>The purpose of a simulated shot.</summary>
public enum ShotPurpose
{
    /// <summary>Moves the golfer's ball.</summary>
    PLAY,

    /// <summary>Invisible; the golfer's ball isn't changed.</summary>
    TRIAL,

    /// <summary>Shown before the strike. The settings can switch off its wind and objects.</summary>
    PREVIEW,
}
