/*
 * Fills the entry of one golfer: Init sets the golfer, base stats and full stamina, and
 * CheckBuffValue adds the bonuses of a match. Init has to come first, because CheckBuffValue
 * passes on the golfer and stats stored there, and PlayerTotalAbility needs the results of both.
 * ShowStamina can be repeated whenever the remaining stamina changes. A touch is only reported to
 * the callback from Init; the lineup isn't changed here.
 */
namespace Plumefrolic;

/// <summary>A golfer who can be put into the lineup, with stats, bonuses and remaining stamina.</summary>
public sealed class UITeamMatchMemberSelectCharacter : Component
{
    public Image m_characterIcon;
    public Q4Text m_name;

    /// <summary>Power, control, impact, mental strength, putting.</summary>
    public Q4Text[] m_abilityText;
    public Q4Text[] m_abilityBuffText;
    public SceneObject m_buffIconObject;
    [Optional] public Slider? m_staminaSlider;
    [Optional] public Q4Text? m_staminaText;

    Action<eCHAR_TYPE>? pressedCallback;
    int maxStamina;

    public eCHAR_TYPE m_charType { get; private set; } = eCHAR_TYPE.NONE;

    /// <summary>Without bonuses, in tenths of a point.</summary>
    public IReadOnlyList<int> Stats { get; private set; } = [];

    /// <summary>The golfer's bonuses, in whole points.</summary>
    public int[] PlayerAbilityBuff { get; private set; } = [];

    /// <summary>
    /// The integer division drops the tenths before the bonus is added, so 857 tenths and a bonus
    /// of 3 give 85 + 3 = 88.
    /// </summary>
    public int[] PlayerTotalAbility => [.. Stats.Select((stat, i) => stat / CharacterStats.Point + PlayerAbilityBuff[i])];

    public void Init(eCHAR_TYPE charType, int fullStamina, Action<eCHAR_TYPE> onPressed)
    {
        (m_charType, maxStamina, pressedCallback, Object.Name) = (charType, fullStamina, onPressed, $"Send{charType}");
        UIUtil.ShowGolferIcon(charType, m_characterIcon);
        m_name.TextKey = Golfers.GetSlotInfo(charType)?.name ?? "";
        Stats = TeamMatchManager.GetCreateCharacterStat(charType);
        for (int i = 0; i < m_abilityText.Length; i++) m_abilityText[i].text = GearText.Points(Stats[i]);
        ShowStamina(fullStamina);
    }

    public void ShowStamina(int staminaLeft)
    {
        // The divisor is at least 1, so a full stamina of 0 doesn't lead to a division by zero.
        m_staminaSlider?.Value = (float)staminaLeft / Math.Max(maxStamina, 1);
        m_staminaText?.text = $"{staminaLeft}/{maxStamina}";
    }

    public void CheckBuffValue(TeamMatchBonus bonus)
    {
        PlayerAbilityBuff = bonus.GetPoints(m_charType, Stats);
        for (int i = 0; i < m_abilityBuffText.Length; i++)
            m_abilityBuffText[i].text = PlayerAbilityBuff[i] > 0 ? $"+{PlayerAbilityBuff[i]}" : "";
        // The icon marks the golfer whom the stage's course favours this season, whatever the
        // points above are. Without such a course the comparison is with null, and the icon stays
        // hidden.
        m_buffIconObject.Active = TeamMatches.GetTeamMatchBuffCourse(bonus.Stage)?.GetGolfer(TeamMatches.Data.SeasonId) == m_charType;
    }

    public void InsertMember() => pressedCallback?.Invoke(m_charType);
}
