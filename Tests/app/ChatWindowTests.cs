using System.Text.Json.Nodes;
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>The chat, open over the lobby.</summary>
public sealed class ChatWindowTests : IDisposable
{
    const long Friend = 7;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void Whoever_is_whispered_to_for_the_first_time_while_he_talks_finds_who_it_was()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CHANNEL);
        pilot.Seconds(1f);
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        ChatManager.Instance.SetUnreadWhispers(JsonNode.Parse($$"""{"info":[{"other_user_id":{{Friend}},"other_user_name":"Wrens","message_count":1,"last_timestamp":1}]}"""));
        chat.m_Tabs.Current = (int)CHAT_CONTENT.FRIEND;
        chat.SetTab(chat.m_Tabs.Current);
        Assert.Equal(("Wrens", true), (chat.m_FriendName.text, chat.m_InputLine.Active));
    }
}
