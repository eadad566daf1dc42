using static NetMessage.eCLUB_MEMBER_UPDATE;
using static NetMessage.eCLUB_POSITION;

namespace Q4;

/// <content>The actions of others in the clan. They are ignored until the server has sent all data about the clan.</content>
public sealed partial class ClanManager
{
    /// <summary>Called when a clan has accepted the player.</summary>
    public void OnNotClanJoin(sGAME_NOT_CLUB_JOIN notice)
    {
        if (!isInitCompleted) return;
        SetMyClan(notice.clubUniqueId, notice.clubScore, notice.clubMemberList);
        MarkMembershipChanged();
        if (HasMyClan()) DeferredNotifications.ShowWhenIdle("CLAN_LET_IN");
    }

    /// <summary>Called when the player was removed from a clan, or not accepted.</summary>
    public void OnNotClanMemberExpulsion(sGAME_NOT_CLUB_MEMBER_EXPULSION notice)
    {
        if (!isInitCompleted) return;
        bool wasMember = HasMyClan();
        ClearMembership();
        MyClanUniqueId = notice.clubUniqueId;
        MarkMembershipChanged();
        bool isShownByRoom = UIWindowManager.Instance?.CurrentMenuBase is UI_ClanWarRoom room && room.LeaveWithoutClan();
        if (!isShownByRoom) DeferredNotifications.ShowWhenIdle(wasMember ? "CLAN_SENT_AWAY" : "CLAN_NOT_LET_IN");
    }

    /// <summary>Tells the player about changes that happened between two servers, where no notices arrive.</summary>
    void ShowMissedMembershipChange(long previousClan, bool wasMember)
    {
        if (previousClan > 0 && MyClanUniqueId == 0) DeferredNotifications.ShowWhenIdle(wasMember ? "CLAN_SENT_AWAY" : "CLAN_NOT_LET_IN");
        else if (previousClan > 0 && !wasMember && HasMyClan()) DeferredNotifications.ShowWhenIdle("CLAN_LET_IN");
    }

    /// <summary>Shows the prizes for the clan's rank in the last season.</summary>
    public static void OnNotCommunityReward(IReadOnlyList<List<ITEM_INFO>> prizes)
    {
        if (prizes.Count == 0) DeferredNotifications.ShowWhenIdle("CLAN_MESSAGE_32");
        else DeferredNotifications.ShowWhenIdle(
            windows => windows.ShowMessagePopup("CLAN_SEASON_PRIZE", onConfirmCallback: () => Show(windows, 0)));

        void Show(UIWindowManager windows, int index)
        {
            if (index < prizes.Count && windows.ShowRewardPopup(prizes[index]) is { } popup)
                popup.CloseCallback += () => Show(windows, index + 1);
        }
    }

    public void OnNotClanMemberAppoint(sGAME_NOT_CLUB_MEMBER_APPOINT notice)
    {
        if (!isInitCompleted || GetMyClanMemberModel(MyKey) is not { } me) return;
        me.position = MyClanPosition = (eCLUB_POSITION)notice.position;
        MarkMembershipChanged();
    }

    public void OnNotClanMemberScoreUpdate(sGAME_NOT_CLUB_MEMBER_SCORE_UPDATE notice)
    {
        MyClanScore = notice.userScore;
        GetMyClanMemberModel(MyKey)?.score = notice.userScore;
    }

    public void OnNotClanMemberUpdate(sGAME_NOT_CLUB_MEMBER_UPDATE notice)
    {
        if (!isInitCompleted || MyClanMemberList is not { } list || ClanMemberModel.FromServer(notice.updateClubMember) is not { } member)
            return;
        ClanMemberModel? listedMember = GetMyClanMemberModel(member.vexaKey);
        // the player has just removed that member
        if (listedMember is null && notice.updateType is CONNECT or DISCONNECT or APPOINT) return;
        if (notice.updateType is CONNECT or DISCONNECT)
        {
            (listedMember!.logOnStatus, listedMember.lastLoginDate) = (member.logOnStatus, member.lastLoginDate);
            Changes.Mark();
            return;
        }
        if (notice.updateType is EXPULSION or LEAVE || member.position == NONE) Remove(member.vexaKey);
        else AddOrReplace(list, member);
        Changes.Mark();
    }

    /// <summary>Called when a new season of ranked matches has begun, in which everybody has fewer points.</summary>
    public void OnNotClanNewSeason()
    {
        int score = CalcMyClanScore(); // even without a clan
        GetMyClanMemberModel(MyKey)?.score = score;
        if (MyClanUniqueId > 0) MarkMembershipChanged();
    }
}
