using System.Diagnostics;
using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Two games, each in its own process, chat in their channel and in whispers. The second one repeats what it receives.</summary>
sealed class ChatBetweenGames : Scenario
{
    const string ServerVariable = "CHAT_SERVER", FarewellLine = "Good night.", MatchProposalLine = "Who plays a round?";

    public override string Name => "chat";

    public override string Summary => "two games talk in a channel and in whispers, with stickers and an invitation";

    static ChatManager Chat => ChatManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot) =>
        Environment.GetEnvironmentVariable(ServerVariable) is { } server ? RepeatLines(pilot, server) : Talk(pilot);

    static string Talk(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        var startInfo = new ProcessStartInfo("dotnet", [typeof(ChatBetweenGames).Assembly.Location, "chat", "--seed", "2"]);
        startInfo.Environment[ServerVariable] = WebDefine.CUR_URL;
        using Process otherGame = Process.Start(startInfo)!;
        try
        {
            return Talk(pilot, otherGame);
        }
        finally
        {
            if (!otherGame.HasExited) otherGame.Kill();
        }
    }

    static string Talk(GamePilot pilot, Process otherGame)
    {
        pilot.WaitUntil("the other one says hello", static () => HasLine(CHAT_CONTENT.CHANNEL, "Hello!"), 600f);
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("one-line");
        pilot.Tap("ChatButton");
        pilot.WaitUntil("the chat is open", static () => Windows.GetPopup<UI_Chat>() is not null);
        pilot.WaitSeconds(1f);
        SendLine(pilot, "Where did it land? <b>Bold</b> \"words\" \\o/");
        pilot.WaitUntil("the other one repeats it",
            static () => HasLine(CHAT_CONTENT.CHANNEL, "Where did it land? <b>Bold</b> \"words\" \\o/"));
        SendLine(pilot,
            "What the fuck, a line that goes on and on, over the hill, past the mill, round the lighthouse and home in time for tea.");
        pilot.WaitUntil("the swear word is hidden", static () => HasLine(CHAT_CONTENT.CHANNEL, "What the ****,"));
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickEmoticons");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("stickers");
        pilot.Tap("Sticker600002");
        pilot.WaitUntil("the sticker comes back", static () => Chat.GetMessages(CHAT_CONTENT.CHANNEL)
            .Exists(static line => line is { msg_owner: eCHAT_OWNER.THEIR, ChatType: eCHAT_TYPE.EMOTICON }));
        pilot.Tap("OnProfile");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("speaker");
        foreach (int kind in (int[])[2, 3])
            Chat.InsertList($$"""{"chat_mode":"100","notice_type":"{{kind}}","lang_code":{{ChatManager.GetGMSLangCode()}},"status":1,"msg":"Tea is at four.","end_time":"1/1/2100 1:00:00 AM"}""", CHAT_CONTENT.CHANNEL);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("channel");
        long friendId = Chat.GetMessages(CHAT_CONTENT.CHANNEL).Find(static line => line.UserName == "Wrens")!.VexaKey;
        Windows.GetPopup<UI_Chat>()!.SetCurrentFriend(friendId, "Wrens");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("friends");
        SendLine(pilot, "Round at ten?");
        pilot.WaitUntil("the whisper is answered", () => Chat.GetFriendMsgList(friendId)
            .Exists(static line => line is { msg_owner: eCHAT_OWNER.THEIR, msg_text: "Round at ten?" }));
        pilot.WaitSeconds(1f);
        pilot.TakePicture("whispers");
        Chat.AnnouncePrizes([new ITEM_INFO { itemType = (byte)eITEM_TYPE.GEAR, itemId = 410031, itemRank = (byte)eITEM_RANK.LEGENDARY }],
            eITEM_TAB.BOX_PREMIUM, "");
        pilot.WaitUntil("the prize is announced in the chat", static () => Chat.GetMessages(CHAT_CONTENT.ALARM).Count > 0);
        pilot.TakePicture("news-wait");
        foreach (string tab in (string[])["TabCLAN", "TabALARM"])
        {
            pilot.Tap(tab);
            pilot.WaitSeconds(0.5f);
            pilot.TakePicture(tab);
        }
        pilot.Tap("OnClickChatOptions");
        pilot.WaitSeconds(0.7f);
        pilot.Tap("FontLarge");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("options");
        pilot.Tap("UI_ChatOption/OnClose");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("large-news");
        pilot.Tap("TabCHANNEL");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("large");
        SendLine(pilot, MatchProposalLine);
        pilot.WaitUntil("the other one has a room", static () => Chat.GetMessages(CHAT_CONTENT.CHANNEL)
            .Exists(static line => line.msg_owner == eCHAT_OWNER.THEIR_INVITATION), 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("invitation");
        pilot.Tap("JoinMatch");
        pilot.WaitUntil("both are in the room", static () => RoomManager.Instance.PlayerCount == 2, 60f);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("room");
        pilot.Tap("ChatButton");
        pilot.WaitUntil("the chat is open again", static () => Windows.GetPopup<UI_Chat>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("from-the-room");
        SendLine(pilot, FarewellLine);
        pilot.WaitUntil("the other one has left", () => otherGame.HasExited, 60f);
        return otherGame.ExitCode == 0 ? $"{Chat.GetMessages(CHAT_CONTENT.CHANNEL).Count} lines"
            : throw new PilotException("The other game has failed.");
    }

    static bool HasLine(CHAT_CONTENT content, string text) =>
        Chat.GetMessages(content)
            .Exists(line => line.msg_owner == eCHAT_OWNER.THEIR && line.msg_text.StartsWith(text, StringComparison.Ordinal));

    static void SendLine(GamePilot pilot, string text)
    {
        double startTime = pilot.RealSeconds;
        pilot.RunInRealTime("the chat refuses lines that come too fast", () => pilot.RealSeconds > startTime + 2d);
        SceneObject.Find("ChatInput")!.Get<InputField>()!.Content = text;
        if (text == FarewellLine)
        {
            pilot.Tap("ChatInput");
            pilot.Press(Key.Enter);
        }
        else pilot.Tap("OnClickSend");
        pilot.WaitSilently("the line is gone", static () => SceneObject.Find("ChatInput")!.Get<InputField>()!.Content == "", 3f);
    }

    /// <summary>Repeats everything until the farewell arrives.</summary>
    static string RepeatLines(GamePilot pilot, string server)
    {
        WebDefine.InitAutoURL(server);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D02, "Wrens");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        long ownId = LoginData.Instance.playerID;
        Chat.SendUserChat(eCHAT_TYPE.TEXT, "Hello!", CHAT_CONTENT.CHANNEL, friend: 0);
        int repeatedCount = 0;
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < TimeSpan.FromMinutes(5); pilot.Step())
        {
            Thread.Sleep(10);
            foreach (NewMsgInfo unread in Chat.FriendNewMsgList.ToArray())
                WebManager.Instance.GAME_REQ_CHAT_SHOW_WHISPER(unread.friendVexaKey, beginTimestamp: 0, showType: 1,
                    ChatRules.MaxStoredLines);
            ChatMessage[] lines = [.. Chat.GetMessages(CHAT_CONTENT.CHANNEL)
                .Concat(Chat.FriendKeys.SelectMany(Chat.GetFriendMsgList)).Where(line => line.VexaKey > 0 && line.VexaKey != ownId)];
            if (lines.Any(static line => line.msg_text == FarewellLine)) return $"{repeatedCount} lines repeated";
            if (UIWindowManager.Instance?.CurrentMenu == eMENU_MODE.LOBBY && lines.Any(static line => line.msg_text == MatchProposalLine))
                InviteChannelToRoom(pilot);
            if (lines.Length <= repeatedCount) continue;
            ChatMessage next = lines.OrderBy(static line => line.timestamp).ElementAt(repeatedCount);
            pilot.WaitSeconds(2f);
            if (Chat.SendUserChat(next.ChatType, next.msg_text, next.chat_mode, next.VexaKey) is null) repeatedCount++;
        }
        throw new PilotException("Nobody says good night.");
    }

    static void InviteChannelToRoom(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.FRIENDLYMATCH);
        pilot.WaitUntil("the room is open", static () => Windows.GetMenu<UI_FriendlyMatchRoom>() is not null);
        pilot.WaitSeconds(1.5f);
        pilot.Tap("OnClickInvite");
        pilot.WaitSeconds(0.7f);
        pilot.Tap("TabChannel");
        pilot.WaitSeconds(0.2f);
        pilot.Tap("InviteChannel");
    }
}
