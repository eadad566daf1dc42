using System.Collections;
using System.Globalization;

namespace Plumefrolic;

/// <summary>The distance to the pin after a shot in the near-pin game. It is shown briefly, and then the game continues.</summary>
public sealed class UIMinigameDistanceInfo : UIGameBase
{
    const float StaySeconds = 3f;
    const int ShotCount = 3;

    /// <summary>Subtracted so that decimals are cut off instead of rounded, and no ball seems farther away than it is.</summary>
    const float HalfStep = 0.0005f;

    public Q4Text m_shotCountText;
    public Lettering m_remainDistance;
    public Q4Text m_unit;

    Action? m_OnComplete;
    Routine? hideRoutine;

    public void SetUI(int shotCount, float remainDistance, Action? onComplete)
    {
        SetShotCountUI(shotCount);
        SetRemainDistanceUI(remainDistance);
        m_OnComplete = onComplete;
        hideRoutine?.Stop();
        hideRoutine = StartRoutine(HideAfterDelay());
    }

    public void SetShotCountUI(int shotCount)
    {
        if (shotCount is >= 1 and <= ShotCount) m_shotCountText.text = CUtil.GetOrdinalNumber(shotCount);
    }

    public void SetRemainDistanceUI(float remainDistance)
    {
        CUnitManager units = DistanceUnits;
        m_remainDistance.Content = FormatDistance(units.GetDistance(remainDistance));
        m_unit.text = units.GetDistanceUnitString();
    }

    public static string FormatWithUnit(float remainDistance)
    {
        CUnitManager units = DistanceUnits;
        return $"{FormatDistance(units.GetDistance(remainDistance))} {units.GetDistanceUnitString()}";
    }

    public static string FormatDistance(float distance) => TruncateForText(distance).ToString("0.000", CultureInfo.InvariantCulture);

    /// <summary>Returns the value whose rounded text equals the distance with its decimals cut off.</summary>
    public static float TruncateForText(float distance) => distance > 0f ? distance - HalfStep : distance;

    IEnumerator HideAfterDelay()
    {
        yield return Wait.Seconds(StaySeconds);
        Action? onComplete = m_OnComplete;
        m_OnComplete = null;
        IsActive = false;
        onComplete?.Invoke();
    }
}
