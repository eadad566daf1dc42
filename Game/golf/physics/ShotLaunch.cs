namespace Plumefrolic;

/// <summary>How a ball is struck, in metres per millisecond, degrees and rpm, and its resulting distance on level ground.</summary>
public readonly record struct ShotLaunch(float Distance, float YAngle, float XZAngle, float Speed, float TopSpin, float SideSpin);
