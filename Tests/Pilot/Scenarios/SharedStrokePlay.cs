using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// A room of several players, who all play at once. GAMES sets the number of players (3 by default), ROOM_HOLES the number of holes (2).
/// </summary>
sealed class SharedStrokePlay : SharedRound
{
    public override string Name => "multi";

    public override string Summary => "three games, a process each, share a round of stroke play";

    protected override int GameCount => ReadSetting("GAMES", 3);

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.FRIENDLY_MODE;

    static int ReadSetting(string name, int defaultValue) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), out int value) ? value : defaultValue;

    protected override int OpenRoom(GamePilot pilot, IReadOnlyList<long> guestIds)
    {
        EnterChannel(pilot);
        FriendlyMatchOption options = FriendlyMatchManager.Instance.MultiFriendlyMatchOption;
        options.Init();
        options.InitSpecialRule();
        options.playHoleCnt = ReadSetting("ROOM_HOLES", 2);
        Network.GAME_REQ_ROOM_CREATE_FRIENDLY(options);
        pilot.WaitUntil("the room is open", static () => FriendlyMatchManager.Instance.JoinRoomIndex > 0);
        InviteGuests(pilot, guestIds);
        return FriendlyMatchManager.Instance.JoinRoomIndex;
    }

    protected override void JoinRoom(GamePilot pilot, int room)
    {
        EnterChannel(pilot);
        Network.GAME_REQ_ROOM_JOIN((ushort)room);
        pilot.WaitUntil("the player is in the room", static () => Room.PlayerCount > 1);
    }

    /// <summary>The host starts the round when all are ready.</summary>
    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (!isHost)
        {
            Network.GAME_REQ_ROOM_READY();
            return;
        }
        WaitInRealTime(pilot, "all are ready",
            () => Room.PlayerCount == GameCount && Room.Players.All(static player => player.IsRoomReady || player == Room.m_tMyPlayer),
            60f);
        Network.GAME_REQ_ROOM_START();
    }

    protected override string ScoreSummary => string.Join("; ", Room.Players.OrderBy(static player => player.Name)
        .Select(static player =>
            $"{player.Name} {string.Join("+", player.mRoundingRecords.mRecords.HoleRecordsList.Select(static hole => hole.mShotCount))}"));
}
