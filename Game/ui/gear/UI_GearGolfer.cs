namespace Plumefrolic;

/// <summary>Whose gear it is: one golfer back, one on, and what the golfer can do with it.</summary>
public sealed class UI_GearGolfer : Component
{
    public Image m_Face;
    public Q4Text m_Name;

    /// <summary>Power, control, impact, mental strength, putting.</summary>
    public Q4Text[] m_Stats;

    static CharacterSlotManager Golfers => CharacterSlotManager.Instance;

    public eCHAR_TYPE Golfer { get; private set; }

    public Action? Changed { get; set; }

    public void Show(eCHAR_TYPE golfer)
    {
        Golfer = golfer;
        UIUtil.ShowGolferIcon(golfer, m_Face);
        m_Name.TextKey = Golfers.GetSlotInfo(golfer)?.name ?? "";
        int[] stats = Golfers.GetCharacterStat(golfer);
        for (int i = 0; i < m_Stats.Length; i++) m_Stats[i].text = $"{stats[i] / CharacterStats.Point}";
    }

    public void OnClickNext() => Turn(GolferSwitch.Beside(Golfer, 1));

    public void OnClickPrevious() => Turn(GolferSwitch.Beside(Golfer, -1));

    void Turn(eCHAR_TYPE golfer)
    {
        if (golfer == Golfer) return;
        Show(golfer);
        Changed?.Invoke();
    }
}
