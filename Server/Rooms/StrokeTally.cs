namespace Plumefrolic.Server;

/// <summary>How well somebody strikes the ball on a hole, beside how often.</summary>
sealed class StrokeTally
{
    const int PuttsOfPar = 2;

    public int Perfect { get; private set; }

    public int Putts { get; private set; }

    public bool HasChippedIn { get; private set; }

    /// <summary>On the green early enough to putt twice for par.</summary>
    public bool IsOnInTime { get; private set; }

    /// <summary>The first stroke of a longer hole has found the fairway, or better.</summary>
    public bool HitsFairway { get; private set; }

    /// <summary>From the ball to the cup, in metres, when it has come to the green; null while it hasn't.</summary>
    public float? NearPin { get; private set; }

    /// <param name="strokes">This one included.</param>
    public void Count(SHOT_INFO_EX shot, int strokes, int par)
    {
        var to = (eTERRAIN_TYPE)shot.endAreaType;
        bool isOn = to is eTERRAIN_TYPE.GREEN or eTERRAIN_TYPE.HOLE;
        if (shot.IsPutt()) Putts++;
        else if ((eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.PERFECT) Perfect++;
        HasChippedIn |= shot.IsChipIn();
        HitsFairway |= strokes == 1 && par > 3 && (isOn || to is eTERRAIN_TYPE.FAIRWAY or eTERRAIN_TYPE.EDGE);
        if (!isOn || NearPin is not null) return;
        NearPin = to == eTERRAIN_TYPE.HOLE ? 0f : shot.remainDistance;
        IsOnInTime = strokes <= par - PuttsOfPar;
    }
}
