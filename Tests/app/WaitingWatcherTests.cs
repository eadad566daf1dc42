using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

public sealed class WaitingWatcherTests : IDisposable
{
    const long FriendId = 2, OtherPlayerId = 3;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    static RoomManager Room => RoomManager.Instance;

    static string LeftPlayersName => UIWindowManager.Instance!.GetMenu<UI_FriendlyMatchRoom>()!.m_MySide.m_Name.text;

    public void Dispose() => pilot.Dispose();

    static JOIN_INFO CreateJoinInfo(long key)
    {
        var player = new JOIN_INFO { userVexaKey = key, deckInfos = [CharacterSlotManager.Instance.MakeDeckInfo(eCHAR_TYPE.D02)] };
        player.teamName.Put($"Team {key}");
        return player;
    }

    /// <summary>Otherwise, the screen would stay dark. On the way, the watcher sees who is still there.</summary>
    [Fact]
    public void A_player_who_comes_to_watch_as_his_friend_leaves_goes_back()
    {
        using ScriptedServer server = StartWatching();
        LetFriendLeave();
        Assert.Equal($"Team {OtherPlayerId}", LeftPlayersName);
    }

    /// <summary>The way back takes some seconds, in which the watcher would seem to be playing.</summary>
    [Fact]
    public void A_watcher_never_takes_the_place_of_a_leaving_friend()
    {
        using ScriptedServer server = StartWatching();
        pilot.WaitUntil("he sees both", static () => UIWindowManager.Instance!.GetMenu<UI_FriendlyMatchRoom>() is not null);
        pilot.WaitSeconds(1f);
        LetFriendLeave();
        pilot.Step(3);
        Assert.Equal($"Team {FriendId}", LeftPlayersName);
    }

    /// <summary>Goes from the lobby to two friends who are getting ready.</summary>
    ScriptedServer StartWatching()
    {
        pilot.EnterLobby();
        var server = new ScriptedServer(pilot);
        (Room.IsObserverMode, Room.ObserverTargetPlayerVexaKey) = (true, FriendId);
        pilot.WaitUntil("the lobby asks to enter the match server", static () =>
        {
            Thread.Sleep(5); // sockets need real time
            return CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_MULTIPLAY_CHANNEL_ENTER) is not null;
        });
        ScriptedServer.Send(new sGAME_ANS_MULTIPLAY_CHANNEL_ENTER());
        var observerAnswer = new sGAME_ANS_JOIN_ROOM_OBSERVER
        {
            gameHistory = { roomState = eROOM_STATE.ROOM_STATE_WAIT, playerCount = 2 },
        };
        (observerAnswer.joinInfo[0], observerAnswer.joinInfo[1]) = (CreateJoinInfo(FriendId), CreateJoinInfo(OtherPlayerId));
        ScriptedServer.Send(observerAnswer);
        return server;
    }

    void LetFriendLeave()
    {
        ScriptedServer.Send(new sGAME_NOT_ROOM_LEAVE { leaveUserVexaKey = FriendId, masterVexaKey = OtherPlayerId });
        pilot.WaitUntil("he is on his way back", static () => !Room.IsObserverMode, 10f);
        Assert.Empty(pilot.Errors);
    }
}
