using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Two friends play as a pair against two strangers whom the server has matched, and swap balls after every stroke.</summary>
sealed class SharedSwitchMatch : SharedRound
{
    public override string Name => "switch";

    public override string Summary => "four games, a process each, play a switch match: two friends against two strangers";

    protected override int GameCount => int.TryParse(Environment.GetEnvironmentVariable("GAMES"), out int games) ? games : 4;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE;

    protected override float MaxRoundSeconds => 1200f;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_SwitchMatchRoom? RoomMenu => Windows.GetMenu<UI_SwitchMatchRoom>();

    static bool IsPartner => LoginData.Instance.teamName == Teams[1];

    public override string Run(GamePilot pilot)
    {
        Cheat.IsAllowed = true; // otherwise thirty matches would have to be won first
        try
        {
            return base.Run(pilot);
        }
        finally
        {
            Cheat.IsAllowed = false;
        }
    }

    /// <summary>Raises the player to the grade that opens switch matches.</summary>
    static void RaiseGrade(GamePilot pilot)
    {
        if (Cheat.Instance!.RunTextCheat("Plumefrolic.ProgressCheats; SetMatchPoints; 700") is { } errorMessage)
            throw new PilotException(errorMessage);
        pilot.WaitUntil("the grade is high enough", static () => SwitchMatchManager.CanPlay);
        pilot.WaitSeconds(1f);
    }

    protected override int OpenRoom(GamePilot pilot, IReadOnlyList<long> guestIds)
    {
        TryTooEarly(pilot);
        RaiseGrade(pilot);
        Network.GAME_REQ_FRIEND_ADD(Teams[1]);
        pilot.WaitUntil("the request is sent", static () => FriendManager.Instance.GetInviteRequestCount() > 0);
        return 0;
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (!isHost) RaiseGrade(pilot);
        if (isHost) InvitePartner(pilot);
        else if (IsPartner) AcceptInvitation(pilot);
        else OpenSwitchMatches(pilot);
        pilot.Tap("OnClickReady");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("ready");
        WaitInRealTime(pilot, "the round begins", static () => CEngine.Instance!.IsInGameState(), 300f);
        pilot.WaitSeconds(0.4f);
        pilot.TakePicture("pairs");
    }

    /// <summary>The card must say what is missing, and lead nowhere.</summary>
    static void TryTooEarly(GamePilot pilot)
    {
        pilot.Tap("OnClickStart");
        pilot.WaitSeconds(1f);
        pilot.Tap("CardMATCH_SWITCH_MODE");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("too-early");
        if (Windows.CurrentMenu != eMENU_MODE.LOBBY) throw new PilotException("A newcomer is let in.");
        pilot.Press(Key.Back);
        pilot.WaitSeconds(1f);
    }

    /// <summary>Enters by taking the prize that opens the menu.</summary>
    static void OpenSwitchMatches(GamePilot pilot)
    {
        pilot.Tap("OnClickStart");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("prize-waits");
        pilot.Tap("CardMATCH_SWITCH_MODE");
        TaskRound.WaitForMenu<UIProgress>(pilot, "track");
        UI_MatchGameSeasonProgressRewardItem waitingReward =
            Windows.GetMenu<UIProgress>()!.Object.GetAllInChildren<UI_MatchGameSeasonProgressRewardItem>()
                .First(static step => step.m_Waits.Active);
        pilot.Tap(UISpace.GetCenterPixel(waitingReward.m_Reward.Rect));
        pilot.WaitUntil("the prize is there", static () => Windows.GetPopup<UI_RewardPopup>() is not null);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("opened");
        Windows.GetPopup<UI_RewardPopup>()!.OnClose();
        pilot.WaitSeconds(1f);
        Windows.EnterMenu(eMENU_MODE.MATCH_SWITCH_MODE);
        pilot.WaitUntil("the menu is open", static () => RoomMenu is not null, 60f);
        pilot.WaitSeconds(1.5f);
    }

    void InvitePartner(GamePilot pilot)
    {
        pilot.WaitUntil("there is a friend",
            static () => FriendManager.Instance.GetFriendDic().Keys.Any(static key => !HouseKey.IsHouse(key)),
            60f);
        OpenSwitchMatches(pilot);
        pilot.TakePicture("alone");
        pilot.Tap("OnClickInvite");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("friends");
        pilot.Tap($"Friend{Teams[1]}/Invite");
        WaitInRealTime(pilot, "the partner is there", static () => SwitchMatchManager.Instance.MyPartyMember is not null, 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("partner");
    }

    void AcceptInvitation(GamePilot pilot)
    {
        pilot.WaitUntil("somebody asks", static () => FriendManager.Instance.GetFriendRequestDic().Count > 0);
        Network.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
        WaitInRealTime(pilot, "an invitation comes", static () => Windows.GetPopup<UI_FriendlyMatchNoticePopup>() is not null, 300f);
        pilot.WaitSeconds(1f); // touches are ignored while a window opens
        pilot.Tap("UIPopup_FriendlyMatch/OnClickAccept");
        WaitInRealTime(pilot, "the host is there", static () => SwitchMatchManager.Instance.MyPartyMember is not null, 60f);
        pilot.WaitSeconds(1f);
    }

    /// <summary>By party and ball, because the order of the members is the same in all games.</summary>
    protected override string ScoreSummary => string.Join("; ", new[] { eSLOT_TEAM.RED_SLOT, eSLOT_TEAM.BLUE_SLOT }
        .Select(static slot => Room.GetParty((int)slot)!)
        .Select(static party => $"{party.roundResult.shotCount} strokes ({string.Join(", ", party.RecordList
            .Select(static ball => string.Join("+", ball.shotRecord.HoleRecordsList.Select(static hole => hole.mShotCount))))})"));
}
