namespace Plumefrolic;

/// <summary>What a scripted shot draws through the air.</summary>
public enum CinemaShotEffect
{
    None = 0,
    Trail = 1,
    TrailAndSparks = 2,
}
