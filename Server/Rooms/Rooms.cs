using System.Collections.Concurrent;

namespace Plumefrolic.Server;

/// <summary>
/// The rooms in which players meet, until the last member has left. Moves within a round are handled by <see cref="RoundMoves"/>.
/// </summary>
[RateLimited]
sealed class Rooms
{
    readonly OnlinePlayers players;
    readonly TimeProvider clock;
    readonly ConcurrentDictionary<int, Room> rooms = [];
    readonly ConcurrentDictionary<long, Room> roomByPlayer = [];
    int lastIndex;

    public Rooms(OnlinePlayers players, TimeProvider clock)
    {
        (this.players, this.clock) = (players, clock);
        players.Disconnected += OnDisconnected;
    }

    /// <summary>Raised when a round starts or ends, or its players change, because others can then watch something else.</summary>
    public event Action<Room>? RoundChanged;

    /// <summary>Raised when a player has left the room.</summary>
    public event Action<long>? PlayerLeft;

    /// <summary>
    /// Raised when a player has left a round that can continue without them. The flag tells whether the player had finished the last hole.
    /// </summary>
    public event Action<Room, Member, bool>? PlayerGaveUp;

    public event Action<Room, RoundResult[]>? RoundFinished;

    /// <summary>Raised when a player has scored a hole in one.</summary>
    public event Action<Room, Member>? HoleInOneScored;

    public Room? GetRoom(long key) => roomByPlayer.GetValueOrDefault(key);

    public Room? Find(int index) => rooms.GetValueOrDefault(index);

    public void Create(Player player, sGAME_REQ_ROOM_CREATE_FRIENDLY_MATCH request, sGAME_ANS_ROOM_CREATE answer) =>
        Create(player, answer, eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH, new sGAME_NOT_ROOM_SETTING
        {
            stageId = request.stageId, randCourse = request.isRandCourse, windVelocity = request.windVelocity, holeCup = request.holeCup,
            playHoleCnt = request.playHoleCnt, possibleUseSpendItem = request.possibleUseSpendItem,
            appearFieldSkill = request.appearFieldSkill,
        });

    public void Create(Player player, sGAME_REQ_ROOM_CREATE_FRIENDLY request, sGAME_ANS_ROOM_CREATE answer) =>
        Create(player, answer, eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY, new sGAME_NOT_ROOM_SETTING
        {
            stageId = request.stageId, randCourse = request.isRandCourse, windVelocity = request.windVelocity, holeCup = request.holeCup,
            playHoleCnt = request.playHoleCnt, possibleUseSpendItem = request.possibleUseSpendItem,
            appearFieldSkill = request.appearFieldSkill,
            specialRules = request.specialRules,
        });

    void Create(Player player, sGAME_ANS_ROOM_CREATE answer, eMULTI_GAME_MODE mode, sGAME_NOT_ROOM_SETTING settings)
    {
        RoomSettings.Check(settings);
        EnterRoom(player, mode, () => OpenRoom(mode, settings), (room, member) =>
        {
            (answer.index, answer.roomCreateTime, answer.team) = ((short)room.Index, room.Created.DBTIMESTAMP(), member.Info.team);
            player.Answer(answer);
        });
    }

    Room OpenRoom(eMULTI_GAME_MODE mode, sGAME_NOT_ROOM_SETTING settings)
    {
        while (true)
        {
            int index = 1 + (int)((uint)(Interlocked.Increment(ref lastIndex) - 1) % short.MaxValue); // 0 means no room
            var room = new Room(index, mode, settings, players, clock);
            if (!rooms.TryAdd(index, room)) continue;
            room.RoundChanged += () => RoundChanged?.Invoke(room);
            room.MemberGaveUp += (member, isPlayedOut) => PlayerGaveUp?.Invoke(room, member, isPlayedOut);
            room.RoundFinished += results => RoundFinished?.Invoke(room, results);
            room.HoleInOneScored += member => HoleInOneScored?.Invoke(room, member);
            room.MemberLeft += member =>
            {
                if (roomByPlayer.TryRemove(new KeyValuePair<long, Room>(member.Key, room))) PlayerLeft?.Invoke(member.Key);
                if (room.Members.Count == 0) rooms.TryRemove(new KeyValuePair<int, Room>(index, room));
            };
            return room;
        }
    }

