using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Two friends play as a pair against two strangers whom the server has matched, and swap balls after every stroke.</summary>
sealed class PartyPlay : SharedRound
{
    public override string Name => "switch";

    public override string Summary => "four games, a process each, play a switch match: two friends against two strangers";

    protected override int Games => int.TryParse(Environment.GetEnvironmentVariable("GAMES"), out int games) ? games : 4;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE;

    protected override float LongestRound => 1200f;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_SwitchMatchRoom? Menu => Windows.GetMenu<UI_SwitchMatchRoom>();

    static bool IsPartner => LoginData.Instance.teamName == Teams[1];

    public override string Fly(GamePilot pilot)
    {
        Cheat.IsAllowed = true; // otherwise thirty matches would have to be won first
        try
        {
            return base.Fly(pilot);
        }
        finally
        {
            Cheat.IsAllowed = false;
        }
    }

    /// <summary>Raises the player to the grade that opens switch matches.</summary>
    static void Rise(GamePilot pilot)
    {
        if (Cheat.Instance!.RunTextCheat("Plumefrolic.ProgressCheats; SetMatchPoints; 700") is { } fault) throw new PilotFault(fault);
        pilot.Until("the grade is high enough", static () => SwitchMatchManager.MayPlay);
        pilot.Seconds(1f);
    }

    protected override int Open(GamePilot pilot, IReadOnlyList<long> guests)
    {
        LookTooEarly(pilot);
        Rise(pilot);
        Network.GAME_REQ_FRIEND_ADD(Teams[1]);
        pilot.Until("the request is sent", static () => FriendManager.Instance.GetInviteRequestCount() > 0);
        return 0;
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        if (!isHost) Rise(pilot);
        if (isHost) FindPartner(pilot);
        else if (IsPartner) Follow(pilot);
        else OpenMenu(pilot);
        pilot.Tap("OnClickReady");
        pilot.Seconds(0.6f);
        pilot.Picture("ready");
        Await(pilot, "the round begins", static () => CEngine.Instance!.IsInGameState(), 300f);
        pilot.Seconds(0.4f);
        pilot.Picture("pairs");
    }

    /// <summary>The card must say what is missing, and lead nowhere.</summary>
    static void LookTooEarly(GamePilot pilot)
    {
        pilot.Tap("OnClickStart");
        pilot.Seconds(1f);
        pilot.Tap("CardMATCH_SWITCH_MODE");
        pilot.Seconds(0.5f);
        pilot.Picture("too-early");
        if (Windows.CurrentMenu != eMENU_MODE.LOBBY) throw new PilotFault("A newcomer is let in.");
        pilot.Press(Key.Back);
        pilot.Seconds(1f);
    }

    /// <summary>Enters by taking the prize that opens the menu.</summary>
    static void OpenMenu(GamePilot pilot)
    {
        pilot.Tap("OnClickStart");
        pilot.Seconds(1f);
        pilot.Picture("prize-waits");
        pilot.Tap("CardMATCH_SWITCH_MODE");
        StageRound.WaitForMenu<UIProgress>(pilot, "track");
        UI_MatchGameSeasonProgressRewardItem waiting =
            Windows.GetMenu<UIProgress>()!.Object.GetAllInChildren<UI_MatchGameSeasonProgressRewardItem>()
                .First(static step => step.m_Waits.Active);
        pilot.Tap(UISpace.CenterOf(waiting.m_Reward.Rect));
        pilot.Until("the prize is there", static () => Windows.GetPopup<UI_RewardPopup>() is not null);
        pilot.Seconds(1.5f);
        pilot.Picture("opened");
        Windows.GetPopup<UI_RewardPopup>()!.OnClose();
        pilot.Seconds(1f);
        Windows.EnterMenu(eMENU_MODE.MATCH_SWITCH_MODE);
        pilot.Until("the menu is open", static () => Menu is not null, 60f);
        pilot.Seconds(1.5f);
    }

    void FindPartner(GamePilot pilot)
    {
        pilot.Until("there is a friend", static () => FriendManager.Instance.GetFriendDic().Keys.Any(static key => !HouseKey.IsHouse(key)),
            60f);
        OpenMenu(pilot);
        pilot.Picture("alone");
        pilot.Tap("OnClickInvite");
        pilot.Seconds(0.6f);
        pilot.Picture("friends");
        pilot.Tap($"Friend{Teams[1]}/Invite");
        Await(pilot, "the partner is there", static () => SwitchMatchManager.Instance.MyPartyMember is not null, 60f);
        pilot.Seconds(1f);
        pilot.Picture("partner");
    }

    void Follow(GamePilot pilot)
    {
        pilot.Until("somebody asks", static () => FriendManager.Instance.GetFriendRequestDic().Count > 0);
        Network.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
        Await(pilot, "an invitation comes", static () => Windows.GetPopup<UI_FriendlyMatchNoticePopup>() is not null, 300f);
        pilot.Seconds(1f); // touches are ignored while a window opens
        pilot.Tap("UIPopup_FriendlyMatch/OnClickAccept");
        Await(pilot, "the host is there", static () => SwitchMatchManager.Instance.MyPartyMember is not null, 60f);
        pilot.Seconds(1f);
    }

    /// <summary>By party and ball, because the order of the members is the same in all games.</summary>
    protected override string Card => string.Join("; ", new[] { eSLOT_TEAM.RED_SLOT, eSLOT_TEAM.BLUE_SLOT }
        .Select(static slot => Room.GetParty((int)slot)!)
        .Select(static party => $"{party.roundResult.shotCount} strokes ({string.Join(", ", party.RecordList
            .Select(static ball => string.Join("+", ball.shotRecord.HoleRecordsList.Select(static hole => hole.mShotCount))))})"));
}
