using static NetMessage.eCLUB_POSITION;

namespace Plumefrolic;

/// <summary>Removes members from the clan, after a confirmation.</summary>
public sealed class UI_ClanExpulsionPopup : UIPopupBase
{
    public InfinityScrollView memberScroll;
    public SceneObject noMemberObject;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Refresh();
    }

    /// <summary>Updates the list without scrolling. The members with the fewest points are at its end.</summary>
    void Refresh()
    {
        if (this == null) return;
        Q4.ClanManager clans = Clans;
        List<ClanMemberModel> otherMembers = clans.GetMemberList(clans.MyClanUniqueId, exceptMyself: true, [SUB_MASTER, ACE, MEMBER]) ?? [];
        memberScroll.Show(otherMembers.ConvertAll(member => new ClanMemberChoice(member, ConfirmExpulsion)), resetPosition: false);
        noMemberObject.Active = otherMembers.Count == 0;
    }

    void ConfirmExpulsion(ClanMemberModel member) => UIWindowManager.Instance?.ShowMessagePopupConfirmReject(null, "CLAN_SEND_AWAY",
        CTextData.GetTextFormat("CLAN_MESSAGE_24", member.teamName), "CLAN_SEND_AWAY", () => Expel(member), "CLAN_KEEP", static () => { });

    void Expel(ClanMemberModel member) => Network.GAME_REQ_CLUB_MEMBER_EXPULSION(member.vexaKey).Await(Refresh, Refresh);
}
