using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Two friends who interrupt each other: with an invitation in the shop and a message while aiming. In the end, both leave at once.
/// </summary>
sealed class WrongMoments : FriendlyMatch
{
    public override string Name => "moments";

    public override string Summary =>
        "two real games: refused by a clan, invited in the shop, whispered to while aiming, and both leave at once";

    protected override bool DisconnectsGuest => false;

    static ClanManager Clans => ClanManager.Instance;

    /// <returns>The id of the host's clan, which the guest will ask to join.</returns>
    protected override int OpenRoom(GamePilot pilot, IReadOnlyList<long> guestIds)
    {
        base.OpenRoom(pilot, guestIds);
        var clan = new CLUB_MAIN_INFO { outsideMark = 11001, insideMark = 12001 };
        clan.clubName.Put("Kettles");
        Network.GAME_REQ_CLUB_CREATE(clan);
        pilot.WaitUntil("there is a clan", static () => Clans.HasMyClan());
        return (int)Clans.MyClanUniqueId;
    }

    protected override void JoinRoom(GamePilot pilot, int room)
    {
        Network.GAME_REQ_CLUB_MEMBER_JOIN(room, JOIN_TYPE.ALLOW);
        pilot.WaitUntil("the player has asked to join", static () => Clans.MyClanUniqueId > 0);
        WaitInRealTime(pilot, "the request is refused", static () => Clans.MyClanUniqueId == 0);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("refused");
        base.JoinRoom(pilot, room);
    }

    protected override void JoinHost(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.COSTUME_SHOP);
        base.JoinHost(pilot);
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (isHost)
        {
            WaitInRealTime(pilot, "somebody asks to join the clan",
                static () => Clans.MyClanMemberList!.Exists(static member => member.position == eCLUB_POSITION.WAIT_MEMBER));
            Network.GAME_REQ_CLUB_MEMBER_REFUSE(
                Clans.MyClanMemberList!.Find(static member => member.position == eCLUB_POSITION.WAIT_MEMBER)!.vexaKey);
            pilot.WaitSeconds(1f);
        }
        base.GetReady(pilot, isHost);
    }

    /// <summary>Each player plays one stroke. Then both give up at the same moment.</summary>
    protected override string Play(GamePilot pilot, bool isHost)
    {
        LimitSpeed();
        GetReady(pilot, isHost);
        WaitInRealTime(pilot, "the host aims", () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer
            && golfer.m_bMyPlayer == isHost);
        if (!isHost)
        {
            long hostId = FriendManager.Instance.GetFriendDic().Keys.First(static friend => !HouseKey.IsHouse(friend));
            if (ChatManager.Instance.SendUserChat(eCHAT_TYPE.TEXT, "Mind the pond!", CHAT_CONTENT.FRIEND, hostId) is { } errorMessage)
                throw new PilotException(errorMessage);
        }
        StepInRealTime(pilot, 60);
        pilot.TakePicture("whispered");
        StepInRealTime(pilot, 60);
        if (SceneObject.Find("PauseButton") is not null)
        {
            pilot.Tap("PauseButton");
            StepInRealTime(pilot, 40);
            pilot.TakePicture("leaving");
            while (DateTime.Now.Second % 10 != 0) StepInRealTime(pilot); // both games use the same system clock
        }
        if (SceneObject.Find("OnClickLeave") is not null) pilot.Tap("OnClickLeave");
        CloseResult(pilot);
        WaitInRealTime(pilot, "the lobby is back", static () => GamePilot.IsInLobby && Network.IsConnect(Interface.SESSION_TYPE.GAME), 60f);
        StepInRealTime(pilot, 600);
        pilot.TakePicture("home");
        if (Windows.MostSignificantPopup is { } popup) throw new PilotException($"The lobby is hidden by {popup}.");
        return "home";
    }

    /// <summary>The player who gave up a moment earlier has lost, and both must see that.</summary>
    void CloseResult(GamePilot pilot)
    {
        WaitInRealTime(pilot, "the card is shown", static () => Windows.HoleResult is { m_ImgArrow.Active: true }, 30f);
        StepInRealTime(pilot, 60);
        pilot.Tap("OnClickNext");
        WaitInRealTime(pilot, "the result is shown", static () => Windows.InGame?.UiRoundResultGroup is { IsActive: true }, 60f);
        CommonSteps.WaitForPay(pilot);
        StepInRealTime(pilot, 60);
        pilot.TakePicture("left");
        pilot.Tap("NextButton");
    }
}
