namespace Q4;

/// <summary>When a putt gets a comment because of the score it would give.</summary>
public sealed class CupInGuide
{
    /// <summary>No comment.</summary>
    public static readonly CupInGuide NULL = new();

    public enum DIVISION
    {
        TRY,
        CHANCE,
    }

    [ExcelKey("ID")] public uint id;
    [ExcelKey("DIVISION")] public DIVISION eDivision;
    [ExcelKey("SCORE")] public eSCORE eScore = eSCORE.SCORE_NONE;

    /// <summary>Metres to the cup: more than the minimum, at most the maximum.</summary>
    [ExcelKey("DISTANCE_MIN")] public int distanceMin;
    [ExcelKey("DISTANCE_MAX")] public int distanceMax;

    /// <summary>In percent, so that the same putt doesn't always get a comment.</summary>
    [ExcelKey("PROBABILITY")] public int probability;
    [ExcelKey("IMAGE_TEXT")] public eImageTextType imgTextType = eImageTextType.MAX;

    public bool Fits(eSCORE score, float distance, int roll) =>
        eScore == score && distanceMin < distance && distance <= distanceMax && roll < probability;
}
