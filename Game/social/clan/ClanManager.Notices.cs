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
        Turn();
        if (HasMyClan()) DeferredNotifications.ShowWhenIdle("CLAN_LET_IN");
    }

    /// <summary>Called when the player was removed from a clan, or not accepted.</summary>
    public void OnNotClanMemberExpulsion(sGAME_NOT_CLUB_MEMBER_EXPULSION notice)
    {
        if (!isInitCompleted) return;
        bool wasMember = HasMyClan();
        Part();
        MyClanUniqueId = notice.clubUniqueId;
        Turn();
        bool isTold = UIWindowManager.Instance?.CurrentMenuBase is UI_ClanWarRoom room && room.FollowClan();
        if (!isTold) DeferredNotifications.ShowWhenIdle(wasMember ? "CLAN_SENT_AWAY" : "CLAN_NOT_LET_IN");
    }

    /// <summary>Tells the player about changes that happened between two servers, where no notices arrive.</summary>
    void ShowMissedMembershipChange(long before, bool wasMember)
    {
        if (before > 0 && MyClanUniqueId == 0) DeferredNotifications.ShowWhenIdle(wasMember ? "CLAN_SENT_AWAY" : "CLAN_NOT_LET_IN");
        else if (before > 0 && !wasMember && HasMyClan()) DeferredNotifications.ShowWhenIdle("CLAN_LET_IN");
    }

    /// <summary>Shows the prizes for the clan's rank in the last season.</summary>
    public static void OnNotCommunityReward(IReadOnlyList<List<ITEM_INFO>> prizes)
    {
        if (prizes.Count == 0) DeferredNotifications.ShowWhenIdle("CLAN_MESSAGE_32");
        else DeferredNotifications.ShowWhenIdle(
            windows => windows.ShowMessagePopup("CLAN_SEASON_PRIZE", onConfirmCallback: () => Show(windows, 0)));

        void Show(UIWindowManager windows, int next)
        {
            if (next < prizes.Count && windows.ShowRewardPopup(prizes[next]) is { } shown)
                shown.CloseCallback += () => Show(windows, next + 1);
        }
    }

    public void OnNotClanMemberAppoint(sGAME_NOT_CLUB_MEMBER_APPOINT notice)
    {
        if (!isInitCompleted || GetMyClanMemberModel(MyKey) is not { } me) return;
        me.position = MyClanPosition = (eCLUB_POSITION)notice.position;
        Turn();
    }

    public void OnNotClanMemberScoreUpdate(sGAME_NOT_CLUB_MEMBER_SCORE_UPDATE notice)
    {
        MyClanScore = notice.userScore;
        GetMyClanMemberModel(MyKey)?.score = notice.userScore;
    }

    public void OnNotClanMemberUpdate(sGAME_NOT_CLUB_MEMBER_UPDATE notice)
    {
        if (!isInitCompleted || MyClanMemberList is not { } list || ClanMemberModel.Of(notice.updateClubMember) is not { } member) return;
        ClanMemberModel? known = GetMyClanMemberModel(member.vexaKey);
        if (known is null && notice.updateType is CONNECT or DISCONNECT or APPOINT) return; // the player has just removed that member
        if (notice.updateType is CONNECT or DISCONNECT)
        {
            (known!.logOnStatus, known.lastLoginDate) = (member.logOnStatus, member.lastLoginDate);
            Changes.Mark();
            return;
        }
        if (notice.updateType is EXPULSION or LEAVE || member.position == NONE) Remove(member.vexaKey);
        else Put(list, member);
        Changes.Mark();
    }

    /// <summary>Called when a new season of ranked matches has begun, in which everybody has fewer points.</summary>
    public void OnNotClanNewSeason()
    {
        int score = CalcMyClanScore(); // even without a clan
        GetMyClanMemberModel(MyKey)?.score = score;
        if (MyClanUniqueId > 0) Turn();
    }
}
