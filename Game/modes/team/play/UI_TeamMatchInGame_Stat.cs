/*
 * Turns the ability values of the hole's golfer into a distance and three percentages, all by
 * integer division, which drops fractions.
 */
namespace Plumefrolic;

/// <summary>The abilities of the hole's golfer.</summary>
public sealed class UI_TeamMatchInGame_Stat : Component
{
    /// <summary>The limits of the displayed percentages.</summary>
    const int MinAccuracy = 10, MaxAccuracy = 95;

    const int BaseAccuracy = 40, MaxRecovery = 40;

    public Q4Text m_Distance;
    public Q4Text m_ShotAccuracy;
    public Q4Text m_Recovery;
    public Q4Text m_Impact;

    public void Set(TeamMatchShotData hole)
    {
        int[] stats = hole.MatchShotBase.Ability; // in tenths: rounding first could change the percentages by one
        int power = stats[(int)eABILITY_TYPE.POWER];
        m_Distance.text = DistanceUnits.GetDistanceString(power / CharacterStats.Point);
        m_ShotAccuracy.text = GetAccuracyText(eABILITY_TYPE.IMPACT);
        m_Impact.text = GetAccuracyText(eABILITY_TYPE.CONTROL);
        m_Recovery.text = $"{Math.Clamp(stats[(int)eABILITY_TYPE.MENTAL] / CharacterStats.Point / CharacterStats.Point, 0, MaxRecovery)}%";

        string GetAccuracyText(eABILITY_TYPE stat)
        {
            // Accuracy is relative to power: equal values give 40%, and more power lowers it. In
            // tenths, 700 against 805 gives 295, so 29%; dividing first would give 70 - 80 + 40 =
            // 30%.
            int percent = (stats[(int)stat] - power + BaseAccuracy * CharacterStats.Point) / CharacterStats.Point;
            return $"{Math.Clamp(percent, MinAccuracy, MaxAccuracy)}%";
        }
    }
}
