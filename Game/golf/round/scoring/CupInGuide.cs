namespace Q4;

/// <summary>When a putt is worth a word, because of the score that it would give.</summary>
public sealed class CupInGuide
{
    /// <summary>Nothing to say.</summary>
    public static readonly CupInGuide NULL = new();

    public enum DIVISION
    {
        TRY,
        CHANCE,
    }

    [ExcelKey("ID")] public uint id;
    [ExcelKey("DIVISION")] public DIVISION eDivision;
    [ExcelKey("SCORE")] public eSCORE eScore = eSCORE.SCORE_NONE;

    /// <summary>Metres to the cup: more than the first, and at most the second.</summary>
    [ExcelKey("DISTANCE_MIN")] public int distanceMin;
    [ExcelKey("DISTANCE_MAX")] public int distanceMax;

    /// <summary>In percent, so that the same putt isn't always announced.</summary>
    [ExcelKey("PROBABILITY")] public int probability;
    [ExcelKey("IMAGE_TEXT")] public eImageTextType imgTextType = eImageTextType.MAX;

    public bool Fits(eSCORE score, float distance, int luck) =>
        eScore == score && distanceMin < distance && distance <= distanceMax && luck < probability;
}
