using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Two members of a clan who aren't friends: one asks for a match in the clan's chat, and the other one joins.</summary>
sealed class ClanMates : FriendlyMatch
{
    const long ClanId = 1;

    public override string Name => "mates";

    public override string Summary => "two games of one clan: an invitation in its chat, a match, and the way back";

    protected override bool DisconnectsGuest => false;

    static ClanManager Clans => ClanManager.Instance;

    static void JoinClan(GamePilot pilot)
    {
        Network.GAME_REQ_CLUB_MEMBER_JOIN(ClanId, JOIN_TYPE.FREE);
        pilot.WaitUntil("the player is in the clan", static () => Clans.HasMyClan());
    }

    protected override int OpenRoom(GamePilot pilot, IReadOnlyList<long> guestIds)
    {
        JoinClan(pilot);
        return 0;
    }

    protected override bool CanInvite =>
        Clans.MyClanMemberList!.Exists(static member => member.logOnStatus && member.vexaKey != LoginData.Instance.playerID
            && !HouseKey.IsHouse(member.vexaKey));

    protected override void InviteGuest(GamePilot pilot)
    {
        WaitInRealTime(pilot, "the clan is known", static () => Clans.MyClanInfo is not null);
        pilot.Tap("TabClan");
        pilot.WaitSeconds(0.2f);
        pilot.Tap("InviteClan");
    }

    protected override void JoinHost(GamePilot pilot)
    {
        JoinClan(pilot);
        WaitInRealTime(pilot, "an invitation appears in the clan's chat", static () => ChatManager.Instance.GetMessages(CHAT_CONTENT.CLAN)
            .Exists(ChatManager.Instance.IsOpen), 120f);
        Windows.ShowChatPopup(CHAT_CONTENT.CLAN);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("asked");
        pilot.Tap("JoinMatch");
    }
}
