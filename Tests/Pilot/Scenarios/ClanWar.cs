using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// One game founds a clan, and the other one joins it and is invited to a stage of the war in the clan's chat. Their result counts for the
/// clan.
/// </summary>
sealed class ClanWar : SharedRound
{
    public override string Name => "war";

    public override string Summary => "two games, a process each, play a stage of the war for their clan";

    protected override int GameCount => 2;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.CLUB_MODE;

    protected override TimeProvider ServerClock => ClanWarSeason.CreateClockDuringWar();

    static ClanManager Clans => ClanManager.Instance;

    static ClanWarManager War => ClanWarManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    protected override int OpenRoom(GamePilot pilot, IReadOnlyList<long> guestIds)
    {
        var info = new CLUB_MAIN_INFO { insideMark = 12008, outsideMark = 11010, joinOption = (byte)JOIN_TYPE.FREE };
        info.clubName.Put("Kettles");
        Network.GAME_REQ_CLUB_CREATE(info);
        pilot.WaitUntil("the clan is there", static () => Clans.HasMyClan());
        SignUpGear(pilot);
        return (int)Clans.MyClanUniqueId;
    }

    protected override void JoinRoom(GamePilot pilot, int clan)
    {
        Network.GAME_REQ_CLUB_MEMBER_JOIN(clan, JOIN_TYPE.FREE);
        pilot.WaitUntil("the player is in the clan", static () => Clans.HasMyClan());
        SignUpGear(pilot);
    }

    static void SignUpGear(GamePilot pilot)
    {
        Network.GAME_REQ_CLUB_WAR_REGISTER();
        pilot.WaitUntil("the gear is signed up", static () => War.ClanWarGearSeasonInfo.season > 0);
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (isHost) Invite(pilot);
        else JoinHost(pilot);
        WaitInRealTime(pilot, "the round begins", static () => CEngine.Instance!.IsInGameState(), 120f);
    }

    void Invite(GamePilot pilot)
    {
        WaitInRealTime(pilot, "the other one is in the clan",
            static () => Clans.MyClanMemberList!.Exists(static member => member.teamName == Teams[1]));
        OpenStage(pilot);
        pilot.Tap("Button - Back");
        WaitInRealTime(pilot, "the back button leads to the clan", static () => Windows.GetMenu<UI_Clan>() is not null);
        StepInRealTime(pilot, 60);
        pilot.Tap("Button - Back");
        WaitInRealTime(pilot, "the back button leads to the lobby", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        StepInRealTime(pilot, 60);
        OpenStage(pilot);
        ClanWarSeason.SendLeaderToStage(pilot);
        pilot.Tap("OpenWarRoom");
        WaitInRealTime(pilot, "the room is open", static () => Windows.GetMenu<UI_ClanWarRoom>() is not null && War.m_nJoinRoomIndex > 0);
        StepInRealTime(pilot, 60);
        pilot.Tap("WordsToClan");
        pilot.Press(Engine.Key.Enter); // sends the message like the button
        WaitInRealTime(pilot, "the other one is ready", static () => Room.PlayerCount > 1
            && Room.Players.All(static player => player.IsRoomReady || player == Room.m_tMyPlayer));
        ChatManager.Instance.SendUserChat(eCHAT_TYPE.TEXT, "Off we go!", CHAT_CONTENT.CLAN, friend: 0);
        StepInRealTime(pilot, 90);
        pilot.TakePicture("room");
        pilot.Tap("WarTeeOff");
    }

    void OpenStage(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.CLAN, new Metadata { { "TAB", TAB_DEFINE.ClanWar } });
        WaitInRealTime(pilot, "the clan war is shown", static () => War.ClanUIInfo is { mapInfos.Count: > 0 }
            && War.PlayCountInfo.playCountMax > 0);
        StepInRealTime(pilot, 60);
        pilot.TakePicture("war");
        pilot.Tap("WarStage1");
        WaitInRealTime(pilot, "the stage is shown", static () => Windows.GetMenu<UI_ClanWarReady>() is not null);
        StepInRealTime(pilot, 60);
    }

    void JoinHost(GamePilot pilot)
    {
        WaitInRealTime(pilot, "an invitation appears in the clan's chat", static () => ChatManager.Instance.GetMessages(CHAT_CONTENT.CLAN)
            .Exists(static line => line.IsInvitation));
        Windows.ShowChatPopup(CHAT_CONTENT.CLAN);
        StepInRealTime(pilot, 60);
        pilot.TakePicture("asked");
        pilot.Tap("JoinMatch");
        WaitInRealTime(pilot, "the player is in the room", static () => Windows.GetMenu<UI_ClanWarRoom>() is not null
            && Room.PlayerCount > 1);
        StepInRealTime(pilot, 60);
        pilot.Tap("WarReady");
        WaitInRealTime(pilot, "the clan's chat is shown in the room",
            static () => Windows.GetMenu<UI_ClanWarRoom>()?.Object.GetInChildren<UI_OneLineChat>()?.m_Plate.Object.Active == true);
        pilot.TakePicture("heard");
    }

    protected override void LeaveResult(GamePilot pilot)
    {
        pilot.Tap("NextButton");
        WaitInRealTime(pilot, "the clan is back", static () => Windows.GetMenu<UI_Clan>() is not null);
        WaitInRealTime(pilot, "the player is logged in", static () => Network.IsConnect(Interface.SESSION_TYPE.GAME)
            && !Network.mSeqProcess.IsWait);
        StepInRealTime(pilot, 60);
        WaitInRealTime(pilot, "the menu shows the war",
            static () => Windows.GetMenu<UI_Clan>()!.clanMenu.Current == (int)TAB_DEFINE.ClanWar);
        WaitInRealTime(pilot, "the score counts", static () => War.GetClanWarUserScore(War.StageID)
            .Count(static score => Teams.Contains(score.teamName.Text())) == 2, 30f);
        StepInRealTime(pilot, 60);
        pilot.TakePicture("scores");
    }

    protected override string ScoreSummary => string.Join("; ", Room.Players.OrderBy(static player => player.Name)
        .Select(static player =>
            $"{player.Name} {string.Join("+", player.mRoundingRecords.mRecords.HoleRecordsList.Select(static hole => hole.mShotCount))}"));
}
