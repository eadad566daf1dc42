using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// Four friends wait in a room, play at the same time, and return to their room. ROOM_HOLES sets the number of holes (2 by default), GAMES
/// the number of friends (4).
/// </summary>
sealed class RoomOfFour : SharedRound
{
    public override string Name => "four";

    public override string Summary => "four real games in a room of their own: invited, ready, a round, and back";

    protected override int Games => int.TryParse(Environment.GetEnvironmentVariable("GAMES"), out int games) ? games : 4;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.FRIENDLY_MODE;

    protected override float LongestRound => 900f;

    /// <summary>In frames.</summary>
    const int LongestWayBack = 600;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_MultiFriendlyMatchRoom? Menu => Windows.GetMenu<UI_MultiFriendlyMatchRoom>();

    static string Holes => Environment.GetEnvironmentVariable("ROOM_HOLES") ?? "2";

    /// <summary>The host asks all guests to be friends.</summary>
    protected override int Open(GamePilot pilot, IReadOnlyList<long> guests)
    {
        foreach (string team in Teams.Skip(1).Take(guests.Count)) Network.GAME_REQ_FRIEND_ADD(team);
        pilot.Until("the requests are sent", () => FriendManager.Instance.GetInviteRequestCount() == guests.Count);
        return 0;
    }

    protected override void Join(GamePilot pilot, int room)
    {
        pilot.Until("somebody asks", static () => FriendManager.Instance.GetFriendRequestDic().Count > 0);
        Network.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
        Await(pilot, "an invitation comes", static () => Windows.GetPopup<UI_FriendlyMatchNoticePopup>() is not null, 300f);
        pilot.Seconds(1f);
        pilot.Tap("UIPopup_FriendlyMatch/OnClickAccept");
        Await(pilot, "the player is in the room", static () => Menu is { m_ReadyButton.Active: true }, 60f);
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (isHost) Gather(pilot);
        else
        {
            pilot.Seconds(1f);
            pilot.Tap("OnClickReady");
        }
        Await(pilot, "the round begins", static () => CEngine.Instance!.IsInGameState(), 300f);
    }

    void Gather(GamePilot pilot)
    {
        pilot.Until("the guests are friends",
            () => FriendManager.Instance.GetFriendDic().Keys.Count(static key => !HouseKey.IsHouse(key)) == Games - 1, 60f);
        pilot.Tap("OnClickStart");
        pilot.Seconds(1f);
        pilot.Tap("CardMULTI_FRIENDLYMATCH_ROOM");
        pilot.Until("the room is open", static () => Menu is not null, 60f);
        pilot.Seconds(1.5f);
        pilot.Picture("room");
        pilot.Tap("OnClickOption");
        pilot.Seconds(0.5f);
        pilot.Tap($"Holes{Holes}");
        pilot.Tap("Rule230");
        pilot.Seconds(0.3f);
        pilot.Picture("options");
        pilot.Tap("SaveOptions");
        pilot.Seconds(0.5f);
        pilot.Tap("OnClickInvite");
        foreach (string team in Teams.Take(Games).Skip(1))
        {
            int before = Room.PlayerCount;
            pilot.Seconds(0.6f);
            pilot.Tap($"Friend{team}/Invite");
            Await(pilot, $"{team} are there", () => Room.PlayerCount > before, 90f);
        }
        pilot.Seconds(0.5f);
        pilot.Picture("friends");
        Await(pilot, "all are ready", static () => Menu is { m_StartButton.Interactable: true }, 60f);
        pilot.Seconds(0.5f);
        pilot.Tap($"Member{Teams[1]}");
        pilot.Seconds(1f);
        pilot.Picture("all");
        pilot.Tap("OnClickStart");
    }

    protected override void GoHome(GamePilot pilot)
    {
        if (LoginData.Instance.teamName == Teams[0]) LookUp(pilot, Teams[1]);
        pilot.Tap("NextButton");
        pilot.Until("the room is back", static () => Menu is not null && Room.PlayerCount > 1, 60f);
        pilot.Seconds(1f);
        pilot.Picture("back");
        if (LoginData.Instance.teamName != Teams[0]) Pace(pilot, LongestWayBack); // the host must find the others in the room
    }

    /// <summary>A name on the score card leads to the player's profile.</summary>
    static void LookUp(GamePilot pilot, string team)
    {
        pilot.Tap("ScoreBoardButton");
        pilot.Seconds(1f);
        pilot.Tap(UISpace.CenterOf(
            Windows.HoleResult!.Object.GetAllInChildren<UIScoreRow>().Find(row => row.m_Name?.text == team)!.m_Name!.Rect));
        pilot.Until("the profile is open", static () => Windows.GetPopup<UI_ProfilePopup>() is not null, 30f);
        pilot.Seconds(1f);
        pilot.Picture("profile");
        Windows.GetPopup<UI_ProfilePopup>()!.OnClose();
        pilot.Seconds(0.5f);
        Windows.HoleResult!.OnClose();
        pilot.Seconds(0.5f);
    }

    protected override string Card => string.Join("; ", Room.Players.OrderBy(static player => player.Name)
        .Select(static player =>
            $"{player.Name} {string.Join("+", player.mRoundingRecords.mRecords.HoleRecordsList.Select(static hole => hole.mShotCount))}"));
}
