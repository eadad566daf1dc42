namespace Plumefrolic;

/// <summary>Shows a rank: medals for the first three, numbers for all others.</summary>
static class RankMedal
{
    const int Medals = 3;

    /// <param name="number">Hidden if there is a medal.</param>
    public static void Show(int rank, Image medal, SceneObject number)
    {
        bool wins = rank is >= 1 and <= Medals;
        (medal.Object.Active, number.Active) = (wins, !wins);
        if (wins) UIUtil.ChangeSprite(PathData.IMAGE_COMMON_PATH, $"ICON_RANK_{rank}", medal);
    }
}
