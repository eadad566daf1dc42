using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Two strangers look for a ranked match at the same time, and play it to its end. With GAMES=1 nobody else is looking, and a recorded
/// opponent comes.
/// </summary>
sealed class SharedRankedMatch : SharedRound
{
    /// <summary>Enough points for a grade that meets other players, and the difference from one player to the next.</summary>
    const int HostPoints = 500, PointDifference = 20;

    public override string Name => "ranked";

    public override string Summary => "two games, a process each, find each other for a ranked match and play it from lobby to lobby";

    protected override int GameCount => int.TryParse(Environment.GetEnvironmentVariable("GAMES"), out int games) ? games : 2;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE;

    protected override float MaxRoundSeconds => 900f;

    static MatchModeManager Matches => MatchModeManager.Instance;

    static ushort OwnPoints => Matches.mMatchInfo!.ladderPoint;

    public override string Run(GamePilot pilot)
    {
        Cheat.IsAllowed = true; // otherwise twenty matches would have to be won first
        try
        {
            return base.Run(pilot);
        }
        finally
        {
            Cheat.IsAllowed = false;
        }
    }

    static void EnterMatchRoom(GamePilot pilot, int points)
    {
        if (Cheat.Instance!.RunTextCheat($"Plumefrolic.ProgressCheats; SetMatchPoints; {points}") is { } errorMessage)
            throw new PilotException(errorMessage);
        pilot.WaitUntil("the grade is high enough", () => OwnPoints == points);
        pilot.WaitSeconds(1f);
        pilot.Tap("MatchButton");
        TaskRound.WaitForMenu<UI_MatchModeRoom>(pilot, "room");
    }

    /// <summary>The guest signals with a friend request that both can start to search.</summary>
    protected override int OpenRoom(GamePilot pilot, IReadOnlyList<long> guestIds)
    {
        EnterMatchRoom(pilot, HostPoints);
        CancelSearch(pilot);
        return 0;
    }

    protected override void JoinRoom(GamePilot pilot, int room)
    {
        EnterMatchRoom(pilot, HostPoints + PointDifference);
        Network.GAME_REQ_FRIEND_ADD(Teams[0]);
    }

    void CancelSearch(GamePilot pilot)
    {
        pilot.Tap("OnClickStartBtn");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickCancleMatchingBtn");
        pilot.WaitSeconds(0.5f);
        if (Matches.mMatchState != eMATCH_STATE.MATCH_STATE_LOBBY) throw new PilotException("The search hasn't been cancelled.");
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        bool isAlone = GameCount == 1;
        if (isHost && !isAlone)
            WaitInRealTime(pilot, "somebody else is there", static () => FriendManager.Instance.GetFriendRequestDic().Count > 0, 300f);
        pilot.Tap("OnClickStartBtn");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("search");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("found");
        WaitInRealTime(pilot, "an opponent is there", static () => Matches.mMatchState == eMATCH_STATE.MATCH_STATE_READY, 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("pairing");
        if (isAlone != Matches.mMatchMode is eMATCH_MODE.MATCH_MODE_SINGLE)
            throw new PilotException($"The match is a {Matches.mMatchMode}.");
        WaitInRealTime(pilot, "the round begins", static () => CEngine.Instance!.IsInGameState(), 60f);
    }

    protected override void LeaveResult(GamePilot pilot)
    {
        eRESULT result = Room.CurGameRule!.MakeGameResult().gameResult;
        pilot.WaitSeconds(2f);
        CommonSteps.CloseNewsPopups(pilot);
        TakeFirstPicture(pilot, "points");
        pilot.Tap("NextButton");
        TaskRound.WaitForMenu<UI_MatchModeRoom>(pilot, "back");
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby && Network.IsConnect(Interface.SESSION_TYPE.GAME), 60f);
        pilot.Print($"{result}: {Matches.mPreviousMatchInfo!.ladderPoint} points before, {OwnPoints} now");
        if (Math.Sign(OwnPoints - Matches.mPreviousMatchInfo.ladderPoint) != (result == eRESULT.WINNER ? 1 : -1))
            throw new PilotException("The match didn't count.");
        pilot.TakePicture("home");
    }

    protected override bool IsResultRightAfterLeaving => Matches.mResultInfo is { gameResult: eRESULT.WINNER };

    protected override string ScoreSummary => string.Join("; ", Room.Players.OrderBy(static player => player.Name)
        .Select(static player =>
            $"{player.Name} {string.Join("+", player.mRoundingRecords.mRecords.HoleRecordsList.Select(static hole => hole.mShotCount))}"));
}
