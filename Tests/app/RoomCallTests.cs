/*
 * Opens a friendly match room in a piloted game, invites the channel and fills the room, to check
 * that the invitation then disappears. The order matters: the chat must be online and the room
 * menu open before the invitation is sent.
 */
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

public sealed class RoomCallTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    /// <summary>Otherwise, a player who touched it would read that the others have teed off.</summary>
    [Fact]
    public void A_full_room_stops_inviting()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        pilot.Until("the chat is connected", static () => Q4Messenger.Instance.IsOnline);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM);
        pilot.Until("the room is open", static () => UIWindowManager.Instance.GetMenu<UI_MultiFriendlyMatchRoom>() is not null, 30f);
        pilot.Seconds(1f);
        Assert.Null(ChatManager.Instance.InviteToRoom(eCHAT_TYPE.MULTI_FRIENDLY_MATCH, CHAT_CONTENT.CHANNEL, "Who plays?"));
        pilot.Until("the invitation is in the channel", IsAsking);
        // Keys 1, 2 and 3 add three players with distinct keys. No other step here withdraws the
        // invitation, so its disappearance is owed to them.
        for (int key = 1; key < 4; key++) RoomManager.Instance.AddPlayer(new NetPlayer { userVexaKey = key });
        pilot.Until("it is gone", static () => !IsAsking(), 5f);

        static bool IsAsking() => ChatManager.Instance.GetMessages(CHAT_CONTENT.CHANNEL).Exists(static line => line.IsInvitation);
    }
}
