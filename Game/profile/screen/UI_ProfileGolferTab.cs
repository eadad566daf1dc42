namespace Plumefrolic;

/// <summary>A golfer's face, level and name.</summary>
public sealed class UI_ProfileGolferTab : UI_ProfileCharSlot
{
    public Q4Text m_Name;

    public void Show(ProfileGolfer shown, bool isChosen, Action<ProfileGolfer> onPicked)
    {
        SetLevel(shown, isChosen, onPicked);
        m_Name.text = CUtil.GetCharacterName(shown.Type);
        m_Level.text = CTextData.GetTextFormat("GOLFER_LEVEL", shown.Level);
    }
}
