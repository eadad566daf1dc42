/*
 * Supplies the steps of a SharedRound for a match in which ladder points decide who meets whom.
 * Enter gives each player points by a cheat that Fly allows for the duration of the run. The host
 * tries and cancels a search in Open, the guest reports with a friend request in Join, and
 * GetReady lets the host search only after that, so that both look at the same time. GoHome then
 * checks the points against the result.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Two strangers look for a ranked match at the same time, and play it to its end. With GAMES=1 nobody else is looking, and a recorded
/// opponent comes.
/// </summary>
sealed class RankedMatch : SharedRound
{
    /// <summary>Enough points for a grade that meets other players, and the difference from one player to the next.</summary>
    const int Points = 500, Apart = 20;

    public override string Name => "ranked";

    public override string Summary => "two games, a process each, find each other for a ranked match and play it from lobby to lobby";

    /// <summary>
    /// A missing or unreadable GAMES means two games.
    /// </summary>
    protected override int Games => int.TryParse(Environment.GetEnvironmentVariable("GAMES"), out int games) ? games : 2;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE;

    protected override float LongestRound => 900f;

    static MatchModeManager Matches => MatchModeManager.Instance;

    static ushort OwnPoints => Matches.mMatchInfo!.ladderPoint;

    public override string Fly(GamePilot pilot)
    {
        Cheat.IsAllowed = true; // otherwise twenty matches would have to be won first
        try
        {
            return base.Fly(pilot);
        }
        finally
        {
            // Runs even if the round throws, so that cheats don't stay allowed for whatever
            // follows in this process.
            Cheat.IsAllowed = false;
        }
    }

    static void Enter(GamePilot pilot, int points)
    {
        // The cheat returns null on success and otherwise a text, which becomes the fault's
        // message.
        if (Cheat.Instance!.RunTextCheat($"Plumefrolic.ProgressCheats; SetMatchPoints; {points}") is { } fault) throw new PilotFault(fault);
        pilot.Until("the grade is high enough", () => OwnPoints == points);
        pilot.Seconds(1f);
        pilot.Tap("MatchButton");
        StageRound.WaitForMenu<UI_MatchModeRoom>(pilot, "room");
    }

    /// <summary>The guest signals with a friend request that both can start to search.</summary>
    protected override int Open(GamePilot pilot, IReadOnlyList<long> guests)
    {
        Enter(pilot, Points);
        LookAndCancel(pilot);
        // There is no room number to hand over; Join ignores its parameter.
        return 0;
    }

    /// <summary>
    /// The guest gets 500 + 20 = 520 points. The request to Teams[0], the host, goes out last,
    /// because it tells the host that this player has reached the match room.
    /// </summary>
    protected override void Join(GamePilot pilot, int room)
    {
        Enter(pilot, Points + Apart);
        Network.GAME_REQ_FRIEND_ADD(Teams[0]);
    }

    void LookAndCancel(GamePilot pilot)
    {
        pilot.Tap("OnClickStartBtn");
        pilot.Seconds(0.5f);
        pilot.Tap("OnClickCancleMatchingBtn");
        pilot.Seconds(0.5f);
        if (Matches.mMatchState != eMATCH_STATE.MATCH_STATE_LOBBY) throw new PilotFault("The search hasn't been cancelled.");
    }

    protected override void GetReady(GamePilot pilot, bool isHost)
    {
        bool isAlone = Games == 1;
        // A lone host would wait in vain, as nobody sends a request.
        if (isHost && !isAlone)
            Await(pilot, "somebody else is there", static () => FriendManager.Instance.GetFriendRequestDic().Count > 0, 300f);
        pilot.Tap("OnClickStartBtn");
        pilot.Seconds(0.5f);
        pilot.Picture("search");
        pilot.Seconds(1f);
        pilot.Picture("found");
        Await(pilot, "an opponent is there", static () => Matches.mMatchState == eMATCH_STATE.MATCH_STATE_READY, 60f);
        pilot.Seconds(1f);
        pilot.Picture("pairing");
        // The pattern binds more tightly than the comparison, so this reads isAlone != (mode is
        // SINGLE). A lone player must get the single mode, and two players must not.
        if (isAlone != Matches.mMatchMode is eMATCH_MODE.MATCH_MODE_SINGLE)
            throw new PilotFault($"The match is a {Matches.mMatchMode}.");
        Await(pilot, "the round begins", static () => CEngine.Instance!.IsInGameState(), 60f);
    }

    protected override void GoHome(GamePilot pilot)
    {
        // Taken before leaving, while the round's rule is still the current one.
        eRESULT result = Room.CurGameRule!.MakeGameResult().gameResult;
        pilot.Seconds(2f);
        Newcomer.CloseNews(pilot);
        See(pilot, "points");
        pilot.Tap("NextButton");
        StageRound.WaitForMenu<UI_MatchModeRoom>(pilot, "back");
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby && Network.IsConnect(Interface.SESSION_TYPE.GAME), 60f);
        pilot.Say($"{result}: {Matches.mPreviousMatchInfo!.ladderPoint} points before, {OwnPoints} now");
        // A winner must gain and anybody else must lose: 500 to 510 gives 1, 510 to 500 gives -1.
        // Unchanged points give 0 and fail in both cases.
        if (Math.Sign(OwnPoints - Matches.mPreviousMatchInfo.ladderPoint) != (result == eRESULT.WINNER ? 1 : -1))
            throw new PilotFault("The match didn't count.");
        pilot.Picture("home");
    }

    protected override bool IsFairWithout => Matches.mResultInfo is { gameResult: eRESULT.WINNER };

    /// <summary>
    /// Sorted by name, so that the order doesn't depend on whose game writes it, for example "A
    /// 4+3; B 5+4".
    /// </summary>
    protected override string Card => string.Join("; ", Room.Players.OrderBy(static player => player.Name)
        .Select(static player =>
            $"{player.Name} {string.Join("+", player.mRoundingRecords.mRecords.HoleRecordsList.Select(static hole => hole.mShotCount))}"));
}
