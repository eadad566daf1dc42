namespace Plumefrolic;

/// <summary>A golfer's face, level and name.</summary>
public sealed class UI_ProfileGolferTab : UI_ProfileCharSlot
{
    public Q4Text m_Name;

    public void Show(ProfileGolfer newGolfer, bool isChosen, Action<ProfileGolfer> callback)
    {
        SetLevel(newGolfer, isChosen, callback);
        m_Name.text = CUtil.GetCharacterName(newGolfer.Type);
        m_Level.text = CTextData.GetTextFormat("GOLFER_LEVEL", newGolfer.Level);
    }
}
