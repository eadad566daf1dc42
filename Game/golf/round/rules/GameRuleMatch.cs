using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// Match play against one opponent: fewer strokes win a hole, more holes the match. Against the computer this rule is the referee too, and
/// tells what a server would.
/// </summary>
public sealed partial class GameRuleMatch : GameRuleSingle
{
    /// <summary>Seconds in which the last hole's winner is seen, before the result of the match.</summary>
    const float ResultDelay = 3f;

    static NetPlayer Local => Room.m_tMyPlayer;

    static NetPlayer? Opponent => Room.GetOtherPlayer();

    protected override void OnStartGame()
    {
        MatchRule rule = MatchModeManager.Instance.mDefaultMatchRule;
        TimeManager.Instance.SHOT_PERIOD = TimeSpan.FromSeconds(rule.shotTime);
        TimeManager.Instance.SHOT_PENALTY_PERIOD = TimeSpan.FromSeconds(rule.penaltyTime);
        base.OnStartGame();
    }

    /// <summary>The next of the player's golfers takes the other side.</summary>
    protected override void AddComputerOpponents() => Room.AddPlayer(new NetAIPlayer(CharacterSlotManager.Instance.NextCharacterSlotFormal(Local.CharType), 1));

    protected override void OnInitFinish(byte holeIndex)
    {
        base.OnInitFinish(holeIndex);
        isEndedSingleMatch = false;
        if (Opponent is { } opponent && CPlayerManager.GetRoomPlayerByVexaID(opponent.userVexaKey) is { } golfer && !golfer.AutoPlayer.IsAutoPlaying)
            golfer.AutoPlayer.IsAutoPlaying = true;
        if (Room.IsEnableDormieRound() != eDORMIE.NONE) Words?.ShowImageTextDormieHole(1f, 1f);
    }

    static UIIngameShow? Words => UIWindowManager.Instance?.InGame?.GetGameUI<UIIngameShow>();

    /// <param name="parameters">The hole's result, and the own participant's entry in it.</param>
    public void StartHoleResultText(MessageParam[] parameters)
    {
        if (parameters[1].m_ParamObject is sGAME_NOT_GAME_HOLE_RESULT._DATA own) Words?.ShowImageTextMatchResult(own.holeResult, 0f, 1f);
    }

    public override sGAME_NOT_GAME_RESULT MakeGameResult() => new() { gameResult = Local.mRoundingRecords.SingleMatchRoundResult };
}
