namespace NetMessage;

/// <summary>The outcome of one shot with its sampled flight curve, for the second shot message of multiplayer rounds.</summary>
public class SHOT_INFO_EX : SHOT_INFO2
{
    /// <summary>Sampled points of the flight trace, x, y and z each (MAX_SHOT_X by MAX_SHOT_XYZ).</summary>
    public float[,] fshotbezier = new float[10, 3];
    public int[] lshotbeziertime = new int[10]; // time of each sample in milliseconds (MAX_SHOT_TIME)
    public sbyte ccharanimationid; // swing animation id of the character
    public float driverDistance;
}
