using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// Two players become friends, one invites the other, and both play through the game's own screens. ROOM_HOLES sets the number of holes (3
/// by default).
/// </summary>
class FriendlyMatch : SharedRound
{
    const string Guest = "Wrens";

    public override string Name => "friends";

    public override string Summary => "two real games: an invitation, a match with a cut in it, a result that both show alike";

    protected override int Games => 2;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE;

    protected override float LongestRound => 900f;

    protected override bool CutsOff => true;

    protected static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_FriendlyMatchRoom? Menu => Windows.GetMenu<UI_FriendlyMatchRoom>();

    static string Holes => Environment.GetEnvironmentVariable("ROOM_HOLES") ?? "3";

    /// <summary>The guest accepts as soon as this has returned.</summary>
    protected override int Open(GamePilot pilot, IReadOnlyList<long> guests)
    {
        Network.GAME_REQ_FRIEND_ADD(Guest);
        pilot.Until("the request is sent", static () => FriendManager.Instance.GetInviteRequestCount() > 0);
        return 0;
    }

    protected override void Join(GamePilot pilot, int room)
    {
        Follow(pilot);
        Await(pilot, "the player is in the room", static () => Menu is { mReadyPanel.Active: true }, 60f);
    }

    /// <summary>Goes from the lobby to the host's room.</summary>
    protected virtual void Follow(GamePilot pilot)
    {
        pilot.Until("somebody asks", static () => FriendManager.Instance.GetFriendRequestDic().Count > 0);
        Network.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
        pilot.Until("there is a friend", static () => FriendManager.Instance.GetFriendCount() > 0);
        Await(pilot, "an invitation comes", static () => Windows.GetPopup<UI_FriendlyMatchNoticePopup>() is not null, 120f);
        pilot.Seconds(1f);
        pilot.Picture("invited");
        pilot.Tap("UIPopup_FriendlyMatch/OnClickAccept");
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (isHost) Invite(pilot);
        pilot.Seconds(1.5f);
        pilot.Picture("both");
        pilot.Tap("OnClickReady");
        Await(pilot, "the round begins", static () => CEngine.Instance!.IsInGameState(), 60f);
        pilot.Seconds(1f);
        pilot.Picture("pairing");
    }

    /// <summary>Whether there is anybody to invite.</summary>
    protected virtual bool HasCompany =>
        FriendManager.Instance.GetFriendDic().Values.Any(static friend => friend.logOnStatus != 0
            && !HouseKey.IsHouse(friend.friendVexaKey));

    /// <summary>Invites the guest from the open list.</summary>
    protected virtual void Ask(GamePilot pilot) => pilot.Tap($"Friend{Guest}/Invite");

    void Invite(GamePilot pilot)
    {
        pilot.Until("there is somebody to ask", () => HasCompany, 60f);
        pilot.Tap("OnClickStart");
        pilot.Seconds(1f);
        pilot.Picture("modes");
        pilot.Tap("CardFRIENDLYMATCH");
        pilot.Until("the room is open", static () => Menu is not null);
        pilot.Seconds(1.5f);
        pilot.Picture("room");
        pilot.Tap("OnClickOption");
        pilot.Seconds(0.5f);
        pilot.Tap($"Holes{Holes}");
        pilot.Seconds(0.3f);
        pilot.Picture("options");
        pilot.Tap("SaveOptions");
        pilot.Seconds(0.5f);
        pilot.Tap("OnClickInvite");
        pilot.Seconds(0.5f);
        pilot.Picture("friends");
        Ask(pilot);
        pilot.Seconds(0.6f);
        pilot.Picture("waiting");
        Await(pilot, "the guest is there", static () => Menu is { mReadyPanel.Active: true }, 90f);
    }

    protected override void GoHome(GamePilot pilot)
    {
        pilot.Tap("NextButton");
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby && Network.IsConnect(Interface.SESSION_TYPE.GAME), 60f);
        if (FriendManager.RecentMatchUser == "") throw new PilotFault("The last opponent isn't remembered.");
        pilot.Seconds(1f);
        pilot.Picture("home");
    }

    protected override string Card => string.Join("; ", Room.Players.OrderBy(static player => player.Name)
        .Select(static player =>
            $"{player.Name} {string.Join("+", player.mRoundingRecords.mRecords.HoleRecordsList.Select(static hole => hole.mShotCount))}"));
}
