namespace Plumefrolic;

/// <summary>Shows a rank: medals for the first three, numbers for all others.</summary>
static class RankMedal
{
    const int MedalCount = 3;

    /// <param name="number">Hidden if there is a medal.</param>
    public static void Show(int rank, Image medal, SceneObject number)
    {
        bool hasMedal = rank is >= 1 and <= MedalCount;
        (medal.Object.Active, number.Active) = (hasMedal, !hasMedal);
        if (hasMedal) UIUtil.ChangeSprite(PathData.IMAGE_COMMON_PATH, $"ICON_RANK_{rank}", medal);
    }
}
