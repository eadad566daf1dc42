namespace Plumefrolic;

/// <summary>Chooses one of the golfers of a profile.</summary>
public sealed class UI_ProfileGolferTab : Component
{
    public Image m_Face;
    public Q4Text m_Name;
    public Q4Text m_Level;
    public SceneObject m_Chosen;

    ProfileGolfer golfer;
    Action<ProfileGolfer> picked;

    public void Show(ProfileGolfer shown, bool isChosen, Action<ProfileGolfer> onPicked)
    {
        (golfer, picked, Object.Name) = (shown, onPicked, $"Toggle{shown.Type}");
        UIUtil.ShowGolferIcon(shown.Type, m_Face);
        m_Name.text = CUtil.GetCharacterName(shown.Type);
        m_Level.text = CTextData.GetTextFormat("GOLFER_LEVEL", shown.Level);
        m_Chosen.Active = isChosen;
    }

    public void OnClickGolfer() => picked(golfer);
}