    /// <summary>
    /// Opens a room for players who were matched, and starts their round at once. Players who have gone to another room in the meantime are
    /// taken out of it, because the others would wait for them.
    /// </summary>
    public void StartRoom(eMULTI_GAME_MODE mode, sGAME_NOT_ROOM_SETTING settings,
        IReadOnlyList<(JOIN_INFO Info, List<SPEND_ITEM> Items)> matched)
    {
        foreach ((JOIN_INFO info, _) in matched) LeaveRoom(GetRoom(info.userVexaKey), info.userVexaKey);
        Room room = OpenRoom(mode, settings);
        foreach ((JOIN_INFO info, _) in matched) roomByPlayer[info.userVexaKey] = room;
        room.Run(() => room.StartWith(matched));
    }

    public void Join(Player player, sGAME_REQ_ROOM_JOIN request, sGAME_ANS_ROOM_JOIN answer)
    {
        if (!rooms.TryGetValue(request.roomIndex, out Room? requested)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ROOM);
        if (requested.Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB)
            CheckWar(player.Account, requested.Settings.stageId, requested.Owner?.Key ?? 0);
        EnterRoom(player, requested.Mode, () => requested, (room, member) =>
        {
            (answer.index, answer.roomCreateTime) = ((short)room.Index, room.Created.DBTIMESTAMP());
            (answer.playerIndex, answer.team) = (member.Info.playerIndex, member.Info.team);
            player.Answer(answer);
        });
    }

