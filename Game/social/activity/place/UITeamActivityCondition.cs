using static Plumefrolic.TeamActivity;

namespace Plumefrolic;

/// <summary>A requirement that the golfers of a job must meet together.</summary>
public sealed class UITeamActivityCondition : Component
{
    static readonly Color Met = Color.Parse("0C8F75"), Missing = Color.Parse("486A74");

    public Image m_abilityImage;
    public Q4Text m_statName;
    public Slider m_valueNormalSlider;
    public Q4Text m_currentValueText;

    /// <summary>The share of the bar that fills per second.</summary>
    const float Speed = 2f;

    int maxValue;
    float filled;

    public eREQUIRED_VALUE_TYPE Kind { get; private set; }

    public bool IsMet => Object.Active && CurrentValue >= maxValue;

    public int CurrentValue
    {
        get;
        set
        {
            field = value;
            filled = Math.Min((float)value / maxValue, 1f);
            m_currentValueText.text = $"{value}/{maxValue}";
            m_currentValueText.Color = IsMet ? Met : Missing;
        }
    }

    public void Show(eREQUIRED_VALUE_TYPE kind, int wanted)
    {
        (Kind, maxValue) = (kind, wanted);
        ShowIcon(kind, m_abilityImage);
        m_statName.TextKey = NameOf(kind);
        CurrentValue = 0;
        m_valueNormalSlider.SetQuietly(0f);
    }

    protected override void OnFrame()
    {
        float now = m_valueNormalSlider.Value, step = Speed * Clock.Delta;
        if (now != filled) m_valueNormalSlider.SetQuietly(Math.Clamp(filled, now - step, now + step));
    }

    public static void ShowIcon(eREQUIRED_VALUE_TYPE kind, Image image) => UIUtil.ChangeSprite(
        kind == eREQUIRED_VALUE_TYPE.LEVEL ? "Icons/star"
            : $"{PathData.UI_PATH}ICON_ABILITY_NPT_BUNDLE/ability_{kind.ToString().ToLowerInvariant()}", image);

    [return: TextKey]
    static string NameOf(eREQUIRED_VALUE_TYPE kind) => kind switch
    {
        eREQUIRED_VALUE_TYPE.POWER => "STAT_POWER",
        eREQUIRED_VALUE_TYPE.CONTROL => "STAT_CONTROL",
        eREQUIRED_VALUE_TYPE.IMPACT => "STAT_IMPACT",
        eREQUIRED_VALUE_TYPE.MENTAL => "STAT_MENTAL",
        eREQUIRED_VALUE_TYPE.PUTT => "STAT_PUTT",
        _ => "CAMPUS_LEVELS",
    };
}
