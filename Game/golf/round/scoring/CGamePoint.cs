namespace Plumefrolic;

/// <summary>Bird points for one achievement of a shot.</summary>
public sealed record CGamePoint(eSHOT_COMPENSATION type, float gamePoint)
{
    const uint DefaultRow = 101;

    /// <summary>Used to load a save.</summary>
    CGamePoint() : this(default, 0f) { }

    /// <summary>The bird points that the current stage gives for it.</summary>
    public static float GetGamePointValue(eSHOT_COMPENSATION type)
    {
        uint row = Terrain.mCurStage.mShotPointID;
        return InGameDataManager.Instance.GetShotResultPoint(row == 0 ? DefaultRow : row, type);
    }

    /// <summary>Whether the points are earned by the strike. All others are earned by the ball's final position.</summary>
    public static bool IsShotPoint(eSHOT_COMPENSATION type) => type is eSHOT_COMPENSATION.NICESHOT or eSHOT_COMPENSATION.PERFECTSHOT
        or eSHOT_COMPENSATION.SHUTTLE_1 or eSHOT_COMPENSATION.SHUTTLE_2 or eSHOT_COMPENSATION.FIELD_SKILL_USE;

    public static bool IsBoundPoint(eSHOT_COMPENSATION type) => !IsShotPoint(type);
}
