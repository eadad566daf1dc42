namespace Plumefrolic;

/// <summary>The selected golfer, with buttons for the previous and the next one, and the golfer's stats.</summary>
public sealed class UI_GearGolfer : Component
{
    const float MinGapToWarn = 10f;

    public Image m_Face;
    public Q4Text m_Name;

    /// <summary>Power, control, impact, mental strength, putting.</summary>
    public Q4Text[] m_Stats;

    /// <summary>Opens the tutorial about unbalanced stats.</summary>
    public SceneObject m_BalanceWarning;

    public Color m_Even;
    public Color m_Behind;

    public eCHAR_TYPE Golfer { get; private set; }

    public Action? Changed { get; set; }

    public void Show(eCHAR_TYPE golfer)
    {
        Golfers.CurrentCharacter = Golfer = golfer;
        UIUtil.ShowGolferIcon(golfer, m_Face);
        m_Name.TextKey = Golfers.GetSlotInfo(golfer)?.name ?? "";
        int[] stats = Golfers.GetCharacterStat(golfer);
        for (int i = 0; i < m_Stats.Length; i++) m_Stats[i].text = GearText.Points(stats[i]);
        ShowBalance(stats);
    }

    /// <summary>Warns the player if a golfer's control or impact is too low for its power.</summary>
    void ShowBalance(int[] stats)
    {
        float distance = CGauge.GetPowerStatFactor(stats[(int)eABILITY_TYPE.POWER], adjustFactor: true);
        bool isControlBehind = IsBehind(CGauge.GetControlStatFactor(stats[(int)eABILITY_TYPE.CONTROL])),
            isImpactBehind = IsBehind(CGauge.GetImpactStatFactor(stats[(int)eABILITY_TYPE.IMPACT]));
        m_Stats[(int)eABILITY_TYPE.CONTROL].Color = isControlBehind ? m_Behind : m_Even;
        m_Stats[(int)eABILITY_TYPE.IMPACT].Color = isImpactBehind ? m_Behind : m_Even;
        m_BalanceWarning.Active = isControlBehind || isImpactBehind;

        // stats are whole tenths, but their factors have rounding errors
        bool IsBehind(float factor) => MathF.Round(distance - factor * 100f, 1) >= MinGapToWarn;
    }

    public void OnClickNext() => SelectGolfer(GolferSwitch.GetNeighborInTeam(Golfer, 1));

    public void OnClickPrevious() => SelectGolfer(GolferSwitch.GetNeighborInTeam(Golfer, -1));

    void SelectGolfer(eCHAR_TYPE golfer)
    {
        if (golfer == Golfer) return;
        Show(golfer);
        Changed?.Invoke();
    }
}
