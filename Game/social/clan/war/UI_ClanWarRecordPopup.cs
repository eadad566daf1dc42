namespace Plumefrolic;

/// <summary>Who of the clan can still play in this game.</summary>
public sealed class UI_ClanWarRecordPopup : UIPopupBase
{
    public InfinityScrollView m_ScrollViewController;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_ScrollViewController.Show(metadata?.Get<List<CLUB_WAR_MEMBER>>("members") ?? []);
    }
}
