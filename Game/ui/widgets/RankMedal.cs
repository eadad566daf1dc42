namespace Plumefrolic;

/// <summary>The mark of a place: the first three have medals, all others their number.</summary>
static class RankMedal
{
    const int Medals = 3;

    /// <param name="number">Shows only where there is no medal.</param>
    public static void Show(int rank, Image medal, SceneObject number)
    {
        bool wins = rank is >= 1 and <= Medals;
        (medal.Object.Active, number.Active) = (wins, !wins);
        if (wins) UIUtil.ChangeSprite(PathData.IMAGE_COMMON_PATH, $"ICON_RANK_{rank}", medal);
    }
}
