/*
 * Checks that an invitation in the channel chat lasts only until its room fills up. The test
 * starts a server, enters the lobby and opens the room, waiting for the chat and the menu on the
 * way because the invitation needs both.
 */
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

public sealed class RoomInvitationTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    /// <summary>Otherwise, a player who touched it would read that the others have teed off.</summary>
    [Fact]
    public void A_full_room_stops_inviting()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        pilot.WaitUntil("the chat is connected", static () => Q4Messenger.Instance.IsOnline);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM);
        pilot.WaitUntil("the room is open", static () => UIWindowManager.Instance.GetMenu<UI_MultiFriendlyMatchRoom>() is not null, 30f);
        pilot.WaitSeconds(1f);
        Assert.Null(ChatManager.Instance.InviteToRoom(eCHAT_TYPE.MULTI_FRIENDLY_MATCH, CHAT_CONTENT.CHANNEL, "Who plays?"));
        // Seeing the invitation first matters: without this wait, the last one would also pass if
        // no invitation had ever reached the channel.
        pilot.WaitUntil("the invitation is in the channel", IsInvitationShown);
        for (int key = 1; key < 4; key++) RoomManager.Instance.AddPlayer(new NetPlayer { userVexaKey = key });
        pilot.WaitUntil("it is gone", static () => !IsInvitationShown(), 5f);

        static bool IsInvitationShown() => ChatManager.Instance.GetMessages(CHAT_CONTENT.CHANNEL).Exists(static line => line.IsInvitation);
    }
}
