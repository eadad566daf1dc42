namespace Plumefrolic;

/// <summary>The trail of a scripted shot.</summary>
public enum CinemaShotEffect
{
    None = 0,
    Trail = 1,
    TrailAndSparks = 2,
}
