using System.Diagnostics;
using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Two games, each in its own process, chat in their channel and in whispers. The second one repeats what it receives.</summary>
sealed class Talks : Scenario
{
    const string ServerVariable = "CHAT_SERVER", Farewell = "Good night.", Wish = "Who plays a round?";

    public override string Name => "chat";

    public override string Summary => "two games talk in a channel and in whispers, with stickers and an invitation";

    static ChatManager Chat => ChatManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot) =>
        Environment.GetEnvironmentVariable(ServerVariable) is { } server ? Echo(pilot, server) : Talk(pilot);

    static string Talk(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Until("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        var start = new ProcessStartInfo("dotnet", [typeof(Talks).Assembly.Location, "chat", "--seed", "2"]);
        start.Environment[ServerVariable] = WebDefine.CUR_URL;
        using Process other = Process.Start(start)!;
        try
        {
            return Talk(pilot, other);
        }
        finally
        {
            if (!other.HasExited) other.Kill();
        }
    }

    static string Talk(GamePilot pilot, Process other)
    {
        pilot.Until("the other one says hello", static () => Heard(CHAT_CONTENT.CHANNEL, "Hello!"), 600f);
        pilot.Seconds(0.3f);
        pilot.Picture("one-line");
        pilot.Tap("ChatButton");
        pilot.Until("the chat is open", static () => Windows.GetPopup<UI_Chat>() is not null);
        pilot.Seconds(1f);
        Write(pilot, "Where did it land? <b>Bold</b> \"words\" \\o/");
        pilot.Until("the other one repeats it", static () => Heard(CHAT_CONTENT.CHANNEL, "Where did it land? <b>Bold</b> \"words\" \\o/"));
        Write(pilot,
            "What the fuck, a line that goes on and on, over the hill, past the mill, round the lighthouse and home in time for tea.");
        pilot.Until("the swear word is hidden", static () => Heard(CHAT_CONTENT.CHANNEL, "What the ****,"));
        pilot.Seconds(1f);
        pilot.Tap("OnClickEmoticons");
        pilot.Seconds(1f);
        pilot.Picture("stickers");
        pilot.Tap("Sticker600002");
        pilot.Until("the sticker comes back", static () => Chat.GetMessages(CHAT_CONTENT.CHANNEL)
            .Exists(static line => line is { msg_owner: eCHAT_OWNER.THEIR, ChatType: eCHAT_TYPE.EMOTICON }));
        foreach (int kind in (int[])[2, 3])
            Chat.InsertList($$"""{"chat_mode":"100","notice_type":"{{kind}}","lang_code":{{ChatManager.GetGMSLangCode()}},"status":1,"msg":"Tea is at four.","end_time":"1/1/2100 1:00:00 AM"}""", CHAT_CONTENT.CHANNEL);
        pilot.Seconds(1f);
        pilot.Picture("channel");
        long friend = Chat.GetMessages(CHAT_CONTENT.CHANNEL).Find(static line => line.UserName == "Wrens")!.VexaKey;
        Windows.GetPopup<UI_Chat>()!.SetCurrentFriend(friend, "Wrens");
        pilot.Seconds(1f);
        pilot.Picture("friends");
        Write(pilot, "Round at ten?");
        pilot.Until("the whisper is answered", () => Chat.GetFriendMsgList(friend)
            .Exists(static line => line is { msg_owner: eCHAT_OWNER.THEIR, msg_text: "Round at ten?" }));
        pilot.Seconds(1f);
        pilot.Picture("whispers");
        Chat.AnnouncePrizes([new ITEM_INFO { itemType = (byte)eITEM_TYPE.GEAR, itemId = 410031, itemRank = (byte)eITEM_RANK.LEGENDARY }],
            eITEM_TAB.BOX_PREMIUM, "");
        pilot.Until("the prize is announced in the chat", static () => Chat.GetMessages(CHAT_CONTENT.ALARM).Count > 0);
        pilot.Picture("news-wait");
        foreach (string tab in (string[])["TabCLAN", "TabALARM"])
        {
            pilot.Tap(tab);
            pilot.Seconds(0.5f);
            pilot.Picture(tab);
        }
        pilot.Tap("OnClickChatOptions");
        pilot.Seconds(0.7f);
        pilot.Tap("FontLarge");
        pilot.Seconds(0.5f);
        pilot.Picture("options");
        pilot.Tap("UI_ChatOption/OnClose");
        pilot.Seconds(0.5f);
        pilot.Picture("large-news");
        pilot.Tap("TabCHANNEL");
        pilot.Seconds(0.5f);
        pilot.Picture("large");
        Write(pilot, Wish);
        pilot.Until("the other one has a room", static () => Chat.GetMessages(CHAT_CONTENT.CHANNEL)
            .Exists(static line => line.msg_owner == eCHAT_OWNER.THEIR_INVITATION), 60f);
        pilot.Seconds(1f);
        pilot.Picture("invitation");
        pilot.Tap("JoinMatch");
        pilot.Until("both are in the room", static () => RoomManager.Instance.PlayerCount == 2, 60f);
        pilot.Seconds(2f);
        pilot.Picture("room");
        pilot.Tap("ChatButton");
        pilot.Until("the chat is open again", static () => Windows.GetPopup<UI_Chat>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("from-the-room");
        Write(pilot, Farewell);
        pilot.Until("the other one has left", () => other.HasExited, 60f);
        return other.ExitCode == 0 ? $"{Chat.GetMessages(CHAT_CONTENT.CHANNEL).Count} lines"
            : throw new PilotFault("The other game has failed.");
    }

    static bool Heard(CHAT_CONTENT content, string words) =>
        Chat.GetMessages(content)
            .Exists(line => line.msg_owner == eCHAT_OWNER.THEIR && line.msg_text.StartsWith(words, StringComparison.Ordinal));

    static void Write(GamePilot pilot, string words)
    {
        double asked = pilot.RealSeconds;
        pilot.RunLive("the chat refuses lines that come too fast", () => pilot.RealSeconds > asked + 2d);
        SceneObject.Find("ChatInput")!.Get<InputField>()!.Content = words;
        if (words == Farewell)
        {
            pilot.Tap("ChatInput");
            pilot.Press(Key.Enter);
        }
        else pilot.Tap("OnClickSend");
        pilot.Wait("the line is gone", static () => SceneObject.Find("ChatInput")!.Get<InputField>()!.Content == "", 3f);
    }

    /// <summary>Repeats everything until the farewell arrives.</summary>
    static string Echo(GamePilot pilot, string server)
    {
        WebDefine.InitAutoURL(server);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D02, "Wrens");
        pilot.Until("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        long own = LoginData.Instance.playerID;
        Chat.SendUserChat(eCHAT_TYPE.TEXT, "Hello!", CHAT_CONTENT.CHANNEL, friend: 0);
        int repeated = 0;
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < TimeSpan.FromMinutes(5); pilot.Step())
        {
            Thread.Sleep(10);
            foreach (NewMsgInfo unread in Chat.FriendNewMsgList.ToArray())
                WebManager.Instance.GAME_REQ_CHAT_SHOW_WHISPER(unread.friendVexaKey, beginTimestamp: 0, showType: 1, ChatRules.Kept);
            ChatMessage[] lines = [.. Chat.GetMessages(CHAT_CONTENT.CHANNEL)
                .Concat(Chat.FriendKeys.SelectMany(Chat.GetFriendMsgList)).Where(line => line.VexaKey > 0 && line.VexaKey != own)];
            if (lines.Any(static line => line.msg_text == Farewell)) return $"{repeated} lines repeated";
            if (UIWindowManager.Instance?.CurrentMenu == eMENU_MODE.LOBBY && lines.Any(static line => line.msg_text == Wish))
                AskToRoom(pilot);
            if (lines.Length <= repeated) continue;
            ChatMessage next = lines.OrderBy(static line => line.timestamp).ElementAt(repeated);
            pilot.Seconds(2f);
            if (Chat.SendUserChat(next.ChatType, next.msg_text, next.chat_mode, next.VexaKey) is null) repeated++;
        }
        throw new PilotFault("Nobody says good night.");
    }

    static void AskToRoom(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.FRIENDLYMATCH);
        pilot.Until("the room is open", static () => Windows.GetMenu<UI_FriendlyMatchRoom>() is not null);
        pilot.Seconds(1.5f);
        pilot.Tap("OnClickInvite");
        pilot.Seconds(0.7f);
        pilot.Tap("TabChannel");
        pilot.Seconds(0.2f);
        pilot.Tap("InviteChannel");
    }
}
