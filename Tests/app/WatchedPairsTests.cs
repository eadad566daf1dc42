using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A watcher must tell the pairs and their balls apart without playing in one of them.</summary>
public sealed class WatchedPairsTests : IDisposable
{
    const long Friend = 900;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    /// <summary>The first two are the friend's pair.</summary>
    TestClient[] games = [];

    public void Dispose()
    {
        foreach (TestClient game in games) game.Dispose();
        Cheat.IsAllowed = false;
        pilot.Dispose();
    }

    /// <summary>Lets the other games play while this one goes on.</summary>
    void Play(Func<Task> play)
    {
        Task task = Task.Run(play);
        pilot.WaitUntil("the others have played", () =>
        {
            Thread.Sleep(5); // sockets need real time
            return task.IsCompleted;
        }, 120f);
        task.GetAwaiter().GetResult();
    }

    [Fact]
    public void A_watcher_follows_a_friend_from_ball_to_ball()
    {
        Cheat.IsAllowed = true; // otherwise thirty matches would have to be won first
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        games = [.. Enumerable.Range(0, 4).Select(static i => new TestClient(new Uri(WebDefine.CUR_URL), Friend + i))];
        Play(async () =>
        {
            foreach (TestClient game in games)
            {
                await game.Login();
                await game.NameTeam($"Team{game.Key}");
                await game.SetPoints(700);
            }
            await FriendTests.RequestFriend(games[0], "Larks");
        });
        pilot.WaitUntil("the friend asks", static () => FriendManager.Instance.GetFriendRequestDic().ContainsKey(Friend));
        CNetwork.Instance.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
        pilot.WaitUntil("they are friends", static () => FriendManager.Instance.GetFriendDic().ContainsKey(Friend));
        Play(async () =>
        {
            foreach (TestClient game in games) await game.Ask<sGAME_ANS_PARTY_READY>(new sGAME_REQ_PARTY_READY { isReady = true });
            foreach (TestClient game in games)
            {
                await game.Receive<sGAME_NOT_GAME_HOLE_LOADING>();
                await game.Ask<sGAME_ANS_GAME_HOLE_PLAY>(new sGAME_REQ_GAME_HOLE_PLAY());
            }
        });
        pilot.WaitUntil("the match can be watched", static () => FriendManager.Instance.GetFriendRoomInfo(Friend) is not null);
        Watching.Begin(Friend);
        WaitForFriendsTurn(ball: 0);
        Assert.Equal([Friend, Friend + 1], RoomManager.Instance.GetParty(isMyParty: true)!.Members.Select(static member => member.userVexaKey));
        Play(async () =>
        {
            foreach (TestClient game in games) await RoomTests.PlayStroke(game);
            await games[0].Receive<sGAME_NOT_GAME_NEXT_PLAYERS>(static next => next.team == eSLOT_TEAM.RED_SLOT);
        });
        WaitForFriendsTurn(ball: 1);
        RoomManager.Instance.Host.Leave();
        // the menu for pairs may still be locked
        pilot.WaitUntil("the watcher is back in the lobby", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.LOBBY, 60f);
        Assert.Empty(pilot.Errors);
    }

    void WaitForFriendsTurn(int ball) => pilot.WaitUntil($"the friend aims at ball {ball}", () =>
    {
        Thread.Sleep(1); // sockets need real time
        return CPlayerManager.CurPlayerInstance() is { mVexaID: Friend, PlayerState: PLAYERSTATE.PS_AIM } golfer
            && golfer.m_nShotBallIndex == ball;
    }, 60f);
}
