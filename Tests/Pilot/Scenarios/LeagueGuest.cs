using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>A friend's golfer comes along on the league's third round, and takes turns with the player's own.</summary>
sealed class LeagueGuest : Scenario
{
    public override string Name => "league-guest";

    public override string Summary => "a friend's golfer comes along on a round of the league, and then rests";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static SingleModeManager League => SingleModeManager.Instance;

    static bool IsGuestsTurn =>
        CEngine.Instance!.IsHoleStart() && CPlayerManager.CurPlayerInstance() is { m_bFriendChar: true, PlayerState: PLAYERSTATE.PS_AIM };

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        AcceptFriends(pilot);
        Windows.EnterMenu(eMENU_MODE.SINGLE_MODE);
        LeagueSeasons.StartSeason(pilot, eSINGLE_LEAGUE_TYPE.FULL, "season");
        for (int round = 1; round <= 2; round++)
        {
            OpenRound(pilot);
            PlayRound(pilot);
        }
        OpenRound(pilot);
        pilot.TakePicture("two-may-play");
        pilot.Tap("OnClickFriend");
        pilot.WaitUntil("a friend's golfer is known", static () => FriendManager.Instance.FriendCharacters.Count > 0);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("friends");
        pilot.Tap($"Friend{FriendManager.Instance.GetFriendDic().Values.First().teamName.Text()}");
        pilot.WaitUntil("the friend's profile is shown", static () => Windows.GetPopup<UI_ProfilePopup>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("profile");
        pilot.Press(Engine.Key.Back);
        pilot.WaitSeconds(1f);
        pilot.Tap("TakeAlong");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("guest");
        pilot.Tap("ChangeTeam");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("beside-the-guest");
        pilot.Press(Engine.Key.Back);
        pilot.WaitSeconds(1f);
        long friendId = League.Guest!.friendVexaID;
        pilot.Tap("OnClickStart");
        PlayInterruptedTurns(pilot);
        int holes = CTerrain.Instance.mCurStage.HoleCount;
        for (int hole = 2; hole <= holes; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        CommonSteps.ReturnFromRound(pilot);
        LeagueSeasons.WaitForSeasonMenu(pilot);
        ReadScoreCard(pilot);
        if (CharacterSlotManager.Instance.friendDeckIndex >= 0) throw new PilotException("The guest hasn't gone home.");
        TimeSpan restingTime = TimeManager.Instance.GetRemainTime(League.RestsUntil(FriendManager.Instance.GetFreindNestedClass(friendId)));
        return $"the guest rests for {restingTime.TotalMinutes:0} minutes";
    }

    /// <summary>Accepts the house players who have asked to be friends.</summary>
    public static void AcceptFriends(GamePilot pilot)
    {
        pilot.WaitUntil("house players ask", static () => FriendManager.Instance.GetFriendRequestAddDic().Count
            + FriendManager.Instance.GetFriendRequestDic().Count > 0);
        CNetwork.Instance.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
        pilot.WaitUntil("there are friends", static () => FriendManager.Instance.GetFriendCount() > 0);
    }

    /// <summary>
    /// Plays the first hole, and the guest's first shot on the second. There the game is killed, and the round continues after a restart.
    /// </summary>
    public static void PlayInterruptedTurns(GamePilot pilot)
    {
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGamePacketState(), 60f);
        ScriptedGolfer.PlayHole(pilot, 1);
        pilot.WaitUntil("the guest tees off", static () => IsGuestsTurn, 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("guest-plays");
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the guest plays on", static () => IsGuestsTurn, 60f);
        pilot.Kill();
        CommonSteps.ReturnToRound(pilot);
        pilot.WaitUntil("the guest is still there", static () => IsGuestsTurn, 60f);
    }

    static void OpenRound(GamePilot pilot)
    {
        Windows.GetPopup<UI_SingleLeagueRankChangePopup>()?.OnClose();
        pilot.WaitSeconds(1.5f);
        CommonSteps.CloseNewsPopups(pilot);
        pilot.Tap("TeeOff");
        pilot.WaitUntil("the round can be started", static () => GamePilot.IsInLobby && Windows.GetMenu<UI_SingleModeOpen>() is not null);
        pilot.WaitSeconds(1f);
    }

    static void PlayRound(GamePilot pilot)
    {
        pilot.Tap("OnClickStart");
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGamePacketState(), 60f);
        CommonSteps.PlayPaidRound(pilot);
        LeagueSeasons.WaitForSeasonMenu(pilot);
    }

    static void ReadScoreCard(GamePilot pilot)
    {
        Windows.GetPopup<UI_SingleLeagueRankChangePopup>()?.OnClose();
        pilot.Tap("OnClickScheduleInfo");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("schedule");
        pilot.Press(Engine.Key.Back);
        pilot.WaitSeconds(0.5f);
        Windows.ShowSingleGameInfoPopup(League.m_data.GetGame(4)!);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("card");
        pilot.Press(Engine.Key.Back);
    }
}
