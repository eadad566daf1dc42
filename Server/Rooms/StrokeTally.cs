namespace Plumefrolic.Server;

/// <summary>How well a player strikes the ball on a hole, besides the number of strokes.</summary>
sealed class StrokeTally
{
    const int ParPutts = 2;

    public int PerfectShots { get; private set; }

    public int Putts { get; private set; }

    public bool HasChippedIn { get; private set; }

    /// <summary>Whether the ball reached the green early enough for two putts to make par.</summary>
    public bool IsGreenInRegulation { get; private set; }

    /// <summary>Whether the first stroke on a par 4 or longer reached the fairway, or better.</summary>
    public bool HitsFairway { get; private set; }

    /// <summary>The distance from the ball to the cup in metres when the ball reached the green; null before that.</summary>
    public float? PinDistance { get; private set; }

    /// <param name="strokes">Includes this stroke.</param>
    public void AddStroke(SHOT_INFO_EX shot, int strokes, int par)
    {
        var endTerrain = (eTERRAIN_TYPE)shot.endAreaType;
        bool isOnGreen = endTerrain is eTERRAIN_TYPE.GREEN or eTERRAIN_TYPE.HOLE;
        if (shot.IsPutt()) Putts++;
        else if ((eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.PERFECT) PerfectShots++;
        HasChippedIn |= shot.IsChipIn();
        HitsFairway |= strokes == 1 && par > 3 && (isOnGreen || endTerrain is eTERRAIN_TYPE.FAIRWAY or eTERRAIN_TYPE.EDGE);
        if (!isOnGreen || PinDistance is not null) return;
        PinDistance = endTerrain == eTERRAIN_TYPE.HOLE ? 0f : shot.remainDistance;
        IsGreenInRegulation = strokes <= par - ParPutts;
    }
}
