using static NetMessage.eCLUB_POSITION;
using static Q4.eNOTICE_TYPE;

namespace Q4;

/// <content>
/// What the player has done in the clan. Whatever concerns the others is told in the clan's chat: who comes and goes by the server, and the
/// rest by the game.
/// </content>
public sealed partial class ClanManager
{
    static (long, string) Me => (MyKey, Login.teamName);

    static void Tell(eNOTICE_TYPE what, int value, params IReadOnlyList<(long, string)> concerned) =>
        Web.GAME_REQ_CHAT_CLAN_NOTICE(what, value, concerned);

    /// <summary>
    /// Notices tell the player's post. A list that has another one was written before the last of them, or is followed by the next.
    /// </summary>
    public void OnAnsClanMemberLoad(sGAME_ANS_CLUB_MEMBER_LOAD answer)
    {
        if (answer.clubMembers.TrueForAll(member => member.vexaKey != MyKey || member.position == (byte)MyClanPosition))
            ConvertClanMemberList(answer.clubUniqueId, answer.clubMembers);
    }

    /// <summary>The player has founded a clan, and is its first member.</summary>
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
        JoinTalk();
        Turn();
    }

    /// <summary>The player is in, or waits at the door.</summary>
    public void OnAnsClanMemberJoin(sGAME_ANS_CLUB_MEMBER_JOIN answer)
    {
        ComeIn(answer.clubUniqueId, answer.clubScore, answer.clubMemberList);
        Turn();
    }

    void ComeIn(long clan, int score, List<CLUB_MEMBER> list)
    {
        MyClanUniqueId = clan;
        if (clan < 1) return;
        if (list.Count > 0) ConvertClanMemberList(clan, list);
        if (score > 0)
        {
            OnClearCache();
            MyClanInfo?.score = score;
        }
        if (HasMyClan()) JoinTalk();
    }

    public void OnAnsClanMemberJoinCancel(sGAME_ANS_CLUB_MEMBER_JOIN_CANCEL answer)
    {
        (MyClanUniqueId, MyClanPosition) = (answer.clubUniqueId, NONE);
        Turn();
    }

    public void OnAnsClanMemberAccept(sGAME_ANS_CLUB_MEMBER_ACCEPT answer)
    {
        if (MyClanMemberList is not { } list || ConvertClanMemberInfo(answer.acceptClubMember) is not { } member) return;
        MyClanInfo?.score = answer.clubScore;
        Put(list, member);
        JoinIntroductionMap.Remove(member.vexaKey);
        Turn();
    }

    static void Put(List<ClanMemberModel> list, ClanMemberModel member)
    {
        int place = list.FindIndex(known => known.vexaKey == member.vexaKey);
        if (place < 0) list.Add(member);
        else list[place] = member;
    }

    public void OnAnsClanMemberRefuse(sGAME_ANS_CLUB_MEMBER_REFUSE answer)
    {
        Remove(answer.refuseVexaKey);
        Turn();
    }

    /// <summary>Somebody is out. If he is no friend, the player hears nothing more of his rounds.</summary>
    /// <returns>Who it was, if he was in the list.</returns>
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
        Tell(SET_STAFF, answer.position, Me, (member.vexaKey, member.teamName));
    }

    public void OnAnsClanMemberExpulsion(sGAME_ANS_CLUB_MEMBER_EXPULSION answer)
    {
        MyClanInfo?.score = answer.clubScore;
        if (Remove(answer.expulsionVexaKey) is { } member) Tell(MEMBER_DELETE, 0, Me, (member.vexaKey, member.teamName));
        Turn(); // the clan's place may be another one
    }

    public void OnAnsClanMemberLeave(sGAME_ANS_CLUB_MEMBER_LEAVE answer)
    {
        Part();
        (exceptTargetClanId, MyClanUniqueId) = (MyClanUniqueId, answer.clubUniqueId);
        Turn();
    }

    /// <summary>The player is out. Members who are no friends can't be watched any more.</summary>
    void Part()
    {
        foreach (ClanMemberModel member in MyClanMemberList ?? [])
            Friends.RemoveFriendRoomWithCondition(member.vexaKey, checkFriend: true, checkClan: false);
        members.Remove(MyClanUniqueId);
        JoinIntroductionMap.Clear();
        MyClanPosition = NONE;
        Q4Messenger.Instance.SendChangeGuild(0);
        Chat.ResetClanLog(); // the chat may be away, and the next clan would read what this one has said
        OnClearCache();
    }

    public void OnAnsClanJoinOptionChange(sGAME_ANS_CLUB_JOIN_OPTION_CHANGE answer)
    {
        if (GetClan(answer.clubUniqueId) is not { } clan) return;
        if (answer.changeOption != 0) clan.joinOption = (JOIN_TYPE)answer.value;
        else clan.joinScore = answer.value;
        Tell(answer.changeOption != 0 ? CHANGE_JOIN_TYPE : CHANGE_JOIN_SCORE, answer.value, Me);
    }
}
