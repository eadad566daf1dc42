using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Two friends play a round, and this game watches. In the end, its score card must match theirs.</summary>
sealed class FriendWatched : SharedRound
{
    /// <summary>The number of the first room on a new server.</summary>
    const int FirstRoom = 1;

    /// <summary>The most frames that it takes to open a room.</summary>
    const int TimeToOpen = 600;

    public override string Name => "seat";

    public override string Summary => "two games play a round, and a third watches it";

    protected override int Games => 3;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.FRIENDLY_MODE;

    /// <summary>In real time, so that the watcher can join before the round is over.</summary>
    protected override float Haste => 1f;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static FriendlyMatchManager Friendly => FriendlyMatchManager.Instance;

    static bool HasRoom => LoginData.Instance.teamName == Teams[1];

    static FriendManager Friends => FriendManager.Instance;

    protected override int Open(GamePilot pilot, IReadOnlyList<long> guests)
    {
        Network.GAME_REQ_FRIEND_ADD(Teams[1]);
        pilot.Until("the request is sent", static () => Friends.GetInviteRequestCount() > 0);
        return 0;
    }

    protected override void Join(GamePilot pilot, int room)
    {
        if (HasRoom)
        {
            Await(pilot, "both others ask",
                static () => Friends.GetFriendRequestDic().Values.Count(static asking => Teams.Contains(asking.teamName.Text())) > 1);
            Network.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
            Await(pilot, "there are friends", static () => Friends.IsFriend(Teams[0]) && Friends.IsFriend(Teams[2]));
            Move(pilot);
            Friendly.MultiFriendlyMatchOption.playHoleCnt = 1;
            Network.GAME_REQ_ROOM_CREATE_FRIENDLY(Friendly.MultiFriendlyMatchOption);
            pilot.Until("the room is open", static () => Friendly.JoinRoomIndex > 0);
            Expect(pilot, Friends.GetFriendDic().First(static friend => friend.Value.teamName.Text() == Teams[2]).Key);
        }
        else
        {
            Network.GAME_REQ_FRIEND_ADD(Teams[1]);
            KeepTime();
            Pace(pilot, TimeToOpen);
            Move(pilot);
            Network.GAME_REQ_ROOM_JOIN(FirstRoom);
        }
        Await(pilot, "two are in the room", static () => Room.PlayerCount > 1);
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (!HasRoom)
        {
            Network.GAME_REQ_ROOM_READY();
            return;
        }
        Await(pilot, "the other is ready", static () => Room.GetOtherPlayer() is { IsRoomReady: true });
        Network.GAME_REQ_ROOM_START();
    }

    protected override string Play(GamePilot pilot, bool isHost)
    {
        if (!isHost) return base.Play(pilot, isHost);
        Await(pilot, "the friend is in a round", static () => Friends.GetFriendDic().Keys.Any(Friends.IsRoomFriend), 240f);
        Windows.ChangeMenu(eMENU_MODE.FRIEND);
        pilot.Until("the friends are listed", static () => Windows.GetMenu<UI_Friend>() is not null);
        pilot.Seconds(1.5f);
        pilot.Picture("friends");
        pilot.Tap($"Friend{Teams[1]}/Watch");
        Await(pilot, "the friend's round is shown", static () =>
            CSceneMgr.Instance.CurrentScene is SceneMainGame { IsLoadCompleted: true });
        string card = "";
        while (!GamePilot.IsInLobby)
        {
            Pace(pilot);
            if (CPlayerManager.CurPlayerInstance() is { } golfer) See(pilot, $"{golfer.m_sPlayerName}-{golfer.PlayerState}");
            if (Windows.HoleResult is not { m_ImgArrow.Active: true }) continue;
            card = Card;
            See(pilot, "card");
            pilot.Tap("OnClickNext");
        }
        pilot.Until("the lobby's server is back", static () => Network.IsConnect(Interface.SESSION_TYPE.GAME));
        pilot.Seconds(1f);
        pilot.Picture("home");
        return card;
    }

    protected override string Card =>
        string.Join("; ", Room.Players.Where(static player => !player.IsObserverPlayer).OrderBy(static player => player.Name)
        .Select(static player =>
            $"{player.Name} {string.Join("+", player.mRoundingRecords.mRecords.HoleRecordsList.Select(static hole => hole.mShotCount))}"));
}
