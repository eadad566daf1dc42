using System.Collections;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// Two parties play against each other, each with one ball per member; the members take turns on the balls. All play at once: while the
/// player's golfer waits, the camera moves to a member worth watching. The server decides who plays which ball.
/// </summary>
public sealed partial class GameRuleSwitchMatch : GameRuleVersus
{
    static UIInGameSwitch? SwitchSign => Hud?.GetGameUI<UIInGameSwitch>();

    static UINameCardGroupSwitch? NameCards => Hud?.CurrentUINameCardGroup as UINameCardGroupSwitch;

    static NetParty? Own => Room.GetParty(isMyParty: true);

    static NetParty? Other => Room.GetParty(isMyParty: false);

    protected override (int Shot, int Penalty) TurnTime =>
        SwitchMatches.GetCurrentRule() is { } rule ? (rule.shotTime, rule.penaltyTime) : base.TurnTime;

    /// <summary>The parties own the balls, so the players' strokes on the last hole no longer matter.</summary>
    protected override void OnInitHole(byte holeIndex)
    {
        view = new HoleView();
        Own?.BeginHole();
        Other?.BeginHole();
        foreach (NetPlayer player in Room.Players) player.mRoundingRecords.mRecords.ForgetStrokes();
        base.OnInitHole(holeIndex);
    }

    /// <summary>Everybody starts the hole with the ball they brought. A player who joins later finds the balls where they lie.</summary>
    public void ProcessInitHolePlays(sGAME_NOT_GAME_HOLE_PLAYS msg)
    {
        PacketTrace.OnSwitchFlow(nameof(ProcessInitHolePlays));
        foreach (HOLE_PLAY play in msg.plays)
        {
            if (CPlayerManager.GetRoomPlayerByVexaID(play.firstShotPlayerVexaKey) is not { } golfer) continue;
            (golfer.m_nShotBallIndex, golfer.TurnStartTime) = (play.ballIndex, play.startTime);
            if (golfer.GetNetPlayer()?.mParty is not { } party) continue;
            ShowBall(party, golfer);
            if (party.GetShotRecordCount(play.ballIndex) > 0) golfer.SetPosition(party.GetNextPosition(play.ballIndex, out _));
        }
        NameCards?.ProcessInitHolePlay();
    }

    /// <summary>The members of a party go to their next balls. A player without one watches.</summary>
    public void ProcessNextPlayers(sGAME_NOT_GAME_NEXT_PLAYERS msg)
    {
        PacketTrace.OnSwitchFlow(nameof(ProcessNextPlayers));
        if (Room.GetParty((int)msg.team) is not { } party) return;
        party.BeginTurn();
        view.NextParty = null;
        foreach (NetPlayer member in party.Members)
            if (CPlayerManager.GetRoomPlayerByVexaID(member.userVexaKey) is { } golfer)
                GoToBall(party, golfer, msg.nextPlayers);
        NameCards?.ProcessNextPlayers(msg);
        if (party == Own) SwitchSign?.IsActive = false;
        else if (view.ShowsOtherParty) SwitchSign?.CloseWaitProcess(); // everybody was waiting for that party
    }

    /// <summary>A player without a stroke is assigned the ball that nobody else plays.</summary>
    static void GoToBall(NetParty party, CPlayer golfer, List<NEXT_PLAYER> players)
    {
        NEXT_PLAYER? next = players.Find(next => next.nextShotPlayerVexaKey == golfer.mVexaID);
        golfer.m_CBall?.SetActive(next is not null);
        if (next is null)
        {
            if (players.Exists(other => other.ballIndex == golfer.m_nShotBallIndex))
                golfer.m_nShotBallIndex = golfer.m_nShotBallIndex == 0 ? 1 : 0;
            return;
        }
        (golfer.m_nShotBallIndex, golfer.TurnStartTime) = (next.ballIndex, next.shotStartTime);
        ShowBall(party, golfer);
    }

