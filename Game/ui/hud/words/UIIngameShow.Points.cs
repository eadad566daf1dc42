using System.Collections;

namespace Plumefrolic;

/// <content>The bird points and time bonus of a shot, and the remaining distance to the cup.</content>
public sealed partial class UIIngameShow
{
    /// <summary>Short enough to end before the next turn, which shows its own distances.</summary>
    const float StaySeconds = 2.8f;

    const float RowInterval = 0.12f;

    public SceneObject objRemainDistance;
    public Q4IngameImageText imgTextRemainDistance;
    public UI_InGameText objLostBall;
    public SceneObject objShotPointList;
    public List<UIShotPoint> uiShotPointList = [];
    public UITimePoint m_uiTimePoint;
    public UIMinigameDistanceInfo m_uiMinigameDistanceInfo;

    Routine? distanceRoutine;
    Routine? pointsRoutine;

    /// <param name="type">Which points to show: only those for the strike itself, or only those for the ball's final position.</param>
    public void ShowBirdPoint(BirdPointType type, IReadOnlyList<CGamePoint> gamePointList, float totalPoint,
        float remainDistance, float hitDistance, float teeShotGapDistance)
    {
        pointsRoutine?.Stop();
        pointsRoutine = StartRoutine(ShowTemporarily(objShotPointList, 0f));
        for (int i = 0; i < uiShotPointList.Count; i++)
        {
            UIShotPoint row = uiShotPointList[i];
            row.IsActive = false;
            if (i >= gamePointList.Count || !IsIncluded(type, gamePointList[i].type)) continue;
            row.SetShotPoint(GetName(gamePointList[i].type, remainDistance, hitDistance, teeShotGapDistance),
                $"+{gamePointList[i].gamePoint}");
            row.StartRoutine(row.PlayShotPoint(i * RowInterval));
        }
    }

    static bool IsIncluded(BirdPointType type, eSHOT_COMPENSATION point) => type switch
    {
        BirdPointType.SHOT => CGamePoint.IsShotPoint(point),
        BirdPointType.BOUND => CGamePoint.IsBoundPoint(point),
        _ => true,
    };

    static string GetName(eSHOT_COMPENSATION type, float remainDistance, float hitDistance, float teeShotGapDistance)
    {
        CUnitManager units = DistanceUnits;
        string unit = units.GetDistanceUnitString();
        return type switch
        {
            >= eSHOT_COMPENSATION.APPROACH_1 and <= eSHOT_COMPENSATION.APPROACH_100 =>
                CTextData.GetTextFormat("BIRDPOINT_APPROACH", MathF.Ceiling(units.GetDistance(remainDistance)), unit),
            >= eSHOT_COMPENSATION.PUTT_1 and <= eSHOT_COMPENSATION.PUTT_100 =>
                CTextData.GetTextFormat("BIRDPOINT_PUTTING", MathF.Ceiling(units.GetDistance(hitDistance)), unit),
            eSHOT_COMPENSATION.LONGEST_TEE_SHOT when teeShotGapDistance > 0f => // unknown after an interruption or a lost turn
                CTextData.GetTextFormat("LONG_POWER", MathF.Ceiling(units.GetDistance(teeShotGapDistance)), unit),
            _ => CTextData.GetText(CConst.GPSHOTRESULTTEXT[(int)type]),
        };
    }

    /// <summary>Shows the seconds that a good shot adds to the next turn.</summary>
    public void ShowTimePoint(int remainTime) => m_uiTimePoint.Show(isActive: true, remainTime);

    /// <summary>Shows the distance to the pin after a shot in the near-pin game.</summary>
    public void ShowMinigameUI(int shotCount, float remainDistance, float delay, Action? onComplete)
    {
        distanceRoutine?.Stop();
        distanceRoutine = StartRoutine(ShowAfterDelay());

        IEnumerator ShowAfterDelay()
        {
            if (delay > 0f) yield return Wait.Seconds(delay);
            m_uiMinigameDistanceInfo.IsActive = true;
            m_uiMinigameDistanceInfo.SetUI(shotCount, remainDistance, onComplete);
        }
    }

    /// <summary>Whether there is a remaining distance, which a lost or holed ball doesn't have.</summary>
    static bool HasRemainingDistance(float remainDistance) => remainDistance > 0f && Golfer is { } golfer && !golfer.IsHoleOut()
        && !CTerrain.IsOBWaterTerrainType(CPhysics.Instance.GetCurTerrainType());

    public void ShowRemainDistance(float remainDistance, float delay)
    {
        if (Room.IsGameTipMode || Room.IsNearPinGame || GameEngine.m_nTestUIRemoveForMovie == 1
            || !HasRemainingDistance(remainDistance))
            return;
        imgTextRemainDistance.SetFloat(remainDistance);
        distanceRoutine?.Stop();
        distanceRoutine = StartRoutine(ShowTemporarily(objRemainDistance, delay));
    }

    /// <summary>Each call has its own timer; the caller stops the previous one.</summary>
    static IEnumerator ShowTemporarily(SceneObject part, float delay)
    {
        part.Active = false;
        if (delay > 0f) yield return Wait.Seconds(delay);
        part.Active = true;
        yield return Wait.Seconds(StaySeconds);
        part.Active = false;
    }

    /// <summary>Explains the penalty for a ball in the water or out of bounds, and where play continues.</summary>
    public void ShowLostBall(float delay)
    {
        if (!Room.CountsStrokes || Golfer is not { HasNextStroke: true }) return;
        distanceRoutine?.Stop();
        objLostBall.SetText(CTextData.GetText("HUD_LOST_BALL"));
        distanceRoutine = StartRoutine(ShowTemporarily(objLostBall.Object, delay));
    }

    void HideShotResult()
    {
        objShotPointList.Active = false;
        m_uiMinigameDistanceInfo.IsActive = false;
        foreach (UIShotPoint row in uiShotPointList) row.IsActive = false;
    }
}
