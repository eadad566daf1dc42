using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

public sealed class WaitingWatcherTests : IDisposable
{
    const long Friend = 2, Other = 3;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    static RoomManager Room => RoomManager.Instance;

    static string NameAtLeft => UIWindowManager.Instance!.GetMenu<UI_FriendlyMatchRoom>()!.m_MySide.m_Name.text;

    public void Dispose() => pilot.Dispose();

    static JOIN_INFO Joined(long key)
    {
        var player = new JOIN_INFO { userVexaKey = key, deckInfos = [CharacterSlotManager.Instance.MakeDeckInfo(eCHAR_TYPE.D02)] };
        player.teamName.Put($"Team {key}");
        return player;
    }

    /// <summary>Otherwise, the screen would stay dark. On the way, the watcher sees who is still there.</summary>
    [Fact]
    public void A_player_who_comes_to_watch_as_his_friend_leaves_goes_back()
    {
        using FarServer server = Come();
        Leave();
        Assert.Equal($"Team {Other}", NameAtLeft);
    }

    /// <summary>The way back takes some seconds, in which the watcher would seem to be playing.</summary>
    [Fact]
    public void A_watcher_never_takes_the_place_of_a_leaving_friend()
    {
        using FarServer server = Come();
        pilot.Until("he sees both", static () => UIWindowManager.Instance!.GetMenu<UI_FriendlyMatchRoom>() is not null);
        pilot.Seconds(1f);
        Leave();
        pilot.Step(3);
        Assert.Equal($"Team {Friend}", NameAtLeft);
    }

    /// <summary>Goes from the lobby to two friends who are getting ready.</summary>
    FarServer Come()
    {
        pilot.EnterLobby();
        var server = new FarServer(pilot);
        (Room.IsObserverMode, Room.ObserverTargetPlayerVexaKey) = (true, Friend);
        pilot.Until("the lobby asks to enter the match server", static () =>
        {
            Thread.Sleep(5); // sockets need real time
            return CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_MULTIPLAY_CHANNEL_ENTER) is not null;
        });
        FarServer.Say(new sGAME_ANS_MULTIPLAY_CHANNEL_ENTER());
        var seat = new sGAME_ANS_JOIN_ROOM_OBSERVER { gameHistory = { roomState = eROOM_STATE.ROOM_STATE_WAIT, playerCount = 2 } };
        (seat.joinInfo[0], seat.joinInfo[1]) = (Joined(Friend), Joined(Other));
        FarServer.Say(seat);
        return server;
    }

    void Leave()
    {
        FarServer.Say(new sGAME_NOT_ROOM_LEAVE { leaveUserVexaKey = Friend, masterVexaKey = Other });
        pilot.Until("he is on his way back", static () => !Room.IsObserverMode, 10f);
        Assert.Empty(pilot.Errors);
    }
}
