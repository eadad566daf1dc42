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
        Show(fromTop: true);
    }

    public void ShowPost(int _) => Show(fromTop: true);

    /// <summary>Updates the list without scrolling, so that the player can give out several posts in a row.</summary>
    void Refresh() => Show(fromTop: false);

    void Show(bool fromTop)
    {
        if (this == null) return;
        Q4.ClanManager clans = Clans;
        List<ClanMemberModel> others = clans.GetMemberList(clans.MyClanUniqueId, exceptMyself: true, [.. Posts.Where(post => post != Post)])
            ?? [];
        memberScroll.Show(others.ConvertAll(member => new ClanMemberChoice(member, Appoint)), resetPosition: fromTop);
        m_Nobody.Active = others.Count == 0;
    }

    void Appoint(ClanMemberModel member) => Network.GAME_REQ_CLUB_MEMBER_APPOINT(member.vexaKey, Post).Await(Refresh, Refresh);
}
