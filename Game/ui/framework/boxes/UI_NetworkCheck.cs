namespace Plumefrolic;

/// <summary>Says that there is no network, and looks again when the player wants it.</summary>
public sealed class UI_NetworkCheck : UISystemPopupBase
{
    public Q4Text m_titleText;
    public Q4Text m_descText;

    public override void OnEnter(Metadata? metadata)
    {
        m_titleText.TextKey = "GENERAL_GUIDE";
        m_descText.TextKey = "NERR_NETWORK";
        base.OnEnter(metadata);
    }

    void OnClickCheck()
    {
        if (!Network.IsPossibleNetwork())
        {
            UIWindowManager.Instance?.ShowWaitPopup();
            return;
        }
        Network.mSeqProcess.ClearTrigger();
        CSceneMgr.Instance.CurrentScene?.NetworkNotReachable();
        OnClose();
    }
}
