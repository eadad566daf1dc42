using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Two friends play a round, and this game watches. In the end, its score card must match theirs.</summary>
sealed class WatchedFriend : SharedRound
{
    /// <summary>The number of the first room on a new server.</summary>
    const int FirstRoomNumber = 1;

    /// <summary>The most frames that it takes to open a room.</summary>
    const int MaxFramesToOpen = 600;

    public override string Name => "seat";

    public override string Summary => "two games play a round, and a third watches it";

    protected override int GameCount => 3;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.FRIENDLY_MODE;

    /// <summary>In real time, so that the watcher can join before the round is over.</summary>
    protected override float GameSpeed => 1f;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static FriendlyMatchManager FriendlyMatches => FriendlyMatchManager.Instance;

    static bool IsRoomOwner => LoginData.Instance.teamName == Teams[1];

    static FriendManager Friends => FriendManager.Instance;

    protected override int OpenRoom(GamePilot pilot, IReadOnlyList<long> guestIds)
    {
        Network.GAME_REQ_FRIEND_ADD(Teams[1]);
        pilot.WaitUntil("the request is sent", static () => Friends.GetInviteRequestCount() > 0);
        return 0;
    }

    protected override void JoinRoom(GamePilot pilot, int room)
    {
        if (IsRoomOwner)
        {
            WaitInRealTime(pilot, "both others ask",
                static () => Friends.GetFriendRequestDic().Values.Count(static request => Teams.Contains(request.teamName.Text())) > 1);
            Network.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
            WaitInRealTime(pilot, "there are friends", static () => Friends.IsFriend(Teams[0]) && Friends.IsFriend(Teams[2]));
            EnterChannel(pilot);
            FriendlyMatches.MultiFriendlyMatchOption.playHoleCnt = 1;
            Network.GAME_REQ_ROOM_CREATE_FRIENDLY(FriendlyMatches.MultiFriendlyMatchOption);
            pilot.WaitUntil("the room is open", static () => FriendlyMatches.JoinRoomIndex > 0);
            InviteGuests(pilot, Friends.GetFriendDic().First(static friend => friend.Value.teamName.Text() == Teams[2]).Key);
        }
        else
        {
            Network.GAME_REQ_FRIEND_ADD(Teams[1]);
            LimitSpeed();
            StepInRealTime(pilot, MaxFramesToOpen);
            EnterChannel(pilot);
            Network.GAME_REQ_ROOM_JOIN(FirstRoomNumber);
        }
        WaitInRealTime(pilot, "two are in the room", static () => Room.PlayerCount > 1);
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (!IsRoomOwner)
        {
            Network.GAME_REQ_ROOM_READY();
            return;
        }
        WaitInRealTime(pilot, "the other is ready", static () => Room.GetOtherPlayer() is { IsRoomReady: true });
        Network.GAME_REQ_ROOM_START();
    }

    protected override string Play(GamePilot pilot, bool isHost)
    {
        if (!isHost) return base.Play(pilot, isHost);
        WaitInRealTime(pilot, "the friend is in a round", static () => Friends.GetFriendDic().Keys.Any(Friends.IsRoomFriend), 240f);
        Windows.ChangeMenu(eMENU_MODE.FRIEND);
        pilot.WaitUntil("the friends are listed", static () => Windows.GetMenu<UI_Friend>() is not null);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("friends");
        pilot.Tap($"Friend{Teams[1]}/Watch");
        WaitInRealTime(pilot, "the friend's round is shown", static () =>
            CSceneMgr.Instance.CurrentScene is SceneMainGame { IsLoadCompleted: true });
        string card = "";
        while (!GamePilot.IsInLobby)
        {
            StepInRealTime(pilot);
            if (CPlayerManager.CurPlayerInstance() is { } golfer) TakeFirstPicture(pilot, $"{golfer.m_sPlayerName}-{golfer.PlayerState}");
            if (Windows.HoleResult is not { m_ImgArrow.Active: true }) continue;
            card = ScoreSummary;
            TakeFirstPicture(pilot, "card");
            pilot.Tap("OnClickNext");
        }
        pilot.WaitUntil("the lobby's server is back", static () => Network.IsConnect(Interface.SESSION_TYPE.GAME));
        pilot.WaitSeconds(1f);
        pilot.TakePicture("home");
        return card;
    }

    protected override string ScoreSummary =>
        string.Join("; ", Room.Players.Where(static player => !player.IsObserverPlayer).OrderBy(static player => player.Name)
            .Select(static player => $"{player.Name} "
                + string.Join('+', player.mRoundingRecords.mRecords.HoleRecordsList.Select(static hole => hole.mShotCount))));
}
