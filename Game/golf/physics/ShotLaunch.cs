namespace Plumefrolic;

/// <summary>How a ball is struck: metres per millisecond, degrees and rpm, and the distance that it then goes on level ground.</summary>
public readonly record struct ShotLaunch(float Distance, float YAngle, float XZAngle, float Speed, float TopSpin, float SideSpin);
