using static NetMessage.eCLUB_POSITION;
using static Q4.eNOTICE_TYPE;

namespace Q4;

/// <content>
/// The player's own actions in the clan. The others read about them in the clan's chat: the server announces who joins and leaves, and the
/// game everything else.
/// </content>
public sealed partial class ClanManager
{
    static (long, string) Me => (MyKey, Login.teamName);

    static void SendClanNotice(eNOTICE_TYPE noticeType, int value, params IReadOnlyList<(long, string)> players) =>
        Web.GAME_REQ_CHAT_CLAN_NOTICE(noticeType, value, players);

    /// <summary>
    /// Takes over the members, unless the list has a different post for the player than the last notice. Then it is outdated, or a newer
    /// notice follows.
    /// </summary>
    public void OnAnsClanMemberLoad(sGAME_ANS_CLUB_MEMBER_LOAD answer)
    {
        if (answer.clubMembers.TrueForAll(member => member.vexaKey != MyKey || member.position == (byte)MyClanPosition))
            ConvertClanMemberList(answer.clubUniqueId, answer.clubMembers);
    }

    /// <summary>Called when the player has founded a clan.</summary>
    public void OnAnsClanCreate(sGAME_ANS_CLUB_CREATE answer)
    {
        OnClearCache();
        MyClanUniqueId = answer.clubUniqueID;
        ConvertClanInfo(answer.clubUniqueID, answer.clubScore, answer.clubMainInfo);
        MyClanInfo!.memberCount = 1;
        MyClanInfo.masterName = Login.teamName;
        members[answer.clubUniqueID] =
        [
            new ClanMemberModel
            {
                vexaKey = MyKey, teamName = Login.teamName, position = MASTER, score = CalcMyClanScore(), logOnStatus = true,
                lastLoginDate = ServerClock.GetCurrentTime(),
            },
        ];
        MyClanPosition = MASTER;
        JoinClanChat();
        MarkMembershipChanged();
    }

    /// <summary>Called when the player has joined a clan, or has applied to it.</summary>
    public void OnAnsClanMemberJoin(sGAME_ANS_CLUB_MEMBER_JOIN answer)
    {
        SetMyClan(answer.clubUniqueId, answer.clubScore, answer.clubMemberList);
        MarkMembershipChanged();
    }

    void SetMyClan(long clan, int score, List<CLUB_MEMBER> list)
    {
        MyClanUniqueId = clan;
        if (clan < 1) return;
        if (list.Count > 0) ConvertClanMemberList(clan, list);
        if (score > 0)
        {
            OnClearCache();
            MyClanInfo?.score = score;
        }
        if (HasMyClan()) JoinClanChat();
    }

    public void OnAnsClanMemberJoinCancel(sGAME_ANS_CLUB_MEMBER_JOIN_CANCEL answer)
    {
        (MyClanUniqueId, MyClanPosition) = (answer.clubUniqueId, NONE);
        MarkMembershipChanged();
    }

    public void OnAnsClanMemberAccept(sGAME_ANS_CLUB_MEMBER_ACCEPT answer)
    {
        if (MyClanMemberList is not { } list || ConvertClanMemberInfo(answer.acceptClubMember) is not { } member) return;
        MyClanInfo?.score = answer.clubScore;
        AddOrReplace(list, member);
        JoinIntroductionMap.Remove(member.vexaKey);
        MarkMembershipChanged();
    }

    static void AddOrReplace(List<ClanMemberModel> list, ClanMemberModel member)
    {
        int index = list.FindIndex(listedMember => listedMember.vexaKey == member.vexaKey);
        if (index < 0) list.Add(member);
        else list[index] = member;
    }

    public void OnAnsClanMemberRefuse(sGAME_ANS_CLUB_MEMBER_REFUSE answer)
    {
        Remove(answer.refuseVexaKey);
        MarkMembershipChanged();
    }

    /// <summary>Removes a member. The player gets no more news about the rounds of members who aren't friends.</summary>
    /// <returns>The member, if it was in the list.</returns>
    ClanMemberModel? Remove(long vexaKey)
    {
        Friends.RemoveFriendRoomWithCondition(vexaKey, checkFriend: true, checkClan: false);
        if (GetMyClanMemberModel(vexaKey) is not { } member) return null;
        MyClanMemberList!.Remove(member);
        JoinIntroductionMap.Remove(vexaKey);
        return member;
    }

    public void OnAnsClanMemberAppoint(sGAME_ANS_CLUB_MEMBER_APPOINT answer)
    {
        if (GetMyClanMemberModel(answer.appointVexaKey) is not { } member) return;
        member.position = (eCLUB_POSITION)answer.position;
        SendClanNotice(SET_STAFF, answer.position, Me, (member.vexaKey, member.teamName));
    }

    public void OnAnsClanMemberExpulsion(sGAME_ANS_CLUB_MEMBER_EXPULSION answer)
    {
        MyClanInfo?.score = answer.clubScore;
        if (Remove(answer.expulsionVexaKey) is { } member) SendClanNotice(MEMBER_DELETE, 0, Me, (member.vexaKey, member.teamName));
        MarkMembershipChanged(); // the clan's rank may have changed
    }

    public void OnAnsClanMemberLeave(sGAME_ANS_CLUB_MEMBER_LEAVE answer)
    {
        ClearMembership();
        (exceptTargetClanId, MyClanUniqueId) = (MyClanUniqueId, answer.clubUniqueId);
        MarkMembershipChanged();
    }

    /// <summary>Called when the player has left the clan. Members who aren't friends can't be watched any more.</summary>
    void ClearMembership()
    {
        foreach (ClanMemberModel member in MyClanMemberList ?? [])
            Friends.RemoveFriendRoomWithCondition(member.vexaKey, checkFriend: true, checkClan: false);
        members.Remove(MyClanUniqueId);
        JoinIntroductionMap.Clear();
        MyClanPosition = NONE;
        Q4Messenger.Instance.SendChangeGuild(0);
        Chat.ResetClanLog(); // otherwise its messages would still be there in the next clan
        OnClearCache();
    }

    public void OnAnsClanJoinOptionChange(sGAME_ANS_CLUB_JOIN_OPTION_CHANGE answer)
    {
        if (GetClan(answer.clubUniqueId) is not { } clan) return;
        if (answer.changeOption != 0) clan.joinOption = (JOIN_TYPE)answer.value;
        else clan.joinScore = answer.value;
        SendClanNotice(answer.changeOption != 0 ? CHANGE_JOIN_TYPE : CHANGE_JOIN_SCORE, answer.value, Me);
    }
}
