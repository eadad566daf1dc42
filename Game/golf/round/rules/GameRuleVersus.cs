using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// The common base of matches and online stroke play: turns have a time limit, every participant has a golfer, and each hole has a result.
/// </summary>
public abstract class GameRuleVersus : GameRuleSingle
{
    const int MinTurnTime = 5;

    protected static NetPlayer LocalPlayer => Room.m_tMyPlayer;

    protected static UIIngameShow? HudTexts => UIWindowManager.Instance?.InGame?.GetGameUI<UIIngameShow>();

    /// <summary>Seconds for a stroke, and for the stroke after a turn that ran out.</summary>
    protected virtual (int Shot, int Penalty) TurnTime =>
        Matches.mDefaultMatchRule is var rule ? (rule.shotTime, rule.penaltyTime) : default;

    /// <summary>Turn times from the table that are too short to strike are raised to the minimum.</summary>
    protected override void OnStartGame()
    {
        (int shot, int penalty) = TurnTime;
        if (Math.Min(shot, penalty) < MinTurnTime) Log.Warn($"Turns of {shot} or {penalty} s are too short: they last {MinTurnTime} s.");
        ServerClock.SHOT_PERIOD = TimeSpan.FromSeconds(Math.Max(shot, MinTurnTime));
        ServerClock.SHOT_PENALTY_PERIOD = TimeSpan.FromSeconds(Math.Max(penalty, MinTurnTime));
        base.OnStartGame();
    }

    /// <summary>The characters of a deck take turns hole by hole. Watchers need no golfer.</summary>
    protected override void OnInitScenePlayer(byte holeIndex)
    {
        foreach (NetPlayer player in Room.Players)
        {
            if (player.IsObserverPlayer && player.userVexaKey != Login.playerID) continue;
            Preload(player);
            if (player.IsObserverPlayer) continue;
            if (holeIndex > 1) player.NextTurn((byte)(holeIndex - 1));
            player.NextTurn(holeIndex);
            if (player != LocalPlayer) CPlayerManager.SetCurrentCharType(player.userVexaKey, player.CharType);
        }
        CPlayerManager.SetActive(LocalPlayer.userVexaKey, LocalPlayer.CharType, true, LocalPlayer.IsFriendChar());
    }

    protected override void OnNextShot(NextShot next)
    {
        if (Room.GetPlayerByVexaID(next.VexaID) is not { } player) return;
        if (!next.IsTagChange) player.NextTurn(next.HoleIndex);
        if (GetOrCreateGolfer(player) is not { } golfer || CPlayerManager.CurPlayerInstance() is not { } current
            || ReferenceEquals(golfer, current))
            return;
        golfer.SetState(GameEngine.m_nRoundingIndex == 1 ? PLAYERSTATE.PS_INIT : PLAYERSTATE.PS_AIM);
        if (current.mVexaID == next.VexaID) CPlayerManager.SetActive(next.VexaID, golfer.mCharType, true, current.m_bFriendChar);
    }

    /// <summary>A play-off must be decided by skill, without help.</summary>
    public override bool IsEnableInGameFunction(INGAME_FUNCTION_LIMIT func) =>
        !Room.IsMatchExtraGame || func is not (INGAME_FUNCTION_LIMIT.TAG_CHANGE or INGAME_FUNCTION_LIMIT.PUTTING_GUIDE);

    /// <param name="parameters">The hole's result, and this player's entry in it.</param>
    public void StartHoleResultText(MessageParam[] parameters)
    {
        if (parameters[1].m_ParamObject is sGAME_NOT_GAME_HOLE_RESULT._DATA own) HudTexts?.ShowImageTextMatchResult(own.holeResult, 0f, 1f);
    }

    /// <param name="parameters">The same as for <see cref="StartHoleResultText"/>.</param>
    public virtual void EndHoleResultDirection(MessageParam[] parameters)
    {
        if (parameters[0].m_ParamObject is sGAME_NOT_GAME_HOLE_RESULT result) Room.MakeHoleResult(result);
        SharedRoundMemory.Save();
        Hud?.CurrentUINameCardGroup?.Refresh(force: true);
        Hud?.GetGameUI<UIWaitingPlayer>()?.HideWaitingUI(); // nobody waits any more for players who were away
    }

    /// <summary>The server's result if there is one; otherwise the side that won more holes wins. A level match isn't won.</summary>
    public override sGAME_NOT_GAME_RESULT MakeGameResult()
    {
        if (Matches.mResultInfo is { } notice) return notice;
        if (Room.Players.LastOrDefault(static player => player != LocalPlayer) is not { } other) return base.MakeGameResult();
        (Records mine, Records theirs) = (LocalPlayer.mRoundingRecords.mRecords, other.mRoundingRecords.mRecords);
        int lead = 0;
        for (byte hole = 1; hole <= Terrain.GetHoleIndex(); hole++)
            lead += Math.Sign(theirs.GetHoleShotCount(hole) - mine.GetHoleShotCount(hole));
        return new sGAME_NOT_GAME_RESULT { gameResult = lead > 0 ? eRESULT.WINNER : eRESULT.LOSE };
    }
}