    static void ShowBall(NetParty party, CPlayer golfer)
    {
        if (party.GetBallOwner(golfer.m_nShotBallIndex) is { } owner) golfer.m_CBall?.SetBallAsInitHole(owner);
    }

    /// <summary>All balls of a party have stopped: its members swap balls, or have finished the hole.</summary>
    public void ProcessShotMotionEnd(sGAME_NOT_GAME_SHOT_MOTION_END msg)
    {
        PacketTrace.OnSwitchFlow(nameof(ProcessShotMotionEnd));
        if (Room.GetParty((int)msg.team) is not { } party) return;
        if (party == Own && party.HasFinishedHole)
        {
            SwitchSign?.OpenPartyShotEnd(isMyParty: true);
            GameEngine.StartRoutine(ShowOtherParty(view));
        }
        else if (!party.HasFinishedHole && (party == Own || view.ShowsOtherParty)) SwitchSign?.OpenSwitch(party == Own);
        NameCards?.ProcessShotMotionEnd(msg);
    }

    /// <summary>The player's own party has finished the hole, so the other one is shown.</summary>
    IEnumerator ShowOtherParty(HoleView holeView)
    {
        yield return Wait.Seconds(CConst.SWITCHMATCH_HOLE_OUT_DELAY_TIME);
        if (holeView != view || holeView.IsOver || Room.CurGameRule != this) yield break;
        SwitchSign?.IsActive = false;
        holeView.ShowsOtherParty = true;
        ProcessObserve(isMyParty: false, targetKey: 0);
    }

    /// <param name="parameters">The hole's result: an entry for each ball.</param>
    public override void EndHoleResultDirection(MessageParam[] parameters)
    {
        view.IsOver = true;
        CEffectManager.Instance?.Reset();
        if (parameters[0].m_ParamObject is not sGAME_NOT_GAME_HOLE_RESULT msg) return;
        foreach (sGAME_NOT_GAME_HOLE_RESULT._DATA entry in msg.data.Take(msg.count))
        {
            if (Room.GetPartyByVexaID(entry.playerVexaKey, true) is { } party) RecordHole(party, entry);
            Room.GetPlayerByVexaID(entry.playerVexaKey)?.mRoundingRecords.mRecords.ApplyServerRemainTime(entry.remainTime);
        }
        // the parties record the hole
        foreach (NetPlayer player in Room.Players) player.mRoundingRecords.mRecords.ResetFieldEvents();
        if (Own is { } own && Other is { } other) NetParty.UpdateStandings(own, other);
        bool isGivenUp = Matches.giveUpPlayerVexaKey is { } loser && DecideByGiveUp(loser);
        // the hole ended in the middle of the player's turn
        if (CPlayerManager.CurPlayerInstance() is { IsShotJudged: false } golfer && golfer.IsAllowShot())
            golfer.SetState(PLAYERSTATE.PS_PVPRESULT);
        NameCards?.ProcessHoleResult();
        SwitchSign?.OpenHoleOut(isMyParty: true, isGivenUp);
    }

    static void RecordHole(NetParty party, sGAME_NOT_GAME_HOLE_RESULT._DATA entry)
    {
        var hole = new Record { mHole = Terrain.GetHoleIndex(), mPar = (byte)Terrain.GetParNumber() };
        party.GetLastShotRecord(entry.ballIndex)?.Copy(hole);
        (hole.mShotCount, hole.mScore, hole.mRemainTime, hole.mHoleResult) = (entry.shot, entry.score, entry.remainTime, entry.holeResult);
        party.PushHoleRecord(entry.ballIndex, hole);
    }

    /// <summary>If one player gives up, the whole party loses.</summary>
    public static bool DecideByGiveUp(long loser)
    {
        if (Room.GetPartyByVexaID(loser, true) is not { } losers || Room.GetPartyByVexaID(loser, false) is not { } winners) return false;
        losers.roundResult = losers.roundResult with { result = eRESULT.NOTPLAY };
        winners.roundResult = winners.roundResult with { result = eRESULT.WINNER };
        return true;
    }
}
