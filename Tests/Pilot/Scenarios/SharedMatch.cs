using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>A match between two games, to which one player invites the other. ROOM_HOLES sets the number of holes (1 by default).</summary>
sealed class SharedMatch : SharedRound
{
    public override string Name => "pair";

    public override string Summary => "two games, a process each, meet in a room and play a match";

    protected override int GameCount => 2;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE;

    static FriendlyMatchManager FriendlyMatches => FriendlyMatchManager.Instance;

    protected override int OpenRoom(GamePilot pilot, IReadOnlyList<long> guestIds)
    {
        FriendlyMatches.FriendVexaKey = guestIds[0];
        FriendlyMatches.FriendlyMatchState = eFRIENDLY_MATCH_STATE.REQUEST;
        FriendlyMatches.FriendlyMatchOption.playHoleCnt = int.TryParse(Environment.GetEnvironmentVariable("ROOM_HOLES"), out int holes)
            ? holes : 1;
        Network.GAME_REQ_MULTIPLAY_CHANNEL_MOVE(Channel);
        pilot.WaitUntil("the player is in a room", static () => FriendlyMatches.JoinRoomIndex > 0);
        pilot.WaitSeconds(1f); // the invitations must reach the server first
        return FriendlyMatches.JoinRoomIndex;
    }

    protected override void JoinRoom(GamePilot pilot, int room)
    {
        (FriendlyMatches.JoinRoomIndex, FriendlyMatches.FriendlyMatchState) = ((ushort)room, eFRIENDLY_MATCH_STATE.RECEIVE);
        Network.GAME_REQ_MULTIPLAY_CHANNEL_MOVE(Channel);
        pilot.WaitUntil("the player is in a room", static () => Room.PlayerCount > 1);
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        while (Room.PlayerCount < 2) StepInRealTime(pilot);
        Network.GAME_REQ_ROOM_READY();
    }

    protected override bool IsResultRightAfterLeaving => MatchModeManager.Instance.mResultInfo is { gameResult: eRESULT.WINNER };

    protected override string ScoreSummary => string.Join("; ", Room.Players.OrderBy(static player => player.Name)
        .Select(static player => $"{player.Name} {player.mRoundingRecords.mRecords.GetHoleShotCount(1)}"));
}
