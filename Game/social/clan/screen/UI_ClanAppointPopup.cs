using static NetMessage.eCLUB_POSITION;

namespace Plumefrolic;

/// <summary>Gives a post to a member who has another one.</summary>
public sealed class UI_ClanAppointPopup : UIPopupBase
{
    /// <summary>In the order of the tabs.</summary>
    static readonly eCLUB_POSITION[] Posts = [SUB_MASTER, ACE, MEMBER];

    public UITabs m_Posts;
    public InfinityScrollView memberScroll;
    public SceneObject m_Nobody;

    eCLUB_POSITION Post => Posts[m_Posts.Current];

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Posts.Current = 0;
        Show(resetPosition: true);
    }

    public void ShowPost(int _) => Show(resetPosition: true);

    /// <summary>Updates the list without scrolling, so that the player can give out several posts in a row.</summary>
    void Refresh() => Show(resetPosition: false);

    void Show(bool resetPosition)
    {
        if (this == null) return;
        Q4.ClanManager clans = Clans;
        List<ClanMemberModel> otherMembers = clans.GetMemberList(clans.MyClanUniqueId, exceptMyself: true,
            [.. Posts.Where(post => post != Post)])
            ?? [];
        memberScroll.Show(otherMembers.ConvertAll(member => new ClanMemberChoice(member, Appoint)), resetPosition: resetPosition);
        m_Nobody.Active = otherMembers.Count == 0;
    }

    void Appoint(ClanMemberModel member) => Network.GAME_REQ_CLUB_MEMBER_APPOINT(member.vexaKey, Post).Await(Refresh, Refresh);
}
