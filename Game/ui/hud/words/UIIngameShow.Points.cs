using System.Collections;
using NetMessage;

namespace Plumefrolic;

/// <content>What a shot earned in bird points, and how far it still is to the cup.</content>
public sealed partial class UIIngameShow
{
    const float Stay = 2.6f;
    const float BetweenRows = 0.12f;

    public SceneObject objRemainDistance;
    public Q4IngameImageText imgTextRemainDistance;
    public SceneObject objShotPointList;
    public List<UIShotPoint> uiShotPointList = [];

    Routine? distanceShown;
    Routine? pointsShown;

    /// <param name="type">Only the points of the strike itself, or only those of where the ball came to rest.</param>
    public void ShowBirdPoint(BirdPointType type, IReadOnlyList<CGamePoint> gamePointList, float totalPoint, float remainDistance, float hitDistance, float teeShotGapDistance)
    {
        pointsShown?.Stop();
        pointsShown = StartRoutine(ShowFor(objShotPointList, 0f));
        for (int i = 0; i < uiShotPointList.Count; i++)
        {
            UIShotPoint row = uiShotPointList[i];
            row.IsActive = false;
            if (i >= gamePointList.Count || !Passes(type, gamePointList[i].type)) continue;
            row.SetShotPoint(NameOf(gamePointList[i].type, remainDistance, hitDistance, teeShotGapDistance), $"+{gamePointList[i].gamePoint}");
            row.StartRoutine(row.PlayShotPoint(i * BetweenRows));
        }
    }

    static bool Passes(BirdPointType type, eSHOT_COMPENSATION point) => type switch
    {
        BirdPointType.SHOT => CGamePoint.IsShotPoint(point),
        BirdPointType.BOUND => CGamePoint.IsBoundPoint(point),
        _ => true,
    };

    static string NameOf(eSHOT_COMPENSATION type, float remainDistance, float hitDistance, float teeShotGapDistance)
    {
        CUnitManager units = CUnitManager.Instance;
        string unit = units.GetDistanceUnitString();
        return type switch
        {
            >= eSHOT_COMPENSATION.APPROACH_1 and <= eSHOT_COMPENSATION.APPROACH_100 =>
                string.Format(CTextData.GetText("BIRDPOINT_APPROACH"), MathF.Ceiling(units.GetDistance(remainDistance)), unit),
            >= eSHOT_COMPENSATION.PUTT_1 and <= eSHOT_COMPENSATION.PUTT_100 =>
                string.Format(CTextData.GetText("BIRDPOINT_PUTTING"), MathF.Ceiling(units.GetDistance(hitDistance)), unit),
            eSHOT_COMPENSATION.LONGEST_TEE_SHOT => string.Format(CTextData.GetText("LONG_POWER"), MathF.Ceiling(units.GetDistance(teeShotGapDistance)), unit),
            _ => CTextData.GetText(CConst.GPSHOTRESULTTEXT[(int)type]),
        };
    }

    public void ShowRemainDistance(float remainDistance, float delay)
    {
        if (Room.IsGameTipMode || Room.IsNearPinGame || remainDistance <= 0f) return;
        imgTextRemainDistance.SetFloat(remainDistance);
        distanceShown?.Stop();
        distanceShown = StartRoutine(ShowFor(objRemainDistance, delay));
    }

    /// <summary>A newer showing has its own time.</summary>
    static IEnumerator ShowFor(SceneObject shown, float delay)
    {
        shown.Active = false;
        if (delay > 0f) yield return Wait.Seconds(delay);
        shown.Active = true;
        yield return Wait.Seconds(Stay);
        shown.Active = false;
    }

    void HideShotResult()
    {
        objRemainDistance.Active = objShotPointList.Active = false;
        foreach (UIShotPoint row in uiShotPointList) row.IsActive = false;
    }
}
