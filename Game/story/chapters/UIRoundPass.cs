namespace Plumefrolic;

/// <summary>Tells the player that all tasks of an act are done.</summary>
public sealed class UIRoundPass : UIPopupBase
{
    public Q4Text m_Text;

    public void ShowAct(Act act) => m_Text.text = CTextData.GetTextFormat("STORY_ALL_DONE", CTextData.GetText(act.mName));
}
