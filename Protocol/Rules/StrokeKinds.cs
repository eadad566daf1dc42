namespace NetMessage;

/// <summary>Classifies strokes for bonuses and statistics.</summary>
public static class StrokeKinds
{
    public static bool IsPutt(this SHOT_INFO_EX shot) => (eCLUB_TYPE)shot.clubType >= eCLUB_TYPE.CT_LP;

    /// <summary>Whether the ball is out of bounds or in the water.</summary>
    public static bool IsLost(this SHOT_INFO_EX shot) =>
        (eTERRAIN_TYPE)shot.endAreaType is eTERRAIN_TYPE.WATERHAZARD or >= eTERRAIN_TYPE.FAIRWAY_OB;

    /// <summary>Whether the ball was holed from outside the green, without the putter.</summary>
    public static bool IsChipIn(this SHOT_INFO_EX shot) =>
        (eTERRAIN_TYPE)shot.endAreaType == eTERRAIN_TYPE.HOLE && (eTERRAIN_TYPE)shot.startAreaType != eTERRAIN_TYPE.GREEN && !shot.IsPutt();
}
