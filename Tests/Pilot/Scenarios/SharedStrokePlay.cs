using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// A room of several players, who all play at once. GAMES sets the number of players (3 by default), ROOM_HOLES the number of holes (2).
/// </summary>
sealed class SharedStrokePlay : SharedRound
{
    public override string Name => "multi";

    public override string Summary => "three games, a process each, share a round of stroke play";

    protected override int Games => Setting("GAMES", 3);

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.FRIENDLY_MODE;

    static int Setting(string name, int usual) => int.TryParse(Environment.GetEnvironmentVariable(name), out int set) ? set : usual;

    protected override int Open(GamePilot pilot, IReadOnlyList<long> guests)
    {
        Move(pilot);
        FriendlyMatchOption option = FriendlyMatchManager.Instance.MultiFriendlyMatchOption;
        option.Init();
        option.InitSpecialRule();
        option.playHoleCnt = Setting("ROOM_HOLES", 2);
        Network.GAME_REQ_ROOM_CREATE_FRIENDLY(option);
        pilot.Until("the room is open", static () => FriendlyMatchManager.Instance.JoinRoomIndex > 0);
        Expect(pilot, guests);
        return FriendlyMatchManager.Instance.JoinRoomIndex;
    }

    protected override void Join(GamePilot pilot, int room)
    {
        Move(pilot);
        Network.GAME_REQ_ROOM_JOIN((ushort)room);
        pilot.Until("the player is in the room", static () => Room.PlayerCount > 1);
    }

    /// <summary>The host starts the round when all are ready.</summary>
    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (!isHost)
        {
            Network.GAME_REQ_ROOM_READY();
            return;
        }
        Await(pilot, "all are ready",
            () => Room.PlayerCount == Games && Room.Players.All(static player => player.IsRoomReady || player == Room.m_tMyPlayer), 60f);
        Network.GAME_REQ_ROOM_START();
    }

    protected override string Card => string.Join("; ", Room.Players.OrderBy(static player => player.Name)
        .Select(static player =>
            $"{player.Name} {string.Join("+", player.mRoundingRecords.mRecords.HoleRecordsList.Select(static hole => hole.mShotCount))}"));
}
