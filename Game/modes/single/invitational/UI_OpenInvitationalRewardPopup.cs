namespace Plumefrolic;

/// <summary>What the open invitational pays: for the places, in each group, and for the best shots of the week.</summary>
public sealed class UI_OpenInvitationalRewardPopup : UIPopupBase
{
    public Q4Text m_Help;
    public UIRect m_Groups;
    public UIRect m_slotSpecials;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        OnTouchChangeTab(0);
        OpenInvitationalRule[] groups = [.. Invitational.Groups];
        List<UI_OpenInvitationalRewardRankSlot> rows = UIUtil.ResizeChildren<UI_OpenInvitationalRewardRankSlot>(m_Groups, groups.Length);
        for (int i = 0; i < groups.Length; i++) rows[i].SetUI(groups[i]);
        UI_OpenInvitationalEndSpecialSlot.ShowAll(m_slotSpecials, static _ => null, static () => { });
    }

    public void OnTouchChangeTab(int tab) => m_Help.TextKey = tab == 0 ? "INVITATIONAL_PLACES_HELP" : "INVITATIONAL_SPECIAL_HELP";
}