    /// <summary>A player who is absent from a round and starts something else has given up that round.</summary>
    /// <param name="getRoom">Finds or opens the room. Only called when the player may enter one, so that no room is opened in vain.</param>
    void EnterRoom(Player player, eMULTI_GAME_MODE mode, Func<Room> getRoom, Action<Room, Member> answer)
    {
        long key = player.Account.Key;
        Room? previous = GetRoom(key);
        previous?.Run(() =>
        {
            if (previous.Find(key) is { IsAway: false }) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PLAYER_STATE);
        });
        JOIN_INFO info = GolferInfo.CreateJoinInfo(player.Account, mode, clock.Now);
        List<SPEND_ITEM> items = Inventory.GetSpendItems(player);
        Room room = getRoom();
        Member member = null!;
        room.Run(() =>
        {
            member = room.Join(info, items);
            roomByPlayer[key] = room;
        }, () => answer(room, member));
        LeaveRoom(previous, key);
    }

    public static void LeaveRoom(Room? room, long key) => room?.Run(() =>
    {
        if (room.Find(key) is { } member) room.Leave(member);
    });

    /// <summary>Lets a member do something in the room. The member gets the answer before anybody hears of it.</summary>
    void ActInRoom(Player player, Answer answer, eNETWORK_ERROR_MSG error, Action<Room, Member> action)
    {
        if (GetRoom(player.Account.Key) is not { } room) throw new Refusal(error);
        room.Run(() => action(room, room.Find(player.Account.Key) ?? throw new Refusal(error)), () => player.Answer(answer));
    }

    /// <summary>A member who has just been kicked gets no error, because a notice has already reported it.</summary>
    public void Ready(Player player, sGAME_REQ_ROOM_READY request, sGAME_ANS_ROOM_READY answer) =>
        ActInRoom(player, answer, default, (room, member) =>
        {
            UpdateMember(player, room, member);
            room.Ready(member);
        });

    public void Unready(Player player, sGAME_REQ_ROOM_UNREADY request, sGAME_ANS_ROOM_UNREADY answer) =>
        ActInRoom(player, answer, default, static (room, member) => room.Unready(member));

    public void Start(Player player, sGAME_REQ_ROOM_START request, sGAME_ANS_ROOM_START answer) =>
        ActInRoom(player, answer, eNETWORK_ERROR_MSG.NERR_NO_ROOMMASTER, (room, member) =>
        {
            UpdateMember(player, room, member);
            room.TeeOff(member);
        });

    /// <summary>
    /// Checks and updates a member before a round. The room outlasts its rounds: a clan war may not allow another one, and meals may have
    /// ended or begun since.
    /// </summary>
    void UpdateMember(Player player, Room room, Member member)
    {
        if (room.Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB) CheckWar(player.Account, room.Settings.stageId, room.Owner!.Key);
        if (room.Round is null)
            member.Update(GolferInfo.CreateJoinInfo(player.Account, room.Mode, clock.Now), Inventory.GetSpendItems(player));
    }

    public void Change(Player player, sGAME_REQ_ROOM_SETTING request, sGAME_ANS_ROOM_SETTING answer)
    {
        sGAME_NOT_ROOM_SETTING settings = RoomSettings.Check(new sGAME_NOT_ROOM_SETTING
        {
            stageId = request.stageId, randCourse = request.isRandCourse, windVelocity = request.windVelocity, holeCup = request.holeCup,
            playHoleCnt = request.playHoleCnt, possibleUseSpendItem = request.possibleUseSpendItem,
            appearFieldSkill = request.appearFieldSkill,
            specialRules = request.specialRules,
        });
        ActInRoom(player, answer, eNETWORK_ERROR_MSG.NERR_NO_ROOMMASTER, (room, member) => room.Change(member, settings));
    }

    public void Kick(Player player, sGAME_REQ_ROOM_KICK request, sGAME_ANS_ROOM_KICK answer) =>
        ActInRoom(player, answer, eNETWORK_ERROR_MSG.NERR_NO_ROOMMASTER, (room, member) => room.Kick(member, request.targetUserVexaKey));

    /// <summary>Raised when a player cancels the search for a match.</summary>
    public event Action<long>? SearchCancelled;

    /// <summary>Leaving is always allowed.</summary>
    public void Leave(Player player, sGAME_REQ_ROOM_LEAVE request, sGAME_ANS_ROOM_LEAVE answer)
    {
        SearchCancelled?.Invoke(player.Account.Key);
        if (GetRoom(player.Account.Key) is not null) ActInRoom(player, answer, default, static (room, member) => room.Leave(member));
    }

    /// <summary>Refuses players who may not play a stage for their clan, or not with this host.</summary>
    public Action<Account, int, long> CheckWar { get; set; } = static (_, _, _) => throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ROOM);

    public void Create(Player player, sGAME_REQ_ROOM_CREATE_CLUB_WAR_MATCH request, sGAME_ANS_ROOM_CREATE answer)
    {
        CheckWar(player.Account, request.stageId, player.Account.Key);
        Create(player, answer, eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB, new sGAME_NOT_ROOM_SETTING
        {
            stageId = request.stageId, windVelocity = eWIND_VELOCITY.NORMAL, holeCup = eHOLE_CUP_DIFFICULTY.NORMAL,
            playHoleCnt = (byte)Stages.CountHoles(request.stageId), possibleUseSpendItem = true, appearFieldSkill = true,
            specialRules = WarStages.GetRules(request.stageId),
        });
    }

    public void Join(Player player, sGAME_REQ_ROOM_JOIN_CLUB_WAR request, sGAME_ANS_ROOM_JOIN answer) =>
        Join(player, new sGAME_REQ_ROOM_JOIN { roomIndex = request.roomIndex }, answer);

    /// <summary>Raised when a player has chosen another golfer for matches.</summary>
    public event Action<Account>? DeckChanged;

    /// <summary>Shows the other members at once which golfer a member has chosen.</summary>
    public void ChangeDeck(Account account)
    {
        DeckChanged?.Invoke(account);
        if (GetRoom(account.Key) is { } room && GolferInfo.CreateDeck(account, room.Mode) is var deck) room.Run(() =>
        {
            if (room.Find(account.Key) is { } member) room.ChangeDeck(member, deck);
        });
    }

    /// <summary>
    /// Called when a player's connection has ended. The search for matches calls this once more, because it may have matched the player at
    /// that very moment.
    /// </summary>
    public void OnDisconnected(Player player)
    {
        if (player.Key is { } key && GetRoom(key) is { } room) room.Run(() =>
        {
            if (room.Find(key) is { IsAway: false } member) room.OnDisconnected(member);
        });
    }
}
