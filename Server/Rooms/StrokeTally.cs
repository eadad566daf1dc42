namespace Plumefrolic.Server;

/// <summary>How well a player strikes the ball on a hole, besides the number of strokes.</summary>
sealed class StrokeTally
{
    const int ParPutts = 2;

    public int Perfect { get; private set; }

    public int Putts { get; private set; }

    public bool HasChippedIn { get; private set; }

    /// <summary>Whether the ball reached the green early enough for two putts to make par.</summary>
    public bool IsGreenInRegulation { get; private set; }

    /// <summary>Whether the first stroke on a par 4 or longer reached the fairway, or better.</summary>
    public bool HitsFairway { get; private set; }

    /// <summary>The distance from the ball to the cup in metres when the ball reached the green; null before that.</summary>
    public float? PinDistance { get; private set; }

    /// <param name="strokes">Includes this stroke.</param>
    public void Count(SHOT_INFO_EX shot, int strokes, int par)
    {
        var to = (eTERRAIN_TYPE)shot.endAreaType;
        bool isOn = to is eTERRAIN_TYPE.GREEN or eTERRAIN_TYPE.HOLE;
        if (shot.IsPutt()) Putts++;
        else if ((eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.PERFECT) Perfect++;
        HasChippedIn |= shot.IsChipIn();
        HitsFairway |= strokes == 1 && par > 3 && (isOn || to is eTERRAIN_TYPE.FAIRWAY or eTERRAIN_TYPE.EDGE);
        if (!isOn || PinDistance is not null) return;
        PinDistance = to == eTERRAIN_TYPE.HOLE ? 0f : shot.remainDistance;
        IsGreenInRegulation = strokes <= par - ParPutts;
    }
}
