using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// Two players become friends, one invites the other, and both play through the game's own screens. ROOM_HOLES sets the number of holes (3
/// by default).
/// </summary>
class FriendlyMatch : SharedRound
{
    const string GuestTeam = "Wrens";

    public override string Name => "friends";

    public override string Summary => "two real games: an invitation, a match with a cut in it, a result that both show alike";

    protected override int GameCount => 2;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE;

    protected override float MaxRoundSeconds => 900f;

    protected override bool DisconnectsGuest => true;

    protected static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_FriendlyMatchRoom? RoomMenu => Windows.GetMenu<UI_FriendlyMatchRoom>();

    static string HoleCount => Environment.GetEnvironmentVariable("ROOM_HOLES") ?? "3";

    /// <summary>The guest accepts as soon as this has returned.</summary>
    protected override int OpenRoom(GamePilot pilot, IReadOnlyList<long> guestIds)
    {
        Network.GAME_REQ_FRIEND_ADD(GuestTeam);
        pilot.WaitUntil("the request is sent", static () => FriendManager.Instance.GetInviteRequestCount() > 0);
        return 0;
    }

    protected override void JoinRoom(GamePilot pilot, int room)
    {
        JoinHost(pilot);
        WaitInRealTime(pilot, "the player is in the room", static () => RoomMenu is { mReadyPanel.Active: true }, 60f);
    }

    /// <summary>Goes from the lobby to the host's room.</summary>
    protected virtual void JoinHost(GamePilot pilot)
    {
        pilot.WaitUntil("somebody asks", static () => FriendManager.Instance.GetFriendRequestDic().Count > 0);
        Network.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
        pilot.WaitUntil("there is a friend", static () => FriendManager.Instance.GetFriendCount() > 0);
        WaitInRealTime(pilot, "an invitation comes", static () => Windows.GetPopup<UI_FriendlyMatchNoticePopup>() is not null, 120f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("invited");
        pilot.Tap("UIPopup_FriendlyMatch/OnClickAccept");
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (isHost) OpenRoomAndInvite(pilot);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("both");
        pilot.Tap("OnClickReady");
        WaitInRealTime(pilot, "the round begins", static () => CEngine.Instance!.IsInGameState(), 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("pairing");
    }

    /// <summary>Whether there is anybody to invite.</summary>
    protected virtual bool CanInvite =>
        FriendManager.Instance.GetFriendDic().Values.Any(static friend => friend.logOnStatus != 0
            && !HouseKey.IsHouse(friend.friendVexaKey));

    /// <summary>Invites the guest from the open list.</summary>
    protected virtual void InviteGuest(GamePilot pilot) => pilot.Tap($"Friend{GuestTeam}/Invite");

    void OpenRoomAndInvite(GamePilot pilot)
    {
        pilot.WaitUntil("there is somebody to ask", () => CanInvite, 60f);
        pilot.Tap("OnClickStart");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("modes");
        pilot.Tap("CardFRIENDLYMATCH");
        pilot.WaitUntil("the room is open", static () => RoomMenu is not null);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("room");
        pilot.Tap("OnClickOption");
        pilot.WaitSeconds(0.5f);
        pilot.Tap($"Holes{HoleCount}");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("options");
        pilot.Tap("SaveOptions");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickInvite");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("friends");
        InviteGuest(pilot);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("waiting");
        WaitInRealTime(pilot, "the guest is there", static () => RoomMenu is { mReadyPanel.Active: true }, 90f);
    }

    protected override void LeaveResult(GamePilot pilot)
    {
        pilot.Tap("NextButton");
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby && Network.IsConnect(Interface.SESSION_TYPE.GAME), 60f);
        if (FriendManager.RecentMatchUser == "") throw new PilotException("The last opponent isn't remembered.");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("home");
    }

    protected override string ScoreSummary => string.Join("; ", Room.Players.OrderBy(static player => player.Name)
        .Select(static player =>
            $"{player.Name} {string.Join("+", player.mRoundingRecords.mRecords.HoleRecordsList.Select(static hole => hole.mShotCount))}"));
}
