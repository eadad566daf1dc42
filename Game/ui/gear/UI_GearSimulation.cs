using System.Numerics;

namespace Plumefrolic;

/// <summary>Lets the player try the effect of other stats on a drive, compared with the golfer's current ones.</summary>
public sealed class UI_GearSimulation : UIPopupBase
{
    const int STAT_PLUSMINUS_RANGE = 70;

    /// <summary>The distance in metres that fills the bar.</summary>
    const float MaxDrive = 400f;

    /// <summary>The diameter of the current circle, and the largest possible one.</summary>
    const float CircleSize = 44f, MaxCircleSize = 72f;

    static readonly eABILITY_TYPE[] SimulatedStats = [eABILITY_TYPE.POWER, eABILITY_TYPE.CONTROL, eABILITY_TYPE.IMPACT];

    public Slider[] m_Sliders;

    /// <summary>For each stat, the current and the tried value.</summary>
    public Q4Text[] m_CenterTexts;

    /// <summary>Distance, circle and timing with the current stats, and then with the tried ones.</summary>
    public Q4Text[] m_RealTexts;
    public Q4Text[] m_TrialTexts;

    // The same values as pictures
    public UIRect[] m_PowerBars;
    public UIRect[] m_CircleImages;
    public UI_GearTrialZones[] m_Gauges;
    public Color m_Better;
    public Color m_Worse;
    public Color m_Same;

    int[] m_nOriginalStats = [];
    int[] m_nChangedStats = [];

    /// <summary>The results of a golfer's stats on the tee.</summary>
    /// <param name="GetHalfTime">Returns how long the cursor stays in each half of a zone.</param>
    readonly record struct Drive(float Distance, float CircleDiameter, Func<eIMPACT_ZONE, float> GetHalfTime)
    {
        public float Timing => GetHalfTime(eIMPACT_ZONE.NICE) + 10f;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_nOriginalStats = Golfers.GetCharacterStat(
            metadata.Get("CHAR_TYPE", Golfers.m_leaderCharacter));
        m_nChangedStats = [.. m_nOriginalStats];
        for (int i = 0; i < SimulatedStats.Length; i++)
        {
            int points = m_nOriginalStats[(int)SimulatedStats[i]] / CharacterStats.Point;
            (m_Sliders[i].Min, m_Sliders[i].Max) = (Math.Max(points - STAT_PLUSMINUS_RANGE, 1), points + STAT_PLUSMINUS_RANGE);
            m_Sliders[i].SetQuietly(points);
            m_CenterTexts[2 * i].text = $"{points}";
        }
        Show(0, Simulate(m_nOriginalStats));
        SetSlider();
    }

    public void SetSlider(float value = 0f)
    {
        for (int i = 0; i < SimulatedStats.Length; i++)
        {
            int stat = (int)SimulatedStats[i], points = (int)m_Sliders[i].Value;
            m_nChangedStats[stat] = points == m_nOriginalStats[stat] / CharacterStats.Point
                ? m_nOriginalStats[stat] : points * CharacterStats.Point;
            m_CenterTexts[2 * i + 1].text = $"{points}";
        }
        Drive currentDrive = Simulate(m_nOriginalStats), triedDrive = Simulate(m_nChangedStats);
        Show(1, triedDrive);
        float diameter = Math.Min(CircleSize * triedDrive.CircleDiameter / currentDrive.CircleDiameter, MaxCircleSize);
        m_CircleImages[1].Resize(diameter, diameter);
        ColorByGain(m_TrialTexts[0], triedDrive.Distance - currentDrive.Distance);
        ColorByGain(m_TrialTexts[1], currentDrive.CircleDiameter - triedDrive.CircleDiameter); // smaller is better
        ColorByGain(m_TrialTexts[2], triedDrive.Timing - currentDrive.Timing);
    }

    void ColorByGain(Q4Text text, float gain) => text.Color = MathF.Abs(gain) < 0.5f ? m_Same : gain > 0f ? m_Better : m_Worse;

    /// <param name="column">0 for the current stats, 1 for the tried ones.</param>
    void Show(int column, Drive drive)
    {
        Q4Text[] texts = column == 0 ? m_RealTexts : m_TrialTexts;
        texts[0].text = DistanceUnits.GetDistanceString(drive.Distance);
        texts[1].text = DistanceUnits.GetDistanceString(drive.CircleDiameter);
        texts[2].text = $"{drive.Timing:0}%";
        m_PowerBars[column].AnchorMax = new Vector2(Math.Clamp(drive.Distance / MaxDrive, 0.1f, 1f), 1f);
        m_Gauges[column].SetImpactTime(drive.GetHalfTime);
    }

    /// <summary>Uses the gauge's own formulas.</summary>
    static Drive Simulate(int[] stats)
    {
        float distance = CGauge.GetPowerStatFactor(stats[(int)eABILITY_TYPE.POWER], adjustFactor: false);
        float radius = CGauge.GetControlRadiusFactor(CGauge.GetControlStatFactor(stats[(int)eABILITY_TYPE.CONTROL]) * 100f, distance,
            eIMPACT_ZONE.GOOD);
        float impact = CGauge.GetImpactStatFactor(stats[(int)eABILITY_TYPE.IMPACT]) * 100f;
        CCourseShot teeShot = CCourseShotData.Instance.GetCourseShotAtTerrainType(eTERRAIN_TYPE.TSHOT);
        return new Drive(distance, 2f * radius, zone => CGauge.GetImpactHalfTimeFactor(impact, distance, zone, teeShot));
    }
}
