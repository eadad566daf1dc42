namespace Plumefrolic;

/// <summary>A golfer who can play for the clan, with the abilities that count there.</summary>
public sealed class UI_CharacterSlotCellView : Component
{
    public Image m_CharImage;
    public Q4Text m_Level;

    /// <summary>Power, control, impact, mental strength, putting.</summary>
    public Q4Text[] m_Ability = [];
    public SceneObject m_Select;

    Action<eCHAR_TYPE> m_BtnCallback;
    eCHAR_TYPE m_CharType;

    public void SetData(eCHAR_TYPE golfer, bool isChosen, Action<eCHAR_TYPE> onPicked)
    {
        (m_CharType, m_BtnCallback, Object.Name) = (golfer, onPicked, $"Tab{golfer}");
        UIUtil.ShowGolferIcon(golfer, m_CharImage);
        m_Level.text = CTextData.GetTextFormat("GOLFER_LEVEL", Golfers.GetHaveCharacterSlot(golfer)?.level ?? 1);
        m_Select.Active = isChosen;
        int[] stats = War.GetStats(golfer);
        for (int i = 0; i < m_Ability.Length; i++) m_Ability[i].text = GearText.Points(stats[i]);
    }

    public void OnClick() => m_BtnCallback(m_CharType);
}
