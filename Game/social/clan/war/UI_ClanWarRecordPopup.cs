namespace Plumefrolic;

/// <summary>The members who can still play in this game, sorted by their points.</summary>
public sealed class UI_ClanWarRecordPopup : UIPopupBase
{
    public InfinityScrollView m_ScrollViewController;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<CLUB_WAR_MEMBER> members = metadata?.Get<List<CLUB_WAR_MEMBER>>("members") ?? [];
        m_ScrollViewController.Show([.. members.OrderByDescending(static member => Clans.GetMyClanMemberModel(member.userVexaKey)?.score)]);
    }
}
