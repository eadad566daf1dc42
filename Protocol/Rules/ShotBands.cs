namespace NetMessage;

/// <summary>Classifies strokes by distance in metres. The game uses it for offline rounds, and the server for online ones.</summary>
public static class ShotBands
{
    /// <summary>The width of a column in the records, for putts and for chips.</summary>
    public const float PuttColumnWidth = 2f, ChipColumnWidth = 30f;

    /// <summary>A chip that stops within this distance was aimed at the cup.</summary>
    public const float AimedChipDistance = 1f;

    /// <summary>The upper limits of the distance classes, whose kinds are consecutive.</summary>
    static readonly float[] MaxDistances = [1f, 3f, 5f, 7f, 10f, 100f];

    /// <param name="first">The kind for the shortest distance.</param>
    /// <returns>Null if the distance is too long for all classes.</returns>
    public static eSHOT_COMPENSATION? GetKind(eSHOT_COMPENSATION first, float distance)
    {
        int band = Array.FindIndex(MaxDistances, end => distance < end);
        return band < 0 ? null : first + band;
    }

    /// <summary>The last column also contains all longer distances.</summary>
    public static int GetColumn(float distance, float columnWidth) =>
        float.IsFinite(distance) ? (int)Math.Clamp(distance / columnWidth, 0f, SIZE_DEFINE.MAX_SHOT_PROFILE_COUNT - 1) : 0;
}
