namespace NetMessage;

/// <summary>The outcome of one shot with its sampled flight curve, for the second shot message of multiplayer rounds.</summary>
public class SHOT_INFO_EX : SHOT_INFO2
{
    public float[,] fshotbezier = new float[10, 3]; // sampled points of the flight trace, x, y and z each
    public int[] lshotbeziertime = new int[10]; // time of each sample in milliseconds
    public sbyte ccharanimationid;
    public float driverDistance;
}
