namespace NetMessage;

/// <summary>
/// By which distances strokes are told apart, in metres. The game counts those of rounds alone, the server those of rounds with others.
/// </summary>
public static class ShotBands
{
    /// <summary>By so much longer is a putt or a chip that stands one column further in the records.</summary>
    public const float PuttStep = 2f, ChipStep = 30f;

    /// <summary>A chip that comes so near was meant for the cup.</summary>
    public const float ChipReach = 1f;

    /// <summary>The kinds of a distance follow each other, one for each of these.</summary>
    static readonly float[] Ends = [1f, 3f, 5f, 7f, 10f, 100f];

    /// <param name="first">The kind of the shortest distance.</param>
    /// <returns>Null for what is too long for any.</returns>
    public static eSHOT_COMPENSATION? KindOf(eSHOT_COMPENSATION first, float distance)
    {
        int band = Array.FindIndex(Ends, end => distance < end);
        return band < 0 ? null : first + band;
    }

    /// <summary>The last column also has whatever is longer.</summary>
    public static int ColumnOf(float distance, float step) =>
        float.IsFinite(distance) ? (int)Math.Clamp(distance / step, 0f, SIZE_DEFINE.MAX_SHOT_PROFILE_COUNT - 1) : 0;
}
