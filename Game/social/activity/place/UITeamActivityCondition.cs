/*
 * Shows one requirement of a job as an icon, a name, a "current/required" text and a bar.
 * UITeamActivityInfo activates the object, calls Show, and then sets CurrentValue whenever the
 * choice of golfers changes. The setter updates text and colour at once but only stores the bar's
 * target, which OnFrame approaches over time.
 */
using static Plumefrolic.TeamActivity;

namespace Plumefrolic;

/// <summary>A requirement that the golfers of a job must meet together.</summary>
public sealed class UITeamActivityCondition : Component
{
    static readonly Color MetColor = Color.Parse("0C8F75"), MissingColor = Color.Parse("486A74");

    public Image m_abilityImage;
    public Q4Text m_statName;
    public Slider m_valueNormalSlider;
    public Q4Text m_currentValueText;

    /// <summary>The share of the bar that fills per second.</summary>
    const float FillPerSecond = 2f;

    int maxValue;
    float targetFill;

    public eREQUIRED_VALUE_TYPE Kind { get; private set; }

    /// <summary>
    /// An inactive condition counts as unmet, so values left over from an earlier job can't raise
    /// the grade.
    /// </summary>
    public bool IsMet => Object.Active && CurrentValue >= maxValue;

    public int CurrentValue
    {
        get;
        set
        {
            field = value;
            // The cast keeps the fraction: 30 of 40 gives 0.75, while 50 of 40 is capped at 1. The
            // required value must be above zero, as 0/0 would give NaN.
            targetFill = Math.Min((float)value / maxValue, 1f);
            m_currentValueText.text = $"{value}/{maxValue}";
            m_currentValueText.Color = IsMet ? MetColor : MissingColor;
        }
    }

    public void Show(eREQUIRED_VALUE_TYPE kind, int requiredValue)
    {
        (Kind, maxValue) = (kind, requiredValue);
        ShowIcon(kind, m_abilityImage);
        m_statName.TextKey = GetNameKey(kind);
        // Must follow the assignment of maxValue, because the setter divides by it.
        CurrentValue = 0;
        m_valueNormalSlider.SetQuietly(0f);
    }

    protected override void OnFrame()
    {
        float currentFill = m_valueNormalSlider.Value, step = FillPerSecond * Clock.Delta;
        // Moves by at most one step and lands exactly on the target. With a step of 0.2, a bar at
        // 0.5 heading for 0.9 goes to 0.7 and then 0.9.
        if (currentFill != targetFill) m_valueNormalSlider.SetQuietly(Math.Clamp(targetFill, currentFill - step, currentFill + step));
    }

    /// <summary>
    /// The file name comes from the lower-case enum name, so renaming a member changes the path.
    /// </summary>
    public static void ShowIcon(eREQUIRED_VALUE_TYPE kind, Image image) => UIUtil.ChangeSprite(
        kind == eREQUIRED_VALUE_TYPE.LEVEL ? "Icons/star"
            : $"{PathData.UI_PATH}ICON_ABILITY_NPT_BUNDLE/ability_{kind.ToString().ToLowerInvariant()}", image);

    [return: TextKey]
    static string GetNameKey(eREQUIRED_VALUE_TYPE kind) => kind switch
    {
        eREQUIRED_VALUE_TYPE.POWER => "STAT_POWER",
        eREQUIRED_VALUE_TYPE.CONTROL => "STAT_CONTROL",
        eREQUIRED_VALUE_TYPE.IMPACT => "STAT_IMPACT",
        eREQUIRED_VALUE_TYPE.MENTAL => "STAT_MENTAL",
        eREQUIRED_VALUE_TYPE.PUTT => "STAT_PUTT",
        _ => "CAMPUS_LEVELS",
    };
}
