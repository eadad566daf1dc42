/*
 * Supplies the steps of a SharedRound for a friendly match between several game processes, with
 * the first team as host. The host asks for friendship in OpenRoom, and the guests accept in
 * JoinRoom and wait there for an invitation. InviteAll opens the room, sets its options and
 * fetches the guests one after another, then starts once all have reported ready. After the round
 * LeaveResult brings everybody back to the same room, where the guests linger so that the host
 * still meets them.
 */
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

    protected override int GameCount => int.TryParse(Environment.GetEnvironmentVariable("GAMES"), out int games) ? games : 4;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.FRIENDLY_MODE;

    protected override float MaxRoundSeconds => 900f;

    /// <summary>In frames.</summary>
    const int MaxFramesToReturn = 600;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_MultiFriendlyMatchRoom? RoomMenu => Windows.GetMenu<UI_MultiFriendlyMatchRoom>();

    /// <summary>
    /// Kept as text because it only completes the name of a button, such as Holes2; the options
    /// must offer a button for the number chosen.
    /// </summary>
    static string HoleCount => Environment.GetEnvironmentVariable("ROOM_HOLES") ?? "2";

    /// <summary>The host asks all guests to be friends.</summary>
    protected override int OpenRoom(GamePilot pilot, IReadOnlyList<long> guestIds)
    {
        // Skips the host's own team, then takes one team for each guest who is there.
        foreach (string team in Teams.Skip(1).Take(guestIds.Count)) Network.GAME_REQ_FRIEND_ADD(team);
        pilot.WaitUntil("the requests are sent", () => FriendManager.Instance.GetInviteRequestCount() == guestIds.Count);
        return 0;
    }

    protected override void JoinRoom(GamePilot pilot, int room)
    {
        pilot.WaitUntil("somebody asks", static () => FriendManager.Instance.GetFriendRequestDic().Count > 0);
        // Accepts whatever has come in by now, so the guest needn't know the host's ID.
        Network.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
        // The limit is long because guests are invited in turn and each may take 90 seconds: the
        // third can wait 180 seconds for the two before.
        WaitInRealTime(pilot, "an invitation comes", static () => Windows.GetPopup<UI_FriendlyMatchNoticePopup>() is not null, 300f);
        pilot.WaitSeconds(1f);
        pilot.Tap("UIPopup_FriendlyMatch/OnClickAccept");
        WaitInRealTime(pilot, "the player is in the room", static () => RoomMenu is { m_ReadyButton.Active: true }, 60f);
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (isHost) InviteAll(pilot);
        else
        {
            pilot.WaitSeconds(1f);
            pilot.Tap("OnClickReady");
        }
        WaitInRealTime(pilot, "the round begins", static () => CEngine.Instance!.IsInGameState(), 300f);
    }

    void InviteAll(GamePilot pilot)
    {
        // The friends' dictionary can also hold keys that belong to the house; these aren't guests
        // and don't count. Four games need three friends.
        pilot.WaitUntil("the guests are friends",
            () => FriendManager.Instance.GetFriendDic().Keys.Count(static key => !HouseKey.IsHouse(key)) == GameCount - 1, 60f);
        pilot.Tap("OnClickStart");
        pilot.WaitSeconds(1f);
        pilot.Tap("CardMULTI_FRIENDLYMATCH_ROOM");
        pilot.WaitUntil("the room is open", static () => RoomMenu is not null, 60f);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("room");
        pilot.Tap("OnClickOption");
        pilot.WaitSeconds(0.5f);
        pilot.Tap($"Holes{HoleCount}");
        pilot.Tap("Rule230");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("options");
        pilot.Tap("SaveOptions");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickInvite");
        // With four games these are teams 1 to 3, everybody but the host.
        foreach (string team in Teams.Take(GameCount).Skip(1))
        {
            // Remembered anew for each guest. The next invitation goes out only when the number
            // has grown, so a guest who stays away is named in the failed wait.
            int playersBefore = Room.PlayerCount;
            pilot.WaitSeconds(0.6f);
            pilot.Tap($"Friend{team}/Invite");
            WaitInRealTime(pilot, $"{team} are there", () => Room.PlayerCount > playersBefore, 90f);
        }
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("friends");
        // The button can be used only when the guests are ready, so it stands for all of them at
        // once.
        WaitInRealTime(pilot, "all are ready", static () => RoomMenu is { m_StartButton.Interactable: true }, 60f);
        pilot.WaitSeconds(0.5f);
        pilot.Tap($"Member{Teams[1]}");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("all");
        pilot.Tap("OnClickStart");
    }

    protected override void LeaveResult(GamePilot pilot)
    {
        // Only the host looks at a profile, that of the first guest; the others go straight on.
        if (LoginData.Instance.teamName == Teams[0]) OpenProfile(pilot, Teams[1]);
        pilot.Tap("NextButton");
        // More than one player is demanded, since an empty room wouldn't show that the group has
        // stayed together.
        pilot.WaitUntil("the room is back", static () => RoomMenu is not null && Room.PlayerCount > 1, 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("back");
        if (LoginData.Instance.teamName != Teams[0]) StepInRealTime(pilot, MaxFramesToReturn); // the host must find the others in the room
    }

    /// <summary>A name on the score card leads to the player's profile.</summary>
    static void OpenProfile(GamePilot pilot, string team)
    {
        pilot.Tap("ScoreBoardButton");
        pilot.WaitSeconds(1f);
        // The row has no control name of its own to tap, so it is found by the team's name and
        // tapped at its centre. Rows without a name are passed over; the team must be on the card.
        pilot.Tap(UISpace.GetCenterPixel(
            Windows.HoleResult!.Object.GetAllInChildren<UIScoreRow>().Find(row => row.m_Name?.text == team)!.m_Name!.Rect));
        pilot.WaitUntil("the profile is open", static () => Windows.GetPopup<UI_ProfilePopup>() is not null, 30f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("profile");
        Windows.GetPopup<UI_ProfilePopup>()!.OnClose();
        pilot.WaitSeconds(0.5f);
        // The score card was opened above the result and has to be closed as well, before
        // LeaveResult taps NextButton.
        Windows.HoleResult!.OnClose();
        pilot.WaitSeconds(0.5f);
    }

    /// <summary>
    /// Sorted by name, so each process lists the players in the same order, with the strokes of
    /// each hole joined as in 4+3.
    /// </summary>
    protected override string ScoreSummary => string.Join("; ", Room.Players.OrderBy(static player => player.Name)
        .Select(static player =>
            $"{player.Name} {string.Join("+", player.mRoundingRecords.mRecords.HoleRecordsList.Select(static hole => hole.mShotCount))}"));
}
