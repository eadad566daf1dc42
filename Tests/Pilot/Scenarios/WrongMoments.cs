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

    protected override bool CutsOff => false;

    static ClanManager Clans => ClanManager.Instance;

    /// <returns>The id of the host's clan, which the guest will ask to join.</returns>
    protected override int Open(GamePilot pilot, IReadOnlyList<long> guests)
    {
        base.Open(pilot, guests);
        var clan = new CLUB_MAIN_INFO { outsideMark = 11001, insideMark = 12001 };
        clan.clubName.Put("Kettles");
        Network.GAME_REQ_CLUB_CREATE(clan);
        pilot.Until("there is a clan", static () => Clans.HasMyClan());
        return (int)Clans.MyClanUniqueId;
    }

    protected override void Join(GamePilot pilot, int room)
    {
        Network.GAME_REQ_CLUB_MEMBER_JOIN(room, JOIN_TYPE.ALLOW);
        pilot.Until("the player has asked to join", static () => Clans.MyClanUniqueId > 0);
        Await(pilot, "the request is refused", static () => Clans.MyClanUniqueId == 0);
        pilot.Seconds(0.5f);
        pilot.Picture("refused");
        base.Join(pilot, room);
    }

    protected override void Follow(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.COSTUME_SHOP);
        base.Follow(pilot);
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (isHost)
        {
            Await(pilot, "somebody asks to join the clan",
                static () => Clans.MyClanMemberList!.Exists(static member => member.position == eCLUB_POSITION.WAIT_MEMBER));
            Network.GAME_REQ_CLUB_MEMBER_REFUSE(
                Clans.MyClanMemberList!.Find(static member => member.position == eCLUB_POSITION.WAIT_MEMBER)!.vexaKey);
            pilot.Seconds(1f);
        }
        base.GetReady(pilot, isHost);
    }

    /// <summary>Each player plays one stroke. Then both give up at the same moment.</summary>
    protected override string Play(GamePilot pilot, bool isHost)
    {
        KeepTime();
        GetReady(pilot, isHost);
        Await(pilot, "the host aims", () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer
            && golfer.m_bMyPlayer == isHost);
        if (!isHost)
        {
            long host = FriendManager.Instance.GetFriendDic().Keys.First(static friend => !HouseKey.IsHouse(friend));
            if (ChatManager.Instance.SendUserChat(eCHAT_TYPE.TEXT, "Mind the pond!", CHAT_CONTENT.FRIEND, host) is { } refusal)
                throw new PilotFault(refusal);
        }
        Pace(pilot, 60);
        pilot.Picture("whispered");
        Pace(pilot, 60);
        if (SceneObject.Find("PauseButton") is not null)
        {
            pilot.Tap("PauseButton");
            Pace(pilot, 40);
            pilot.Picture("leaving");
            while (DateTime.Now.Second % 10 != 0) Pace(pilot); // both games use the same system clock
        }
        if (SceneObject.Find("OnClickLeave") is not null) pilot.Tap("OnClickLeave");
        ReadResult(pilot);
        Await(pilot, "the lobby is back", static () => GamePilot.IsInLobby && Network.IsConnect(Interface.SESSION_TYPE.GAME), 60f);
        Pace(pilot, 600);
        pilot.Picture("home");
        if (Windows.MostSignificantPopup is { } popup) throw new PilotFault($"The lobby is hidden by {popup}.");
        return "home";
    }

    /// <summary>The player who gave up a moment earlier has lost, and both must see that.</summary>
    void ReadResult(GamePilot pilot)
    {
        Await(pilot, "the card is shown", static () => Windows.HoleResult is { m_ImgArrow.Active: true }, 30f);
        Pace(pilot, 60);
        pilot.Tap("OnClickNext");
        Await(pilot, "the result is shown", static () => Windows.InGame?.UiRoundResultGroup is { IsActive: true }, 60f);
        Newcomer.UntilPaid(pilot);
        Pace(pilot, 60);
        pilot.Picture("left");
        pilot.Tap("NextButton");
    }
}
